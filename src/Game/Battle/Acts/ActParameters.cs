using System.Collections.Frozen;

namespace Game.Battle;

/// What an act is started with. Clients get the same.
public class ActParameters
{
    public enum Type : byte { Default, AttackActs, Idle, MiniCut, Movement, GridBasedMovement, Teleport, Emote, Slingshot, None = 255 }

    /// For acts that need nothing.
    public static readonly ActParameters Default = new();

    /// Makes empty parameters of a type, to be unpacked. An unknown type fails.
    public static readonly FrozenDictionary<Type, Func<ActParameters>> Construct = new Dictionary<Type, Func<ActParameters>>
    {
        [Type.Default] = () => Default,
        [Type.AttackActs] = () => new AttackActParameters(),
        [Type.Idle] = () => new IdleActParameters(),
        [Type.MiniCut] = () => new MiniCutActParameters(),
        [Type.GridBasedMovement] = () => new GridBasedMovementParameters(),
        [Type.Teleport] = () => new AttackActParameters(),
        [Type.Emote] = () => new EmoteActParameters(),
        [Type.Slingshot] = () => new SlingshotActParametersV2(),
    }.ToFrozenDictionary();

    public Type TheType { get; protected init; }

    public virtual void Pack(TypedBinaryWriter w) { }

    /// The resolver finds replicated objects by their ids.
    public virtual void Unpack(TypedBinaryReader r, NetworkBehaviour resolver) { }
}
