/*
 * Turns benefit lines into rows of a column, replacing whatever rows were there, so it can be
 * called again at each refresh.
 */
using Game.Floor;

namespace Game.Meta;

/// Shows what a level brings: a picture, words, and by how much it grows.
internal static class BenefitRows
{
    private const float Height = 68;

    public static void Fill(UiRect column, IEnumerable<BuildingBenefits.Line> lines)
    {
        foreach (var old in column.Children.ToList()) old.Object.Destroy();
        foreach (var line in lines)
        {
            var row = BuildingDetailModal.Row(column, Height);
            BuildingDetailModal.PictureIn(row, line.Icon, 44, 16);
            BuildingDetailModal.LineIn(row, 26, 74, 190, 4, 0).SetNonLocalizedText(line.Text);
            // New things have no amount worth comparing, so a note stands in its place.
            if (line.IsNew) BuildingDetailModal.Note(row, LocalizationEntries.MENU_HOME_NEW, Rose);
            else
            {
                var amount = BuildingDetailModal.LineIn(row, 30, 440, 20, 4, 0);
                amount.Align = TextAlign.Right;
                // With 3 before and 5 now the row shows 3, an arrow and a green 5; without a
                // former value, only the plain amount.
                amount.SetNonLocalizedText(line.Before is { } before ? $"{before} <sprite=next> <color=#2E8B2E>{line.Amount}</color>" : line.Amount);
            }
        }
    }

    private static Color Rose => Color.Parse("#C9315E");
}
