/*
 * Lays out a list of perks as a scrolling grid of cards, four to a row. Build makes the frame and
 * the grid, and Setup then fills the grid, so it can't be called before Build has run.
 */
using Engine.Ui;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.GameData.Perks;

namespace Game.Meta;

/// Shows bonuses as cards.
[Dialog("Stats/StatBonusesModal", TapOutsideToClose = true)]
public sealed partial class StatBonusesModal : Modal
{
    private const int Columns = 4;

    private ScrollView _statBonusesList = null!;
    private ProductContentArea _cardCollection = null!;

    public static StatBonusesModal Open() => UIModalService.Open<StatBonusesModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Title.SetLocalizationReference(LocalizationEntries.UI_BONUS);
        // There is nothing to confirm here, so the row of buttons is hidden.
        frame.Buttons.Object.ActiveSelf = false;
        _statBonusesList = Kit.Scroll(frame.AddRoom("Bonuses", 560));
        // The grid arranges the content itself, and a column on the same object would compete with
        // it.
        _statBonusesList.Content!.Object.Get<Column>()!.Destroy();
        _cardCollection = ProductContentArea.CreateGrid(_statBonusesList.Content, Columns, new Vector2(132, 166), new Vector2(14, 18));
    }

    public void Setup(IList<Perk> perks) => _cardCollection.Fill(perks, CardCollection.CardSettings);
}
