namespace Game.Battle;

public partial class ClientEndpoint
{
    public int GetIncomingPacketCount() => 0;

    public int GetOutgoingPacketCount() => 0;
}
