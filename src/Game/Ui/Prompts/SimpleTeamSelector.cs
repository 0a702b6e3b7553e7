/*
 * Shows a saved team as a button with its name and a check mark. Create builds the parts, and
 * Setup has to follow to give the row its slot, name and action. A click hands the row itself to
 * that action; the mark changes only through SetChosenState.
 */
using Engine.Ui;
using Slot = Proto.SavedLoadout.Types.SavedLoadoutSlot;

namespace Game.Ui;

/// A saved team as an entry of a list.
public sealed class SimpleTeamSelector : Component, IListViewSelectorItem
{
    private const float RowHeight = 120;      // logical units

    private LocalizedTextLabel _name = null!;
    private Image _mark = null!;
    private Action<object>? _select;

    public Slot Slot { get; private set; }

    public static SimpleTeamSelector Create(Transform parent)
    {
        var button = GameKit.Button(parent, "neutral");
        button.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, RowHeight));
        return button.Object.Add<SimpleTeamSelector>(made =>
        {
            made._name = button.Object.GetInChildren<LocalizedTextLabel>()!;
            made._mark = Kit.Picture(button.Transform, "check", 0.7f);
            made._mark.Rect.Center(new Vector2(1, 0.5f), new Vector2(-64, 4), made._mark.Rect.Size);
            made._mark.Object.ActiveSelf = false;
            // Reads _select at the moment of the click: before Setup nothing happens, and a later
            // Setup replaces the action without a second listener.
            button.OnClick.AddListener(() => made._select?.Invoke(made));
        });
    }

    public void Setup(Slot slot, Action<object> select)
    {
        (Slot, _select) = (slot, select);
        // The slot's number is the index, so the player must be loaded and have an entry there.
        var team = Rozaru.Player.Get()!.SavedLoadouts[(int)slot];
        if (team.GivenName.Length > 0)
        {
            // Switched off before the name is set, so that markup in it shows as plain characters.
            _name.IsRich = false;      // players name their teams
            _name.SetNonLocalizedText(team.GivenName);
        }
        else _name.SetLocalizationReference(LocalizationEntries.UI_TEAM_NR, (int)slot);
    }

    public void SetChosenState(bool isChosen) => _mark.Object.ActiveSelf = isChosen;
}
