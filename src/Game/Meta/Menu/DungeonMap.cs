using System.Globalization;
using Engine.Figures;
using Engine.Ui;
using Game.Battle.Definitions;

namespace Game.Meta;

/// The way through the dungeon: the rooms that are done, the team before its next one, and who waits behind it.
public sealed class DungeonMap : Component
{
    public const float Width = 768, Height = 1500;        // logical units
    private const int TeamStop = 2, MostStars = 3;
    private const float FigureSize = 0.62f;

    // On the land's picture: from the middle, and from its lower edge.
    private static readonly Vector2[] Stops = [new(-296, 190), new(-187, 360), new(18, 430), new(139, 550), new(5, 637), new(-125, 743), new(0, 850)];
    private static readonly Vector2[] TeamPlaces = [new(0, 8), new(-104, 62), new(112, -6), new(-116, -34), new(70, 88)];
    private static readonly float[] TeamTurns = [8, 24, -20, 30, -10];      // degrees

    /// The viewer looks down on the land.
    private static readonly Quaternion Lean = Quaternion.Euler(-45, 0, 0);

    private readonly List<SceneObject> _shown = [];
    private Image _land = null!;

    protected override void OnCreated()
    {
        _land = Transform.AddRect("Land").Fill().Object.Add<Image>(image => (image.TakesHits, image.Color) = (false, Color.Parse("#9BEBAE")));
        Engine.Assets.Load<Texture>("Menu/dungeon-land").Completed += loaded =>
        {
            if (((AssetHandle<Texture>)loaded).Result is not { } picture || !_land.Exists()) return;
            _land.Sprite = new Sprite(picture.Name, picture, new RectInt(0, 0, picture.Size.X, picture.Size.Y)) { Size = new Vector2(Width, Height) };
            _land.Color = Color.White;
        };
    }

    /// `team` holds addresses of figures, the leader first; `room` is the one that comes next, counted from 1; `stars` those of the rooms before it.
    public void Show(IReadOnlyList<string> team, int room, IReadOnlyList<int> stars)
    {
        foreach (var old in _shown) old.Destroy();
        _shown.Clear();

        Sign("Menu/stop", Stops[^1], 1.12f);
        Sign("Kit/chest-royal", Stops[^1] + new Vector2(0, 36), 0.44f);
        Sign("Menu/stop", Stops[5], 0.9f);
        Stand("figures/cast/mossback", Stops[5], 10, 0.5f);
        Sign("Menu/stop", Stops[4], 0.9f);
        Sign("Kit/lock", Stops[4] + new Vector2(0, 20), 0.62f);
        Sign("Menu/stop", Stops[3], 0.95f);
        Stand("figures/cast/grubbin", Stops[3], -14, 0.58f);
        Sign("Menu/stop-next", Stops[TeamStop], 1.3f);
        for (int i = Math.Min(team.Count, TeamPlaces.Length) - 1; i >= 0; i--) Stand(team[i], Stops[TeamStop] + TeamPlaces[i], TeamTurns[i], i == 0 ? FigureSize * 1.12f : FigureSize);
        for (int stop = TeamStop - 1; stop >= 0; stop--)
            if (room - TeamStop + stop is > 0 and var done) ShowDone(Stops[stop], done, stars.ElementAtOrDefault(done - 1));
    }

    /// The figures of the team that the player has chosen.
    public static IReadOnlyList<string> TeamOf(Player player) =>
        [.. HeroesPanel.TeamOf(player).Select(hero => NewCharacterAssets.Instance?.GetCharacterAsset(hero, false)?.GetVisualVariationOrDefault("").mesh?.Address).OfType<string>()];

    private void ShowDone(Vector2 at, int room, int stars)
    {
        Sign("Menu/stop-done", at, 1);
        var number = Kit.Text(Put("Room", at + new Vector2(-4, 10), new Vector2(90, 60)), room.ToString(CultureInfo.InvariantCulture), 46);
        number.Wraps = false;
        for (int i = 0; i < MostStars; i++) Sign(i < stars ? "Kit/star" : "Kit/star-off", at + new Vector2((i - 1) * 38, i == 1 ? 58 : 53), 0.5f);
    }

    private void Sign(string picture, Vector2 at, float scale)
    {
        var place = Put(picture, at, default);
        var image = place.Object.Add<Image>(made => made.TakesHits = false);
        Engine.Assets.Load<Sprite>(picture).Completed += loaded =>
        {
            if (!image.Exists() || ((AssetHandle<Sprite>)loaded).Result is not { } sprite) return;
            image.Sprite = sprite;
            place.SizeDelta = sprite.Size * scale;
        };
    }

    private void Stand(string figure, Vector2 at, float turn, float size)
    {
        Sign("Menu/shadow", at + new Vector2(40, 16) * size, 1.25f * size);
        var place = Put(figure, at, default);
        (place.LocalScale, place.LocalRotation) = (Vector3.One * size, Lean * Quaternion.Euler(0, 180 + turn, 0));
        place.Object.Add<FigureView>(view => (view.Address, view.HasShadow, view.IsSmall) = (figure, false, true));
    }

    private UiRect Put(string name, Vector2 at, Vector2 size)
    {
        var rect = Transform.AddRect(name).Center(new Vector2(0.5f, 0), at, size);
        _shown.Add(rect.Object);
        return rect;
    }
}
