using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// Says what makes the heroes of a team fit together.
[Dialog("Loadout/SynergiesModal", TapOutsideToClose = true)]
public sealed class SynergiesModal : Modal
{
    private sealed record SynergyElement(LocalizedTextLabel Title, LocalizedTextLabel Description);

    private readonly List<SynergyElement> _elements = [];
    private DialogFrame _frame = null!;

    public static SynergiesModal Open() => UIModalService.Open<SynergiesModal>();

    protected override void Build()
    {
        _frame = DialogFrame.Build(this, hasCloseButton: true);
        _frame.Title.SetLocalizationReference(LocalizationEntries.UI_SYNERGIES);
        _frame.Buttons.Object.ActiveSelf = false;
        _frame.Body.Spacing = new Vector2(0, 14);
    }

    /// Rows that are too many wait for the next time.
    public void Setup(IReadOnlyList<Synergies.Types.Synergy> synergies)
    {
        while (_elements.Count < synergies.Count) _elements.Add(AddElement());
        for (int i = 0; i < _elements.Count; i++)
        {
            _elements[i].Title.Transform.Parent!.Object.ActiveSelf = i < synergies.Count;
            if (i >= synergies.Count) continue;
            _elements[i].Title.SetLocalizationReference(LocalizationGlobals.MetaGame(synergies[i].Title));
            _elements[i].Description.SetLocalizationReference(LocalizationGlobals.MetaGame(synergies[i].Description));
        }
    }

    private SynergyElement AddElement()
    {
        var row = Kit.Frame(_frame.Transform, "row");
        row.Object.Add<Column>(column => (column.Padding, column.Spacing) = (new Vector4(24, 22, 24, 16), new Vector2(0, 4)));
        return new SynergyElement(GameKit.Print(_frame.AddAbove(row).Transform, 34), GameKit.Print(row.Transform, 27, isSecond: true));
    }
}
