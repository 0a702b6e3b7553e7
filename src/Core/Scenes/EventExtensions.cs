using Engine;

namespace Core;

/// Raises events without the handlers of components that were destroyed and never unsubscribed.
public static class EventExtensions
{
    public static void SafeInvokeComponentDelegates(this Delegate? action, params object?[] p)
    {
        if (action is not null) SafeInvokeComponentDelegates(action.GetInvocationList(), p);
    }

    public static void SafeInvokeComponentDelegates(this Delegate[] targets, params object?[] p)
    {
        foreach (var target in targets)
            if (target.Target is not Component component || (component.Exists() && component.Object.Exists()))
                target.Method.Invoke(target.Target, p);
    }
}
