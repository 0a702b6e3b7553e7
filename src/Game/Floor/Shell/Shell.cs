using System.Text;

namespace Game.Floor;

/// The running game, as every room may name it: its queue of actions, its scenes, its pictures. `Init`, which starts everything, derives from it.
public abstract partial class Shell : Component
{
    private static Shell? _instance;
    private static IClientInterface? _clientInterface;

    /// The one that lives now.
    public static Shell? Instance => _instance.Exists() ? _instance : null;

    /// Shared code does not know the client's class; the client registers it.
    public static IClientInterface ClientInterface =>
        _clientInterface ??= ClientInterfaceFactory?.Invoke() ?? throw new InvalidOperationException("No client interface is registered.");
    public static Func<IClientInterface>? ClientInterfaceFactory { get; set; }

    public GameActionSequencer GameActions { get; } = new();

    protected override void OnCreated() => _instance = this;

    protected override void OnDestroyed()
    {
        if (_instance == this) _instance = null;
        _clientInterface = null;
    }

    public static bool IsMultiplayerMode(Proto.GameplayConfig.Types.GameModeType mode) => false;

    public static string GetCurrentScenes()
    {
        var names = new StringBuilder(256);
        foreach (var scene in Host.Current.Scenes.All) names.Append(names.Length > 0 ? " , " : "").Append(scene.Name);
        return names.ToString();
    }
}
