using System.Reflection;

namespace Engine;

/// An event that a template binds to a method: `Clicked = QuitModal.OnQuit`. Copies of the objects get wires of their own.
internal sealed record Wire(Component From, EventInfo Event, Component To, MethodInfo Method)
{
    private static readonly MethodInfo Drop = typeof(Wire).GetMethod(nameof(WithoutArgument), BindingFlags.Static | BindingFlags.NonPublic)!;

    /// The method takes what the event tells, or nothing.
    public static bool Fits(EventInfo happening, MethodInfo method)
    {
        var taken = method.GetParameters();
        return method.ReturnType == typeof(void) && !method.IsGenericMethod
            && (taken.Length == 0 || taken.Length == 1 && taken[0].ParameterType == Told(happening));
    }

    public void Connect()
    {
        var type = Event.EventHandlerType!;
        bool drops = Told(Event) is not null && Method.GetParameters().Length == 0;
        Event.AddEventHandler(From, drops
            ? (Delegate)Drop.MakeGenericMethod(Told(Event)!).Invoke(null, [Method.CreateDelegate<Action>(To)])!
            : Method.CreateDelegate(type, To));
    }

    private static Type? Told(EventInfo happening) => happening.EventHandlerType!.GetGenericArguments().FirstOrDefault();

    private static Action<T> WithoutArgument<T>(Action call) => _ => call();
}

/// Takes a `Handler` where other members take a value.
internal sealed class AuthoredEvent(string name, EventInfo info) : AuthoredMember(name, info, typeof(Delegate))
{
    public EventInfo Event { get; } = info;

    public override void Set(object target, object? value)
    {
        if (value is Handler(var to, var method)) ((Component)target).Object.AddWire(new Wire((Component)target, Event, to, method));
    }

    internal sealed record Handler(Component To, MethodInfo Method);
}
