/*
 * Maps each kind of replicated object to a number, to its class and to the template it is copied
 * from. A scene may bring the table with authored templates; otherwise Instance builds one from
 * bare objects, so that a battle can run with nothing to show. SyncedObjectPool asks GetTemplate
 * when it makes objects, and the server scene asks GetType for the number of an object. A new kind
 * needs an entry in the enum, a template field, a line in MakePlain and a case in both switches.
 */
using Game.Client;

namespace Game.Battle;

/// What clients make for each kind of replicated object. The numbers travel between server and client.
public sealed class SyncedObjectTypes : Component
{
    public enum Type
    {
        /// <summary>
        /// Counts up from Level = 1, so Player is 2 and CameraOperator 8, and 0 stands for no kind.
        /// An entry put in the middle would shift those after it, and both sides must agree on the
        /// numbers.
        /// </summary>
        None = -1, Level = 1, Player, Character, OtherMagic, PlayerMagic, Director, CheatManager, CameraOperator,
    }

    private static SyncedObjectTypes? _instance;

    [Authored] public LevelGo LevelGoTemplate = null!;
    [Authored] public PlayerGo PlayerGoTemplate = null!;
    [Authored] public CharacterServerGo CharacterServerGoTemplate = null!;
    /// <summary>
    /// GetTemplate returns this one for characters; a server's pool takes CharacterServerGoTemplate
    /// by itself.
    /// </summary>
    [Authored] public CharacterClientGo CharacterClientGoTemplate = null!;
    [Authored] public PlayerMagicInstanceGo PlayerMagicInstanceGoTemplate = null!;
    [Authored] public OtherMagicInstanceGo OtherMagicInstanceGoTemplate = null!;
    [Authored] public DirectorGo DirectorTemplate = null!;
    [Authored] public CheatManagerGo CheatManagerTemplate = null!;
    [Authored] public CameraOperatorGo CameraOperatorTemplate = null!;

    /// Where no scene brings a table, the objects have nothing to show.
    public static SyncedObjectTypes Instance =>
        _instance.Exists() ? _instance : _instance = Host.Current.Scenes.FindAll<SyncedObjectTypes>() is [var found, ..] ? found : MakePlain();

    /// <summary>
    /// The table created last wins, so one that arrives with a scene replaces a plain one made
    /// earlier.
    /// </summary>
    protected override void OnCreated() => _instance = this;

    private static SyncedObjectTypes MakePlain()
    {
        // Placed in the lasting scene, so that the templates outlive a change of level.
        var root = new SceneObject("Synced objects", scene: Host.Current.Scenes.Lasting);
        return root.Add<SyncedObjectTypes>(table =>
        {
            table.LevelGoTemplate = Plain<LevelGo>();
            table.PlayerGoTemplate = Plain<PlayerGo>();
            table.CharacterServerGoTemplate = Plain<CharacterServerGo>();
            table.CharacterClientGoTemplate = Plain<CharacterClientGo>();
            table.PlayerMagicInstanceGoTemplate = Plain<PlayerMagicInstanceGo>();
            table.OtherMagicInstanceGoTemplate = Plain<OtherMagicInstanceGo>();
            table.DirectorTemplate = Plain<DirectorGo>();
            table.CheatManagerTemplate = Plain<CheatManagerGo>();
            table.CameraOperatorTemplate = Plain<CameraOperatorGo>();
        });

        // Inactive, because a template is only there to be copied and must not take part in the
        // game itself. The pool activates the copies.
        T Plain<T>() where T : NetworkBehaviour, new() => new SceneObject(typeof(T).Name, root.Transform, active: false).Add<T>();
    }

    /// <summary>
    /// The patterns match subclasses too, so a class derived from CharacterGo counts as a Character
    /// whichever side it belongs to. Null matches none of them and ends in the error below, with
    /// None as the result.
    /// </summary>
    public Type GetType(NetworkBehaviour o)
    {
        switch (o)
        {
            case LevelGo: return Type.Level;
            case PlayerGo: return Type.Player;
            case CharacterGo: return Type.Character;
            case PlayerMagicInstanceGo: return Type.PlayerMagic;
            case OtherMagicInstanceGo: return Type.OtherMagic;
            case DirectorGo: return Type.Director;
            case CheatManagerGo: return Type.CheatManager;
            case CameraOperatorGo: return Type.CameraOperator;
        }
        EngineConsole.Error($"No kind of replicated object has the class {o?.GetType().FullName}");
        return Type.None;
    }

    /// Characters as clients show them.
    public NetworkBehaviour? GetTemplate(Type type)
    {
        switch (type)
        {
            case Type.Level: return LevelGoTemplate;
            case Type.Player: return PlayerGoTemplate;
            case Type.Character: return CharacterClientGoTemplate;
            case Type.PlayerMagic: return PlayerMagicInstanceGoTemplate;
            case Type.OtherMagic: return OtherMagicInstanceGoTemplate;
            case Type.Director: return DirectorTemplate;
            case Type.CheatManager: return CheatManagerTemplate;
            case Type.CameraOperator: return CameraOperatorTemplate;
        }
        // Reached for None and for numbers outside the enum.
        EngineConsole.Error($"No template for replicated objects of kind {type}");
        return null;
    }
}
