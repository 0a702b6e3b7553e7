/*
 * Builds the chest dialog's page and sizes it to its cards. Build runs first and fills the fields
 * that the rest of the class writes to: button, title, picture, card grid and chances line. After
 * the grid is filled, SetupChest calls ShowCardNames, MakeRoomFor and ShowChances in turn, so
 * captions, height and percentages follow the chest at hand. Rattling needs no call, as it shakes
 * the picture by the clock.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

public sealed partial class PurchaseChestModal
{
    private const int CardsInRow = 5, MostRows = 3;
    private const float CardsScale = 1.06f, NameHeight = 46;
    private static readonly Vector2 _cell = new(106, 135 + NameHeight);

    private PurchaseFrame _frame = null!;
    private UiRect _cardsRoom = null!;
    private LayoutElement _cardsHeight = null!;
    private LocalizedTextLabel _chances = null!;

    protected override void Build()
    {
        _frame = new PurchaseFrame(this);
        (PurchaseButton, PurchaseButtonText, _chestName) = (_frame.Buy, _frame.BuyText, _frame.Frame.Title);
        _chestName.SmallestSize = 30;
        ChestImage = _frame.Stage.AddRect("Chest").Center(new Vector2(0.5f, 0.46f), Vector2.Zero, new Vector2(270, 230))
            .Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        ChestImage.Object.Add<Rattling>();

        var heading = _frame.Frame.AddText(32);
        heading.SetLocalizationReference(LocalizationEntries.MENU_SHOP_YOU_MAY_FIND);
        _cardsRoom = _frame.Frame.AddRoom("Cards", 0);
        _cardsHeight = _cardsRoom.Object.Get<LayoutElement>()!;
        var scroll = Kit.Scroll(_cardsRoom);
        var area = scroll.Content!;
        // The scroll's content comes with a Column; it goes before the grid takes over laying out
        // the same area.
        area.Object.Get<Column>()!.Destroy();
        _cardContentArea = ProductContentArea.CreateGrid(area, CardsInRow, _cell, new Vector2(4, 6));
        area.Top(0);
        area.LocalScale = new Vector3(CardsScale, CardsScale, 1);
        // 620 / 1.06 - 620 is about -35: the area gives up that much width, and the scale of 1.06
        // brings it back to 620.
        area.SizeDelta = new Vector2(620 / CardsScale - 620, 0);
        _chances = _frame.Frame.AddText(23, isSecond: true);
        // Each part is put directly above the foot, so the array's order is the order on the page.
        foreach (var part in new Component[] { heading, _cardsHeight, _chances }) _frame.AddAboveFoot(part.Transform);
    }

    private void ShowCardNames()
    {
        // Ends at the first index without a card. A card without a toast text gets no caption, but
        // the loop goes on.
        for (int i = 0; _cardContentArea.GetCardAtIndex(i) is { } card; i++)
        {
            if (card.CardSetup.ToastLocalizedText is not { } name) continue;
            var caption = GameKit.Print(card.Transform, 21, name, isSecond: true);
            caption.Rect.Bottom(NameHeight, -NameHeight / 2, -5);
            (caption.SmallestSize, caption.LineHeight, caption.Anchor) = (17, 0.95f, TextAnchor.Top);
        }
    }

    private void MakeRoomFor(int cards)
    {
        // Whole division rounds up: 7 cards give 11 / 5 = 2 rows, so the height is (2 * 187 +
        // 15.3) * 1.06, about 413. No cards still take one row, and from the fourth row on the
        // player has to scroll.
        float rows = Math.Clamp((cards + CardsInRow - 1) / CardsInRow, 1, MostRows);
        _cardsHeight.Preferred = new Vector2(-1, (rows * (_cell.Y + 6) + NameHeight / 3) * CardsScale);      // the last names hang lower
    }

    private void ShowChances(Chest.Types.ChestContents contents)
    {
        string all = string.Join("  ·  ", ChestChances.Of(contents).Select(chance => $"{chance.What.GetLocalizedString()} {chance.Percent}%"));
        _chances.Object.ActiveSelf = all.Length > 0;
        _chances.SetLocalizationReference(LocalizationEntries.MENU_SHOP_PERHAPS, all);
    }

    /// Something in there wants out.
    private sealed class Rattling : Component
    {
        private const float Every = 3, Length = 0.5f, Angle = 3;      // seconds, degrees

        protected override void Update()
        {
            // The first 0.5 of every 3 seconds hold three full swings of 3 degrees either way; for
            // the rest the angle is 0.
            float time = (float)(Clock.UnscaledTime % Every);
            Transform.LocalAngles = new Vector3(0, 0, time < Length ? Angle * MathF.Sin(time / Length * MathF.Tau * 3) : 0);
        }
    }
}
