using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// The best three of a board in person, or the banners of their clans.
public sealed class LeaderboardPodium : Component
{
    public const float Height = 440;
    private const float Width = 220, FigureHeight = 264, Rim = 6;

    // The winner in the middle, the second at the left.
    private static readonly (int Column, float Height, string Colour)[] Steps = [(1, 112, "#F25C86"), (0, 82, "#8A5CE0"), (2, 62, "#5CC4F8")];

    private readonly List<(SceneObject Place, AsyncImageLoader Figure, LocalizedTextLabel Name, LocalizedTextLabel Score)> _places = [];

    public static LeaderboardPodium Create(UiRect area) => area.Object.Add<LeaderboardPodium>(podium =>
    {
        for (int rank = 0; rank < Steps.Length; rank++) podium.Build(area, rank);
    });

    private void Build(UiRect area, int rank)
    {
        var (column, height, colour) = Steps[rank];
        var place = area.AddRect($"Place {rank + 1}").Place(new Vector2(0.5f, 0), new Vector2((column - 1) * (Width - Rim), 0), new Vector2(Width, Height));
        var block = place.AddRect("Step").Bottom(height);
        block.Object.Add<Image>(image => (image.Color, image.TakesHits) = (Palette.Ink, false));
        block.AddRect("Front").Fill(Rim, 0, Rim, Rim).Object.Add<Image>(image => (image.Color, image.TakesHits) = (Color.Parse(colour), false));
        block.AddRect("Top").Top(18, Rim, Rim).Object.Add<Image>(image => (image.Color, image.TakesHits) = (Palette.Birch, false));
        var number = Kit.Text(block, $"{rank + 1}", 44);
        number.Rect.Fill(0, 0, 0, 20);
        (number.Color, number.Wraps) = (Palette.Critical, false);

        var figure = place.AddRect("Figure").Bottom(FigureHeight, height - 8);
        figure.Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        var (name, score) = (Line(28, 34), Line(26, 4));
        score.Color = Palette.Critical;
        _places.Add((place.Object, figure.Object.Add<AsyncImageLoader>(), name, score));

        LocalizedTextLabel Line(float size, float above)
        {
            var line = GameKit.Text(place, size);
            line.Rect.Bottom(34, height + FigureHeight - 12 + above, 2);
            (line.IsRich, line.Wraps, line.SmallestSize) = (false, false, 18);
            return line;
        }
    }

    public void Show(IReadOnlyList<LeaderboardEntry> best)
    {
        for (int rank = 0; rank < _places.Count; rank++)
        {
            var (place, figure, name, score) = _places[rank];
            var (picture, who) = rank < best.Count ? Describe(best[rank]) : ("", "");
            place.ActiveSelf = who.Length > 0;
            if (who.Length == 0) continue;
            figure.LoadSpriteFromAddress(picture, false);
            name.SetNonLocalizedText(who);
            score.SetNonLocalizedText($"{best[rank].Score}");
        }
    }

    /// Pictures of players are mostly heads of figures: here the rest is seen, too, and stands.
    private static (string Picture, string Name) Describe(LeaderboardEntry entry) =>
        entry.ClanEntry?.ClanData is { } clan ? (Globals.GetClanBannerImageAddress(clan.BannerIcon), clan.ClanName)
        : entry.PlayerEntry?.PlayerData is { } player
            ? (Globals.GetPlayerIconAddress(player.PlayerIconV2).Replace("[head]", "[standing]").Replace("[whole]", "[standing]"), player.PlayerName) : ("", "");
}
