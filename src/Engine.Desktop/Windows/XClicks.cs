/*
 * Counts raw presses of the left mouse button over a connection to the X server that it opens for
 * itself. The constructor connects, checks for XInput 2 and subscribes at the root window; from
 * then on events queue up on that connection. Count empties the queue and returns the running
 * total, so the total moves on when it is called. The nested structs are read and written by
 * native code through pointers, so their layout has to match Xlib's on 64-bit systems.
 */
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// Listens to the X server on a line of its own, for raw presses of the left button.
internal sealed unsafe partial class XClicks : MissedClicks
{
    private const int GenericEvent = 35, AllMasterDevices = 1, RawButtonPress = 15;

    private readonly nint _display;
    private readonly int _extension;
    private long _count;

    public XClicks()
    {
        _display = XOpenDisplay(null);
        if (_display == 0) throw new InvalidOperationException("the X server takes no second connection.");
        int major = 2, minor = 2;
        if (XQueryExtension(_display, "XInputExtension", out _extension, out _, out _) == 0 || XIQueryVersion(_display, &major, &minor) != 0)
            throw new InvalidOperationException("the X server lacks XInput 2.");

        // Bit n of the mask asks for event type n: 1 << 15 sets the top bit of the second byte on
        // a little-endian machine.
        byte* bits = stackalloc byte[4];
        *(int*)bits = 1 << RawButtonPress;
        var mask = new EventMask { Device = AllMasterDevices, Length = 4, Bits = bits };
        XISelectEvents(_display, XDefaultRootWindow(_display), &mask, 1);
        // Requests wait in a buffer on this side; without the flush, presses before the first
        // Count could be missed.
        XFlush(_display);
    }

    protected override long Count()
    {
        Event happened;
        // XNextEvent blocks on an empty queue, hence the look at XPending first.
        while (XPending(_display) > 0)
        {
            XNextEvent(_display, &happened);
            // XGetEventData comes last, since what it fetches must be freed; each event skipped
            // here has nothing to free.
            if (happened.Type != GenericEvent || happened.Extension != _extension || XGetEventData(_display, &happened) == 0) continue;
            if (happened.Kind == RawButtonPress && ((RawEvent*)happened.Data)->Button == 1) _count++;
            XFreeEventData(_display, &happened);
        }
        return _count;
    }

    private struct EventMask
    {
        public int Device, Length;
        public byte* Bits;
    }

    /// <summary>
    /// XNextEvent fills the whole native union of 24 longs, 192 bytes, so a smaller struct would
    /// let it write past the end.
    /// </summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    private struct Event
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(32)] public int Extension;
        [FieldOffset(36)] public int Kind;
        [FieldOffset(48)] public void* Data;
    }

    [StructLayout(LayoutKind.Explicit)]
    private struct RawEvent
    {
        [FieldOffset(56)] public int Button;
    }

    [LibraryImport("libX11.so.6")] private static partial nint XOpenDisplay(byte* name);
    [LibraryImport("libX11.so.6")] private static partial nint XDefaultRootWindow(nint display);
    [LibraryImport("libX11.so.6")] private static partial int XPending(nint display);
    [LibraryImport("libX11.so.6")] private static partial int XFlush(nint display);
    [LibraryImport("libX11.so.6")] private static partial int XNextEvent(nint display, Event* into);
    [LibraryImport("libX11.so.6")] private static partial int XGetEventData(nint display, Event* of);
    [LibraryImport("libX11.so.6")] private static partial void XFreeEventData(nint display, Event* of);
    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, out int opcode, out int firstEvent, out int firstError);
    [LibraryImport("libXi.so.6")] private static partial int XIQueryVersion(nint display, int* major, int* minor);
    [LibraryImport("libXi.so.6")] private static partial int XISelectEvents(nint display, nint window, EventMask* masks, int count);
}
