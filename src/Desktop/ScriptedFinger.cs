/*
 * Turns a text of timed places into touches: the keys are parsed once, and Move, called with a
 * rising frame number, finds the key in force and sends the finger's place to the host.
 */
using System.Globalization;
using Engine;

/// For pictures of what a hand does. "400:224,900 430:384,1250 470:up" goes from place to place by frames, in logical units from the upper left.
internal sealed class ScriptedFinger(string script)
{
    private readonly (int Frame, Vector2? Place)[] _keys = [.. script.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Read)];
    private Vector2 _last;

    private static (int, Vector2?) Read(string key)
    {
        var parts = key.Split(':', ',');
        // "400:224,900" has three parts and gives a place; "470:up" has two and lifts the finger.
        return (int.Parse(parts[0]), parts.Length < 3 ? null : PlaceOf(key[(parts[0].Length + 1)..]));
    }

    public static Vector2 PlaceOf(string text)
    {
        var numbers = text.Split(',').Select(number => float.Parse(number, CultureInfo.InvariantCulture)).ToArray();
        return new Vector2(numbers[0], numbers[1]);
    }

    /// <summary>
    /// Pixels count from the bottom, so the height is turned over.
    /// </summary>
    public static Vector2 PixelOf(Host host, Vector2 place) => new(place.X * host.Screen.Scale, host.Screen.Size.Y - place.Y * host.Screen.Scale);

    public static int LastFrameOf(string script) => new ScriptedFinger(script)._keys.Max(key => key.Frame);

    /// Before each frame.
    public void Move(Host host, int frame)
    {
        // Relies on keys in rising order of frames.
        int now = Array.FindLastIndex(_keys, key => key.Frame <= frame);
        // A lift is sent once, in its own frame.
        if (now < 0 || _keys[now].Place is null && _keys[now].Frame < frame) return;

        var next = now + 1 < _keys.Length ? _keys[now + 1] : default;
        // Between 400:224,900 and 430:384,1250, frame 415 is halfway: 304,1075. Before a lift or
        // the end it stays put.
        if (_keys[now].Place is { } place)
            _last = next.Place is { } to ? Vector2.Lerp(place, to, (frame - _keys[now].Frame) / (float)(next.Frame - _keys[now].Frame)) : place;
        host.Input.Touch(0, PixelOf(host, _last), _keys[now].Place is not null);
    }
}
