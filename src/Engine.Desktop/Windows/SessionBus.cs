/*
 * Writes a D-Bus method call by hand and sends it over a Unix socket. Call finds the bus in the
 * environment, connects, and sends the greeting, the Hello and the real call in a row without
 * reading a reply. An object has one socket and Call connects it, so each call takes an object of
 * its own.
 */
using System.Buffers.Binary;
using System.Net.Sockets;
using System.Text;

namespace Engine.Desktop;

/// Says something to another program of a Linux desktop, over the message bus that they share, and doesn't wait for an answer.
internal sealed class SessionBus : IDisposable
{
    private const string Greeting = "\0AUTH EXTERNAL\r\nDATA\r\nBEGIN\r\n";      // the bus knows from the line who is calling

    private readonly Socket _line = new(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
    private uint _count;

    /// Does nothing where no bus runs. All arguments are texts.
    public void Call(string program, string path, string method, params string[] arguments)
    {
        if (Place() is not { } place) return;
        try
        {
            _line.Connect(new UnixDomainSocketEndPoint(place));
            _line.Send(Encoding.ASCII.GetBytes(Greeting));
            // The bus demands Hello as the first message of a connection, before it passes on
            // others.
            _line.Send(Message("org.freedesktop.DBus", "/org/freedesktop/DBus", "Hello", []));
            _line.Send(Message(program, path, method, arguments));
        }
        catch (SocketException error) { EngineConsole.Warning($"The desktop's message bus at {place} doesn't answer: {error.Message}"); }
    }

    public void Dispose() => _line.Dispose();

    /// "unix:path=/run/user/1000/bus,guid=…", or abstract instead of path.
    private static string? Place()
    {
        // The example above splits into "unix", "path=/run/user/1000/bus" and "guid=…", of which
        // the second gives the place. An abstract name has a zero character in front instead of a
        // file behind it.
        foreach (string part in (Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS") ?? "").Split(':', ',', ';'))
            if (part.StartsWith("path=", StringComparison.Ordinal)) return part[5..];
            else if (part.StartsWith("abstract=", StringComparison.Ordinal)) return "\0" + part[9..];
        return null;
    }

    private byte[] Message(string program, string path, string method, string[] arguments)
    {
        List<byte> body = [], header = [];
        foreach (string argument in arguments) AddText(body, argument);
        AddField(header, 1, 'o', path);
        AddField(header, 2, 's', program);      // an interface of the same name
        AddField(header, 3, 's', method);
        AddField(header, 6, 's', program);
        // Three arguments give "sss"; without arguments the body is empty and the field is left
        // out.
        if (arguments.Length > 0) AddField(header, 8, 'g', new string('s', arguments.Length));

        List<byte> message = [(byte)'l', 1, 0, 1];      // little end first, a call, no flags, version 1
        AddNumber(message, body.Count);
        // Counted up first, since a serial number of 0 is not allowed.
        AddNumber(message, (int)++_count);
        // The length leaves out the padding that follows. The header begins at byte 16 and the
        // body at a multiple of 8, so what is aligned within these lists stays aligned in the
        // message.
        AddNumber(message, header.Count);
        message.AddRange(header);
        Align(message, 8);
        message.AddRange(body);
        return [.. message];
    }

    private static void AddField(List<byte> to, byte code, char type, string value)
    {
        Align(to, 8);
        to.AddRange([code, 1, (byte)type, 0]);
        // A signature has a single byte for its length and needs no alignment, unlike other texts.
        if (type != 'g') AddText(to, value);
        else to.AddRange([(byte)value.Length, .. Encoding.ASCII.GetBytes(value), 0]);
    }

    private static void AddText(List<byte> to, string text)
    {
        Align(to, 4);
        var bytes = Encoding.UTF8.GetBytes(text);
        // Counts bytes, not characters, and not the closing zero: "é" gives 2, and three bytes
        // follow.
        AddNumber(to, bytes.Length);
        to.AddRange([.. bytes, 0]);
    }

    private static void AddNumber(List<byte> to, int number)
    {
        Span<byte> bytes = stackalloc byte[4];
        BinaryPrimitives.WriteInt32LittleEndian(bytes, number);
        to.AddRange(bytes);
    }

    private static void Align(List<byte> bytes, int to)
    {
        while (bytes.Count % to != 0) bytes.Add(0);
    }
}
