using Game.Battle;

namespace Game.Client;

public partial class RootVfx
{
    private List<(Renderer Part, int Layer)>? _ownLayers;      // those of the template, while it shows elsewhere

    /// Or in the layers of its template.
    public void ShowBelowCharacters(bool isBelow)
    {
        if (isBelow == _ownLayers is not null) return;
        if (isBelow)
        {
            var parts = new List<Renderer>();
            Object.GetAllInChildren(parts, inactiveToo: true);
            _ownLayers = [.. parts.Select(static part => (part, part.SortingLayer))];
            foreach (var part in parts) part.SortingLayer = SortingLayers.DeadCharacters;
            return;
        }
        foreach (var (part, layer) in _ownLayers!) part.SortingLayer = layer;
        _ownLayers = null;
    }
}
