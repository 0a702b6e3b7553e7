/*
 * Fills the purchase dialog with what the paid track of the season pass holds. Show decorates the
 * stage, then adds a heading, the scarcest gifts and, if the player has already reached some, a
 * row with what can be had at once. Each block goes in through AddAboveFoot, so the order of the
 * calls sets their order in the dialog.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.GameData.SeasonPass;

namespace Game.Meta;

/// What the season pass brings, before it is bought.
internal static class SeasonPassOffer
{
    private const int Cards = 4;
    private const float CardScale = 1.08f, CardsHeight = 216;

    public static void Show(PurchaseFrame dialog, SeasonPass pass, uint rooms)
    {
        ShowTreasure(dialog.Stage);
        // Steps with nothing on the paid track are left out here, so the heading counts paid
        // gifts, not steps.
        var gifts = pass.Entries.Where(step => step.PaidReward is not null).ToList();
        var heading = dialog.Frame.AddText(32);
        heading.SetLocalizationReference(LocalizationEntries.EVENTS_PASS_GIFTS, gifts.Count);
        dialog.AddAboveFoot(heading.Transform);
        ShowBest(dialog, gifts);
        // The two numbers differ on purpose: the first counts all steps reached, the second only
        // those with a paid gift. Four steps reached, one of them without such a gift, show step 4
        // and 3 ready. With none ready the row is left out.
        if (gifts.Count(step => step.Requirement <= rooms) is > 0 and var ready)
            ShowReady(dialog, pass.Entries.Count(step => step.Requirement <= rooms), ready);
    }

    private static void ShowTreasure(UiRect stage)
    {
        Add("gem", 0.13f, 0.74f, 68, 14);
        Add("gem", 0.27f, 0.86f, 52, -16);
        Add("pass", 0.88f, 0.76f, 96, -6);
        Add("chest-silver", 0.19f, 0.3f, 150, 0);
        Add("chest-silver", 0.81f, 0.3f, 150, 0);
        Add("chest-royal-open", 0.5f, 0.48f, 236, 0);

        // The position is a share of the stage, so the pieces keep their places when it changes
        // size; the size itself is fixed.
        void Add(string piece, float x, float y, float size, float turn)
        {
            var picture = Kit.Picture(stage, piece);
            picture.KeepsAspect = true;
            picture.Rect.Center(new Vector2(x, y), Vector2.Zero, new Vector2(size, size));
            picture.Transform.LocalAngles = new Vector3(0, 0, turn);
        }
    }

    /// All steps together; what there is least of comes first.
    private static void ShowBest(PurchaseFrame dialog, List<SeasonPass.Types.PassEntry> gifts)
    {
        var cards = new List<CardSetup>();
        foreach (var step in gifts) CardUtils.GenerateCardsFromPrize(SeasonPassModal.GiftFor(step.PaidReward), GlobalAssets.Instance?.CardSpriteSettings, cards);
        // Cards with the same localized name become one kind. An amount below 1 counts as 1, so a
        // card without an amount still weighs something: 500 and 300 coins, 20 gems and two such
        // heroes sort as heroes 2, gems 20, coins 800. Equal counts keep the order of the steps.
        var best = cards.GroupBy(card => card.LocalizedName?.GetLocalizedString())
            .Select(kind => (Card: kind.First(), Count: kind.Sum(card => Math.Max(1, card.Amount)))).OrderBy(kind => kind.Count).Take(Cards).ToList();
        var row = dialog.Frame.AddRoom("Gifts", CardsHeight);
        dialog.AddAboveFoot(row);
        for (int i = 0; i < best.Count; i++)
        {
            var (setup, count) = best[i];
            // The middle of equal columns: four cards stand at 0.125, 0.375, 0.625 and 0.875.
            // Fewer kinds spread over the whole row.
            float x = (i + 0.5f) / best.Count;
            (setup.Amount, setup.AmountFormatType) = (count, CardSetup.FormatType.Plain);
            EventPage.AddCard(row, new Vector2(x, 1), new Vector2(0, -74), CardScale).Setup(setup);
            var name = GameKit.Print(row, 22, setup.LocalizedName, isSecond: true);
            name.Rect.Center(new Vector2(x, 0), new Vector2(0, 32), new Vector2(140, 74));
            (name.SmallestSize, name.LineHeight) = (22, 0.95f);      // all alike: long ones wrap
        }
    }

    private static void ShowReady(PurchaseFrame dialog, int step, int ready)
    {
        var room = dialog.Frame.AddRoom("Step", 108);
        dialog.AddAboveFoot(room);
        var row = Kit.Frame(room, "row").Rect.Fill(6, 0, 6, 0);
        var sign = Kit.Picture(row, "level", 1.4f);
        sign.Rect.Center(new Vector2(0, 0.5f), new Vector2(58, 4), new Vector2(74, 82));
        Kit.Text(sign.Transform, $"{step}", 36);
        var (reached, now) = (GameKit.Print(row, 28, LocalizationEntries.EVENTS_PASS_STEP.CopyWithArguments(step)),
            GameKit.Print(row, 26, LocalizationEntries.EVENTS_PASS_READY.CopyWithArguments(ready)));
        reached.Rect.Top(40, 14, 114);
        now.Rect.Top(38, 54, 114);
        now.Color = Palette.Gain;
        // Neither line may wrap, as they stand close below each other in one row.
        foreach (var text in new[] { reached, now }) (text.Align, text.Wraps, text.SmallestSize) = (TextAlign.Left, false, 20);
    }
}
