namespace Engine;

/// Tells everybody who listens to an event. One that fails ends alone: the others hear of it, and who tells goes on.
public static class Listeners
{
    public static void Tell(this Action? all)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(all))
            try { listener(); }
            catch (Exception error) { Report(error, listener); }
    }

    public static void Tell<T>(this Action<T>? all, T what)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(all))
            try { listener(what); }
            catch (Exception error) { Report(error, listener); }
    }

    public static void Tell<T1, T2>(this Action<T1, T2>? all, T1 first, T2 second)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(all))
            try { listener(first, second); }
            catch (Exception error) { Report(error, listener); }
    }

    private static void Report(Exception error, Delegate listener) =>
        EngineConsole.Exception(error, $"{listener.Target as EngineObject ?? (object?)listener.Method.DeclaringType}");
}
