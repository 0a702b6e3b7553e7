/*
 * Writes network packets as a hex dump to net.log. LogPackage does nothing unless Enabled;
 * otherwise it writes a header when the frame has changed, then a title, then one Line for every
 * 16 bytes. The stream and the last frame seen are static, so all connections share one log.
 */
using System.Globalization;
using System.Text;

namespace Game.Floor;

public static partial class NetPacketLogger
{
    /// From these a second on, a connection is worth a warning; the last is for all of them together.
    public const float CnxPackageCountWarningLevel = 1, CnxPackageLostCountWarningLevel = 0, CnxBytesOutgoingWarningLevel = 1024, BytesOutgoingWarningLevel = 8192;

    private const int BytesALine = 16;

    /// <summary>
    /// Starts at -1 so that the first packet logged, even in frame 0, gets a frame header.
    /// </summary>
    private static int _lastFrameCount = -1;
    private static StreamWriter? _logStream;

    public static void LogPackage(bool isOutgoing, ReadOnlySpan<byte> data, string title)
    {
        if (!Enabled) return;
        if (_lastFrameCount != Clock.Frame)
        {
            _lastFrameCount = Clock.Frame;
            LogStream.Write(string.Format(CultureInfo.InvariantCulture, "[{0,6:##.00} {1,6}] ############################################################\n\n",
                Clock.Time, Clock.Frame));
        }
        LogStream.Write($"{(isOutgoing ? 'c' : ' ')} {title}\n");
        // The last slice may be shorter: 20 bytes give one line at offset 0 with 16 and one at 16
        // with 4.
        for (int at = 0; at < data.Length; at += BytesALine) LogStream.Write(Line(at, data[at..Math.Min(at + BytesALine, data.Length)]));
        LogStream.Write("\n");
        // Flushed after each packet, so that the log is up to date if the process dies.
        LogStream.Flush();
    }

    /// <summary>
    /// Opened on first use; Create empties an existing log, and FileShare.Read lets others read it
    /// meanwhile.
    /// </summary>
    public static StreamWriter LogStream =>
        _logStream ??= new StreamWriter(new FileStream("net.log", FileMode.Create, FileAccess.Write, FileShare.Read));

    public static void RemoveConnection(int hostId, int connectionId) =>
        _connections.RemoveAll(connection => connection.HostId == hostId && connection.ConnectionId == connectionId);

    /// "? 0000 : 00 00 00 00 00 00 00 00  00 00 00 00 00 00 00 00 : ........ ........"
    public static string Line(int offset, ReadOnlySpan<byte> bytes)
    {
        var (numbers, texts) = (new StringBuilder(), new StringBuilder());
        // Runs to 16 even for fewer bytes, padding with blanks so that the text column stays
        // aligned.
        for (int i = 0; i < BytesALine; i++)
        {
            if (i == BytesALine / 2) texts.Append(' ');
            numbers.Append(i == BytesALine / 2 ? "  " : " ").Append(i < bytes.Length ? bytes[i].ToString("x2") : "  ");
            // Only printable ASCII, 32 to 126, is shown as itself.
            texts.Append(i >= bytes.Length ? ' ' : bytes[i] is >= 32 and <= 126 ? (char)bytes[i] : '.');
        }
        // Four hex digits hold 16 bits, so offset 65536 shows as 0000 again.
        return $"? {offset & 0xffff:x4} :{numbers} : {texts}\n";
    }
}
