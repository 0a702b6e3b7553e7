using Engine.Ui;

namespace Game.Meta;

/// Those whose stories have something to tell or to do.
public sealed partial class HomeBasePanel
{
    private readonly List<QuestLineNavigationButton> _narratorButtons = [];
    private UiRect _narrators = null!;

    private void BuildNarrators()
    {
        _narrators = Rect.AddRect("Narrators").Place(new Vector2(0, 1), new Vector2(14, -TopBarHeight - 100), new Vector2(116, 480));
        _narrators.Object.Add<Column>(column => column.Spacing = new Vector2(0, 12));
    }

    private void ShowNarrators()
    {
        var lines = Rozaru.Player.Get()?.Inventory?.QuestLineProgress.Where(QuestLineNavigationButton.IsShown).ToList() ?? [];
        while (_narratorButtons.Count < lines.Count) _narratorButtons.Add(QuestLineNavigationButton.Create(_narrators));
        for (int i = 0; i < _narratorButtons.Count; i++)
        {
            _narratorButtons[i].Object.ActiveSelf = i < lines.Count;
            if (i < lines.Count) _narratorButtons[i].Setup(lines[i].Id);
        }
    }
}
