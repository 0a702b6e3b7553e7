using Game.Battle;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// Watches a recorded battle as soon as its beginning has arrived.
public sealed class GameActionShowPlayback(Shell.PlaybackStartArgs playbackStartArgs) : GameActionBase
{
    public const float FetchMetaMaxWaitingTime = 30;      // seconds
    private const string SpinnerId = "ShowPlayback";

    private PlaybackReaderBase? _reader;
    private float _fetchMetaTimer;
    private bool _startedClientSceneLoad;

    public override void OnStart()
    {
        Shell.Instance?.BusySpinner.Show(SpinnerId, true, false, true);
        try { _reader = playbackStartArgs.OpenReader(); }
        catch (Exception error) when (error is FileNotFoundException or DirectoryNotFoundException)
        {
            Shell.Instance?.BusySpinner.Hide(SpinnerId);
            MessageBoxSmallModal.Open().SetLocalizedTitle(LocalizationEntries.UI_ERROR).SetLocalizedMessage(LocalizationEntries.MSG_PLAYBACK_NOT_FOUND)
                .SetLocalizedButtonText(LocalizationEntries.UI_OK);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or UriFormatException
            or ArgumentException) { Fail($"Unable to open the recording: {error.Message}"); }
    }

    public override bool OnTick()
    {
        if (_reader is null) return false;
        if (_startedClientSceneLoad)
        {
            if (Shell.Instance?.IsLoadingScene() == true) return true;
            Shell.Instance?.BusySpinner.Hide(SpinnerId);
            return false;
        }
        if (_reader.GetMeta() is null)
        {
            try { _reader.Update(); }
            catch (Exception error) when (error is IOException or UriFormatException)
            {
                Fail($"Unable to read the recording: {error.Message}");
                return false;
            }
            _fetchMetaTimer += Clock.Delta;
            if (_fetchMetaTimer < FetchMetaMaxWaitingTime || _reader.GetMeta() is not null) return true;
            _fetchMetaTimer = float.NegativeInfinity;      // said once
            Fail("Timeout while waiting for play stream data");
            return true;
        }
        Rozaru.BattleFlow.Get()?.ObserveLevel(_reader, playbackStartArgs.Left);
        return _startedClientSceneLoad = true;
    }

    private static void Fail(string reason)
    {
        Shell.Instance?.BusySpinner.Hide(SpinnerId);
        ErrorBroker.FatalClientError(ErrorBroker.ClientErrorCode.GenericError, reason);
    }
}
