namespace Game.Battle;

/// What a client handed to its transport.
public sealed class ClientNetorkStats
{
    public long RxTotalCommandCount, RxTotalCommandBytes;
}
