using Engine;

namespace Core;

/// Answers whether a developer's shortcut is pressed. As it stands nothing is assigned and every answer is no.
public abstract partial class Manager<T> : Service where T : struct, Enum
{
    public override void OnInitService() => SignalReady();
    public override void OnDestroyService() { }

    public bool CheckKey(T intent, Key main, KeyAssignment.Modifiers mods = KeyAssignment.Modifiers.None) => false;
    public bool CheckKeyDown(T intent, Key main, KeyAssignment.Modifiers mods = KeyAssignment.Modifiers.None) => false;
    public void Clear() { }
    public void Clear(T intent) { }
}
