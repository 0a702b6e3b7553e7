/*
 * Answers a flush with whether a host exists, and sends nothing itself.
 */
namespace Game.Battle;

public sealed partial class UdpClientTransport
{
    public bool Flush() => _host is not null;
}
