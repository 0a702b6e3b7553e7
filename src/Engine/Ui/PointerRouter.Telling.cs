/*
 * Carries a pointer event from the touched object up through its parents, to running components
 * that implement the event's interface. `Send` and `TellAllAbove` call them through `Tell` on the
 * way; `Taker` only looks, so that a release can compare its click taker with that of the press.
 */
namespace Engine.Ui;

public sealed partial class PointerRouter
{
    /// The first object upwards that answers to such an event.
    internal static Component? Taker<T>(SceneObject from) where T : class
    {
        for (Transform? at = from.Transform; at is not null; at = at.Parent)
            for (int i = 0; i < at.Object.Components.Count; i++)
                if (Takes<T>(at.Object.Components[i])) return at.Object.Components[i];
        return null;
    }

    /// Upwards from an object, until somebody keeps the event.
    private static Component? Send<T>(SceneObject from, PointerEvent pointer, Action<T, PointerEvent> tell) where T : class
    {
        for (Transform? at = from.Transform; at is not null; at = at.Parent)
            for (int i = 0; i < at.Object.Components.Count; i++)
            {
                var taker = at.Object.Components[i];
                if (!Takes<T>(taker)) continue;
                // The same event goes from taker to taker: without this, one `PassUp` would count
                // for those above, too.
                pointer.IsPassedUp = false;
                Tell(taker, pointer, tell);
                if (!pointer.IsPassedUp) return taker;
            }
        return null;
    }

    private static void TellAllAbove<T>(SceneObject from, PointerEvent pointer, Action<T, PointerEvent> tell) where T : class
    {
        for (Transform? at = from.Transform; at is not null; at = at.Parent)
            for (int i = 0; i < at.Object.Components.Count; i++)
                if (Takes<T>(at.Object.Components[i])) Tell(at.Object.Components[i], pointer, tell);
    }

    /// Texts are clicked only for their links.
    private static bool Takes<T>(Component component) =>
        component is T && component.IsRunning && !component.IsDestroyed && component is not Label { HasLinks: false };

    internal static void Tell<T>(Component? taker, PointerEvent pointer, Action<T, PointerEvent> tell) where T : class
    {
        // A taker kept since the press may be null or destroyed by now; one that is merely
        // disabled still hears its release.
        if (taker is not T listener || taker.IsDestroyed) return;
        // An error ends here, so in `Send` a taker that throws before it passes the event up keeps
        // it.
        try { tell(listener, pointer); }
        catch (Exception error) { EngineConsole.Exception(error, taker.ToString()); }
    }
}
