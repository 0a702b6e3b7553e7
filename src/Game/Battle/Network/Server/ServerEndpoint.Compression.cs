namespace Game.Battle;

/// Clients that hear the same share a compressor, so that a message is compressed once for all of them.
/// A fresh compressor may go on where another one stopped: every message ends with a whole block, and the new one looks back only on its own.
public sealed partial class ServerEndpoint
{
    private sealed class Audience(uint listeners)
    {
        public uint Listeners = listeners;
        public readonly MessageDeflater Deflater = new();
    }

    private void QueueCompressed(ReadOnlySpan<byte> bytes, uint mask)
    {
        for (int i = _audiences.Count - 1; i >= 0; i--)
        {
            uint listeners = _audiences[i].Listeners & mask;
            if (listeners == 0) continue;

            var audience = listeners == _audiences[i].Listeners ? _audiences[i] : Separate(listeners);
            var packed = audience.Deflater.Pack(bytes);
            foreach (var client in _clients)
                if ((client.ClientId.Mask() & listeners) != 0) client.Stream.PushMsg(packed);
        }
    }

    private Audience Separate(uint listeners)
    {
        LeaveAudiences(listeners);
        var audience = new Audience(listeners);
        _audiences.Add(audience);
        return audience;
    }

    private void LeaveAudiences(uint leaving)
    {
        foreach (var audience in _audiences)
        {
            audience.Listeners &= ~leaving;
            if (audience.Listeners == 0) audience.Deflater.Dispose();
        }
        _audiences.RemoveAll(static audience => audience.Listeners == 0);
    }

    /// Newcomers hear the same as the others from the pass on that told them what there is.
    private void JoinAudiences()
    {
        if (!_hasNewcomers) return;
        _hasNewcomers = false;
        uint all = 0;
        foreach (var audience in _audiences) all |= audience.Listeners;
        if (_audiences.Count > 1) Separate(all);
    }
}
