using Engine;

namespace Core.DebugDraw;

/// Texts. Without a text renderer there are none.
public sealed partial class Drawer
{
    private readonly SimplePool<TextMeshDrawer> _textMeshPool = new(20, 10, static text => text.Clear());
    private readonly Dictionary<uint, TextMeshDrawer> _textMeshDrawers = new(20);
    private readonly List<uint> _removalCache = [];
    private TextRenderer? _textRenderer = textRenderer;      // goes with the drawer
    private TextStyling? _textStyling;

    /// Of texts that are built from now on.
    public void SetTextStyle(TextStyling styling) => _textStyling = styling;

    /// The upper left corner is at x, y. Cached texts aren't built again as long as they and their place stay.
    public uint AddText(float timeout, ReadOnlyString text, bool cacheString, float x, float y)
    {
        if (_textRenderer is not { } renderer) return INVALID_DRAWER_ID;
        var item = _textMeshPool.Take();
        var place = new Vector2Int((int)MathF.Floor(x), (int)MathF.Floor(y));
        item.SetTimeout(timeout);
        item.SetLastStringAndPosition(cacheString ? text.Clone() : ReadOnlyString.Empty, place);
        renderer.GenerateMesh(text, _textStyling, place.X, place.Y, item.Mesh);
        _textMeshDrawers[_nextDrawerId] = item;
        return _nextDrawerId++;
    }

    public void RemoveText(uint textId)
    {
        if (_textMeshDrawers.Remove(textId, out var item)) _textMeshPool.Return(item);
    }

    private void RemoveTimedoutTexts(float dt)
    {
        _removalCache.Clear();
        foreach (var (id, text) in _textMeshDrawers)
        {
            if (text.Timeout == NO_TIMEOUT) continue;
            text.UpdateTimeout(dt);
            if (text.Timeout < 0) _removalCache.Add(id);
        }
        foreach (uint id in _removalCache) RemoveText(id);
    }
}
