using Game.Floor;

namespace Game.Backend;

/// Takes replies apart. What is missing or odd in one may cost the dialog that asked, never the game.
public static class ReplyGuard
{
    private static bool _isReading, _hasFailed;

    /// For the error screen: a fault that it hears of now belongs to a reply, and needs none.
    public static bool Takes() => _isReading && (_hasFailed = true);

    public static void Read(ApiCallBase call, Action read)
    {
        if (_isReading)
        {
            read();      // a handler that was attached late, while another works
            return;
        }
        (_isReading, _hasFailed) = (true, false);
        try { read(); }
        catch (Exception error) when (error is not SomethingWentWrongException)
        {
            EngineConsole.Error(error, call.Url.AbsolutePath);
            _hasFailed = true;
        }
        finally { _isReading = false; }
        if (!_hasFailed) return;
        Rozaru.Modals.Get()?.GetTopModal(false)?.Close();
        ErrorBroker.ReportClientError(ErrorBroker.ClientErrorCode.IncompleteResponse, $"{call.Url}: the reply could not be used.");
    }
}
