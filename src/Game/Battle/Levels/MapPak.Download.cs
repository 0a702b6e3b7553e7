/*
 * Fetches a map pack over the network and stores it. DownloadPakAsync is a coroutine that must be
 * stepped until it ends: it settles the address, waits for the request one step at a time and
 * hands the reply to Install. Install lets it through to Save only after a 2xx status, a body that
 * isn't empty and a passed ReadAndValidatePak. Failures of these checks are logged, not thrown.
 */
using System.Collections;

namespace Game.Backend;

public sealed partial class MapPak
{
    private const float SlowDownSeconds = 120;

    public void SetMapPakUrl(string url)
    {
        _mapPakUrl = url;
        Log.MapPak?.Log($"received map pak url {url}");
    }

    /// Brings a new pack and takes it into use. Until it is proven sound, the old one stays.
    public IEnumerator DownloadPakAsync(string newUrl, bool devSlowDown)
    {
        // An empty address means the one set earlier is used again.
        if (!string.IsNullOrEmpty(newUrl)) SetMapPakUrl(newUrl);
        if (_mapPakUrl.Length == 0)
        {
            Log.MapPak?.Warning("download failed, _mapPakUrl is empty");
            yield return false;
            yield break;
        }
        // Unscaled time, so the wait runs on even when game time is slowed or paused.
        for (float left = devSlowDown ? SlowDownSeconds : 0; left > 0; left -= Clock.UnscaledDelta) yield return null;

        Log.MapPak?.Log($"downloading {_mapPakUrl}");
        using var request = new WebRequest("GET", new Uri(_mapPakUrl)).Send();
        while (!request.IsDone) yield return null;
        Install(request);
    }

    private void Install(WebRequest request)
    {
        if (request is not { Result: WebResult.Success, Status: >= 200 and < 300 })
            Log.MapPak?.Warning($"download failed with error: {request.Result}/{request.Error ?? $"status {request.Status}"}");
        else if (request.Reply.Length == 0) Log.MapPak?.Warning("download got 0 bytes body");
        else if (ReadAndValidatePak(_mapPakUrl, () => new MemoryStream(request.Reply))) Save(request.Reply);
    }

    private void Save(byte[] pak)
    {
        Log.MapPak?.Log($"saving {pak.Length} bytes to {_mpakPath}");
        // Bytes held from an earlier failed write are let go first. If this write fails as well,
        // the new pack is held in memory instead.
        _held = null;
        try { GameFiles.Replace(_mpakPath, pak); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.MapPak?.Error($"failed to write {pak.Length} bytes to {_mpakPath}: {error.Message}");
            _held = pak;
        }
    }
}
