/*
 * Keeps idle texts in one stack for each template and lends them out. Renting pops a text, borrows
 * a canvas for the preset's order and puts the text under it; returning undoes this and frees its
 * id. A rented text is still inactive until it is displayed.
 */
namespace Game.Ui;

public sealed partial class TolvenarkFloatingTextManager
{
    private const int GrowBy = 10;

    public void Preload(Template template, int count)
    {
        var pool = _inactiveObjects.GetOrAdd(template);
        for (int i = 0; i < count; i++)
        {
            var made = template.Instantiate<TolvenarkFloatingText>(DefaultCanvas.Transform, text => text.Object.ActiveSelf = false);
            made.Object.ActiveSelf = false;
            // Remembers the text's template, by which ReturnObjectToPool finds the stack it
            // belongs to.
            _entriesByType[made] = template;
            pool.Push(made);
        }
    }

    public TolvenarkFloatingText? RentObjectFromPool(TolvenarkFTSettings.Preset preset)
    {
        if (preset.Template is not { } template) return null;
        if (_inactiveObjects.GetValueOrDefault(template) is not { Count: > 0 })
        {
            EngineConsole.Warning($"TolvenarkFloatingText :: Tried rent object ({template}) which doesnt have pooling or amount of preload is not enough! Will extend pool about new {GrowBy} entities.");
            // Makes sure that the Pop below finds something, also for templates that were never
            // preloaded.
            Preload(template, GrowBy);
        }
        var rented = _inactiveObjects[template].Pop();
        rented.RentedCanvas = _canvasPool.GetCanvas(preset.UiSortOrder);
        rented.Transform.SetParent(rented.RentedCanvas.Transform, keepWorld: false);
        BringToFront(rented);
        return rented;
    }

    public TolvenarkFloatingText? RentObjectFromPool(TolvenarkFTSettings.Preset preset, string id)
    {
        if (id.Length == 0) return RentObjectFromPool(preset);
        if (_runningEntriesByIds.TryGetValue(id, out var running) && running.Exists())
        {
            // The running text is displayed again from the start, on the canvas it already has.
            BringToFront(running);
            return running;
        }
        if (RentObjectFromPool(preset) is not { } rented) return null;
        return _runningEntriesByIds[id] = rented;
    }

    private static void BringToFront(TolvenarkFloatingText text) => text.Transform.SiblingIndex = int.MaxValue;

    /// <summary>
    /// Call it once for each rental: a text pushed twice could be lent to two users at a time.
    /// </summary>
    public void ReturnObjectToPool(TolvenarkFloatingText text)
    {
        text.Object.ActiveSelf = false;
        _inactiveObjects[_entriesByType[text]].Push(text);
        foreach (var (id, running) in _runningEntriesByIds)
            if (running == text)
            {
                _runningEntriesByIds.Remove(id);
                // A text runs under one id at most, so the search can end here.
                break;
            }
        if (text.RentedCanvas is { } canvas) _canvasPool.ReturnCanvas(canvas);
        text.RentedCanvas = null;
    }
}
