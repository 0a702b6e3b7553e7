/*
 * Shows messages through an icon in the notification area that belongs to the game's window. The
 * constructor hooks OnAnswer into the window's message handling. Tell keeps the action in _pressed
 * and hands the icon and its texts to the system, which sends Answer to the window when somebody
 * clicks. OnAnswer reaches the object through the static _one, so the object made last gets the
 * presses. Clear drops the action and takes the icon away.
 */
using System.Runtime.InteropServices;

namespace Engine.Desktop;

internal abstract partial class DesktopNotices
{
    /// Messages belong to an icon beside the clock, which is there as long as they are.
    private sealed unsafe partial class OnWindows : DesktopNotices
    {
        private const uint Add = 0, Change = 1, Remove = 2;
        private const uint HasAnswer = 1, HasIcon = 2, HasTip = 4, HasMessage = 16;
        private const uint Answer = 0x8001;      // of the program's own numbers
        private const nint MessagePressed = 0x405, IconPressed = 0x202, MainIcon = 32512;

        private static OnWindows? _one;      // windows answer to functions, which know nobody
        private readonly nint _window;
        private Action? _pressed;

        public OnWindows(nint window)
        {
            (_window, _one) = (window, this);
            try { SetWindowSubclass(window, &OnAnswer, 1, 0); }
            catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
            {
                EngineConsole.Warning($"Messages can't be pressed: {error.Message}");
            }
        }

        protected override Task Tell(string title, string text, Action pressed)
        {
            // Set before the icon is shown, since a press arrives on the window's thread and may
            // come at once. A newer message replaces the action of the one before.
            _pressed = pressed;
            var icon = Icon();
            (icon.Flags, icon.AnswerAs, icon.Picture) = (HasAnswer | HasIcon | HasTip | HasMessage, Answer, Picture);
            Write(title, icon.Tip, 128);
            Write(title, icon.Title, 64);
            Write(text, icon.Text, 256);
            // Change fails while there is no icon, and Add then makes one; later messages change
            // that same icon. If both fail, the exception ends up as a warning in Show.
            if (Shell_NotifyIconW(Change, &icon) == 0 && Shell_NotifyIconW(Add, &icon) == 0) throw new InvalidOperationException("there is no place for it.");
            return Task.CompletedTask;
        }

        public override void Clear()
        {
            // The swap lets only one caller find the action. Without one, nothing was shown since
            // the last Clear, and the system isn't asked.
            if (Interlocked.Exchange(ref _pressed, null) is null) return;
            var icon = Icon();
            Shell_NotifyIconW(Remove, &icon);
        }

        /// The program's own; the system's usual one where it has none.
        private static nint Picture => LoadIconW(GetModuleHandleW(0), MainIcon) is not 0 and var own ? own : LoadIconW(0, MainIcon);

        private IconData Icon() => new() { Size = (uint)sizeof(IconData), Window = _window, Id = 1 };

        /// <summary>
        /// Leaves room for the zero that ends the text: of 300 characters, a room of 256 takes 255.
        /// The zero itself is there already, because Icon gives out a cleared struct.
        /// </summary>
        private static void Write(string text, char* to, int room) => text.AsSpan(0, Math.Min(text.Length, room - 1)).CopyTo(new Span<char>(to, room));

        [UnmanagedCallersOnly]
        private static nint OnAnswer(nint window, uint message, nint first, nint second, nint id, nint data)
        {
            // Both numbers belong to the pattern, so either counts only together with Answer. The
            // message is passed on in any case, for the window's other handlers need it.
            if (message == Answer && second is MessagePressed or IconPressed) _one?._pressed?.Invoke();
            return DefSubclassProc(window, message, first, second);
        }

        /// <summary>
        /// The system reads this memory directly, so order, types and array lengths must stay as
        /// they are.
        /// </summary>
        [StructLayout(LayoutKind.Sequential)]
        private struct IconData
        {
            public uint Size;
            public nint Window;
            public uint Id, Flags, AnswerAs;
            public nint Picture;
            public fixed char Tip[128];
            public uint State, StateMask;
            public fixed char Text[256];
            public uint Version;
            public fixed char Title[64];
            public uint Kind;
            public Guid Guid;
            public nint MessagePicture;
        }

        [LibraryImport("shell32.dll")] private static partial int Shell_NotifyIconW(uint action, IconData* icon);
        [LibraryImport("user32.dll")] private static partial nint LoadIconW(nint program, nint name);
        [LibraryImport("kernel32.dll")] private static partial nint GetModuleHandleW(nint name);

        // By their numbers: the older of the two libraries of this name, which programs get unless they ask, has no names for them.
        [LibraryImport("comctl32.dll", EntryPoint = "#413")] private static partial nint DefSubclassProc(nint window, uint message, nint first, nint second);
        [LibraryImport("comctl32.dll", EntryPoint = "#410")] private static partial int SetWindowSubclass(
            nint window, delegate* unmanaged<nint, uint, nint, nint, nint, nint, nint> answers, nint id, nint data);
    }
}
