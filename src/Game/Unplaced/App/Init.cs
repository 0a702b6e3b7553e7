using Game.Client;
using Game.Floor;

namespace Game.App;

public sealed partial class Init
{
    public void ShowDebugKeyAssignments() { }

    public void DebugShowTextures() { }

    /// The client has no panel of its own, and nothing to list on it.
    public static object? DebugPanel => null;

    /// The game's rules; none before the first login.
    public MetaGameTools? MetaGame => Rozaru.Player.Get()?.MetaGame;
}
