using Engine.Figures;
using Engine.Ui;
using Game.Battle.Definitions;

namespace Game.Meta;

/// What happens on the map: the rooms that are done, the team before its next one, and who waits behind it.
public sealed class DungeonPath : Component
{
    private const int TeamStop = 2;                       // of the map's stops
    private const float FigureSize = 0.62f;

    private static readonly Vector2[] TeamPlaces = [new(0, 14), new(-100, 62), new(112, -2), new(-112, -30), new(66, 84)];
    private static readonly float[] TeamTurns = [8, 24, -20, 30, -10];
    private static readonly Vector2 Plate = new(0, 15);   // from the middle of a stop to the top of its plate

    private readonly List<SceneObject> _shown = [];

    /// The room that the team stands before, counted from 1.
    public int Room { get; private set; }

    public void Show(IReadOnlyList<string> team, int room)
    {
        foreach (var old in _shown) old.Destroy();
        _shown.Clear();
        Room = room;
        for (int stop = 0; stop < TeamStop; stop++)
            if (room - TeamStop + stop is > 0 and var done) ShowDone(DungeonMap.Stops[stop], done);

        Stand("grubbin", DungeonMap.Stops[TeamStop + 1] + Plate, -14, 0.58f);
        Stand("mossback", DungeonMap.Stops[TeamStop + 3] + Plate, 10, 0.5f);
        Sign("lock", DungeonMap.Stops[TeamStop + 2] + new Vector2(0, 34), 0.62f);
        Sign("chest-royal", DungeonMap.Stops[^1] + new Vector2(0, 40), 0.44f);
        for (int i = Math.Min(team.Count, TeamPlaces.Length) - 1; i >= 0; i--) Stand(team[i], DungeonMap.Stops[TeamStop] + TeamPlaces[i], TeamTurns[i], i == 0 ? FigureSize * 1.12f : FigureSize);
    }

    /// The figures of the team that the player has chosen, as their cards know them.
    public static IReadOnlyList<string> TeamOf(Player player)
    {
        int slot = (int)(player.Inventory?.Teams?.ActiveSlot ?? Proto.SavedLoadout.Types.SavedLoadoutSlot.One);
        if (slot >= player.SavedLoadouts.Count) return [];
        var assets = NewCharacterAssets.Instance;
        return [.. player.SavedLoadouts[slot].Heroes.Select(hero => assets?.GetCharacterAsset(hero.HeroId, false)?.GetVisualVariationOrDefault("").mesh?.Address).OfType<string>()];
    }

    private void ShowDone(Vector2 at, int room)
    {
        var number = Kit.Text(Put("Room", at + Plate, new Vector2(90, 60)), room.ToString(System.Globalization.CultureInfo.InvariantCulture), 46);
        number.Wraps = false;
        for (int i = -1; i <= 1; i++) Sign("star", at + new Vector2(i * 38, 62 - MathF.Abs(i) * 5), 0.5f);
    }

    private void Sign(string piece, Vector2 at, float scale)
    {
        var picture = Kit.Picture(Put(piece, at, default), piece, scale);
        picture.Rect.AnchoredPosition = Vector2.Zero;
    }

    private void Stand(string figure, Vector2 at, float turn, float size)
    {
        string address = figure.Contains('/') ? figure : "figures/cast/" + figure;
        var place = Put(figure, at, default);
        (place.LocalScale, place.LocalRotation) = (Vector3.One * size, DungeonMap.Lean * Quaternion.Euler(0, 180 + turn, 0));
        place.Object.Add<FigureView>(view => (view.Address, view.HasShadow) = (address, false));
    }

    private UiRect Put(string name, Vector2 at, Vector2 size)
    {
        var rect = Transform.AddRect(name).Center(new Vector2(0.5f, 0), at, size);
        _shown.Add(rect.Object);
        return rect;
    }
}
