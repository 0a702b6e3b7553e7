/*
 * Empties the drop targets and the drag sources separately, so one can be rebuilt without the
 * other.
 */
namespace Game.Ui;

public sealed partial class DragDropSituation
{
    public void ClearTargets() => _allTargets.Clear();

    public void ClearSources() => _allSources.Clear();
}
