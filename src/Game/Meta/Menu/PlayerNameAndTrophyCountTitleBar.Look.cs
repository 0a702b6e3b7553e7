/*
 * Builds the title bar in code: a plank with face, name and clan on the left, trophies and season
 * clock on the right. Create makes the pieces first and then hands them to the component's fields,
 * which the other half of the class fills with the player's figures. The whole plank is one
 * button, and the trophies carry a second one of their own.
 */
using Engine.Ui;
using Game.Client;
using Game.Ui;

namespace Game.Meta;

public sealed partial class PlayerNameAndTrophyCountTitleBar
{
    public const float Height = 124;      // logical units
    /// <summary>
    /// Side is the margin on the right. RoomOfClock is kept free between clan name and season text:
    /// 32 for the clock, 8 for the row's spacing, and 16 left over as a gap.
    /// </summary>
    private const float Side = 50, RoomOfClock = 56;

    public static PlayerNameAndTrophyCountTitleBar Create(Transform parent) => SceneObject.Build("Title bar", parent, made =>
    {
        var plank = Kit.Frame(made.Transform, "row");
        plank.Rect.Fill();
        var open = made.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale) = (plank.Object, 0.98f));
        var icon = PlayerIcon.Create(plank.Transform, 112);
        icon.Rect.Center(new Vector2(0, 0.5f), new Vector2(66, 3), icon.Rect.Size);

        var name = Kit.Print(plank.Transform, "", 36);
        name.Rect.Place(new Vector2(0, 1), new Vector2(126, -16), new Vector2(330, 46));
        var clan = GameKit.Print(plank.Transform, 26, isSecond: true);
        clan.Rect.Top(36, 62);
        // Only the left edge is set here, in line with the name. The right edge moves with the
        // season text, through EndClanName.
        clan.Rect.OffsetMin = new Vector2(126, clan.Rect.OffsetMin.Y);
        foreach (var text in new[] { name, clan })
            (text.Align, text.IsRich, text.Wraps, text.SmallestSize) = (TextAlign.Left, false, text == clan, 20);      // as players wrote them

        var points = plank.Transform.AddRect("Trophies").Place(Vector2.One, new Vector2(-Side, -14), new Vector2(220, 50));
        // Aligned to the right, so a longer number grows towards the middle and the margin stays.
        points.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(10, 0), new Vector2(1, 0.5f)));
        AddSign(points, "trophy", 46);
        var count = Kit.Print(points, "", 38);
        count.Wraps = false;

        var season = plank.Transform.AddRect("Season").Place(Vector2.One, new Vector2(-Side, -64), new Vector2(360, 36));
        season.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(8, 0), new Vector2(1, 0.5f)));
        AddSign(season, "clock", 32);
        var left = GameKit.Print(season, 26, isSecond: true);
        left.Wraps = false;

        // The fields are filled here because OnFirstFrame uses them without checking for null.
        made.Add<PlayerNameAndTrophyCountTitleBar>(bar =>
        {
            (bar.PlayerNameText, bar.ClanNameText, bar.TrophiesValueText, bar._playerIcon) = (name, clan, count, icon);
            (bar._resultsButton, bar._pointsButton) = (open, points.Object.Add<ScalingButton>());
            (bar._seasonCountdownRoot, bar._seasonCountdownText, bar._newRewardBadge) = (season.Object, left, TolvenarkBadge.Create(plank.Transform));
            bar._newRewardBadge.SetOffset(-20, -6);      // the screen ends beside it
        });
    }, isRect: true).Get<PlayerNameAndTrophyCountTitleBar>()!;

    private static void AddSign(Transform row, string piece, float size)
    {
        var sign = Kit.Picture(row, piece);
        sign.KeepsAspect = true;
        // The row takes its measure from this element, so each sign gets a square place whatever
        // the size of its picture.
        sign.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(size, size));
    }
}
