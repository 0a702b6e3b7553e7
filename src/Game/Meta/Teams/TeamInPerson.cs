using Engine.Ui;
using Game.Client;
using Game.Floor;

namespace Game.Meta;

/// Tells a page that shows the player's team in person when others belong to it, and when one of them has dressed anew.
public sealed class TeamInPerson : Component
{
    private Action<IReadOnlyList<string>>? _show;
    private IReadOnlyList<string> _shown = [];

    /// `show` gets the addresses of the figures, the leader first: now, and whenever they have changed.
    public static void Watch(SceneObject page, Action<IReadOnlyList<string>> show) => page.Add<TeamInPerson>(team => team._show = show);

    /// On a place of their own, side by side.
    public static void AddRow(UiRect place, float aboveFoot) => Watch(place.Object, team =>
    {
        foreach (var old in place.Children.ToArray()) old.Object.Destroy();
        HeroRow.Add(place, team, "Idle", new Vector2(0, aboveFoot));
    });

    protected override void OnCreated()
    {
        if (Rozaru.Player.Get() is { } player) player.InventoryChangedEvent += Compare;
        Compare();
    }

    protected override void OnDestroyed()
    {
        if (Rozaru.Player.Get() is { } player) player.InventoryChangedEvent -= Compare;
    }

    /// Figures take their time to load: those who stand there already stay.
    private void Compare()
    {
        if (Rozaru.Player.Get() is not { } player || DungeonMap.TeamOf(player) is var team && team.SequenceEqual(_shown)) return;
        _show?.Invoke(_shown = team);
    }
}
