using System.Collections;

namespace Game.Backend;

public sealed partial class Player
{
    public bool IsDownloadingMapPak => _isDownloadingMapPak;
    public bool IsMapPakReady => MapPak.Instance.HasPak && !_isDownloadingMapPak;

    /// Brings the maps that the login named; one download at a time.
    public IEnumerator DownloadMapPak(string url, bool devFailOnPurpose, bool devSlowDownload)
    {
        if (_isDownloadingMapPak) yield break;
        _isDownloadingMapPak = true;
        try { yield return MapPak.Instance.DownloadPakAsync(url, devSlowDownload); }
        finally { _isDownloadingMapPak = false; }
        if (devFailOnPurpose) MapPak.Instance.DevClearPak();
    }

    public IEnumerator ReDownloadMapPak(bool devFailOnPurpose, bool devSlowDownload) => DownloadMapPak("", devFailOnPurpose, devSlowDownload);
}
