/*
 * Counts an element as visible if it is registered and its cloak is off; an unknown one counts as
 * hidden.
 */
namespace Game.Client;

public sealed partial class LevelUiMaster
{
    public bool IsVisible(Element element) => _elements.TryGetValue(element, out var entry) && !entry.Cloak.Value;
}
