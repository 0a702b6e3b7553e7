using System.Collections.Concurrent;
using Tmds.DBus.Protocol;

namespace Engine.Desktop;

internal abstract partial class DesktopNotices
{
    /// Whoever shows messages there answers to this name on the desktop's message bus.
    private sealed class OnLinux : DesktopNotices
    {
        private const string Service = "org.freedesktop.Notifications", Place = "/org/freedesktop/Notifications";

        private readonly ConcurrentDictionary<uint, Action> _shown = [];
        private DBusConnection? _bus;

        protected override async Task<bool> Look()
        {
            if (DBusAddress.Session is not { } address) return false;
            _bus = new DBusConnection(address);
            await _bus.ConnectAsync();
            if (!(await _bus.ListServicesAsync()).Contains(Service) && !(await _bus.ListActivatableServicesAsync()).Contains(Service)) return false;
            await _bus.WatchSignalAsync(Service, Place, Service, "ActionInvoked", Number, OnPressed, ObserverFlags.None);
            return true;
        }

        private void OnPressed(Notification<uint> press)
        {
            if (press.HasValue && _shown.TryRemove(press.Value, out var pressed)) pressed();
        }

        protected override async Task Tell(string title, string text, Action pressed) =>
            _shown[await _bus!.CallMethodAsync(Message(_bus, title, text), Number)] = pressed;

        /// Each message has one, in the answer and when it is pressed.
        private static uint Number(Message message, object? state) => message.GetBodyReader().ReadUInt32();

        private static MessageBuffer Message(DBusConnection bus, string title, string text)
        {
            using var message = bus.GetMessageWriter();
            message.WriteMethodCallHeader(Service, Place, Service, "Notify", "susssasa{sv}i");
            message.WriteString("Tolvenark");
            message.WriteUInt32(0);      // replaces none
            message.WriteString("applications-games");      // an icon that desktops have
            message.WriteString(title);
            message.WriteString(text.Replace("&", "&amp;").Replace("<", "&lt;"));
            message.WriteArray(new[] { "default", "" });      // it can be pressed, as a whole
            message.WriteDictionaryEnd(message.WriteDictionaryStart());
            message.WriteInt32(-1);      // stays as long as is usual
            return message.CreateMessage();
        }
    }
}
