/*
 * Records the game's sounds by taking the place of the shared audio wrapper. Begin installs a
 * proxy, whose calls all arrive in Invoke, and Dispose clears the shared instance again, so a
 * listener should be disposed before the next begins.
 */
using System.Reflection;
using Engine;
using Game.Battle;
using Game.Client;
using Game.Floor;

namespace Game.Tests;

/// Writes down which sounds the game posts, each behind the character it comes from.
public class Listener : DispatchProxy, IDisposable
{
    public readonly List<string> Heard = [];

    /// Of the last sound, in seconds.
    public float Delay { get; private set; }

    public static Listener Begin()
    {
        var wrapper = DispatchProxy.Create<IAudioWrapper, Listener>();
        AudioWrapper.Instance = wrapper;
        AudioEventHandler.GetOrCreate();
        return (Listener)(object)wrapper;
    }

    protected override object? Invoke(MethodInfo? method, object?[]? arguments)
    {
        if (method!.Name == nameof(IAudioWrapper.PostEvent))
        {
            // Without a character among the arguments only the event is left, and Trim removes the
            // gap before it.
            Heard.Add($"{arguments!.OfType<SceneObject>().FirstOrDefault()?.Get<CharacterGo>()?.TypeId} {arguments![0]}".Trim());
            Delay = arguments.OfType<float>().FirstOrDefault();
        }
        return method.ReturnType == typeof(bool) ? true : null;
    }

    public void Dispose() => AudioWrapper.Instance = null;
}
