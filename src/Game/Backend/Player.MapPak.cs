using System.Collections;

namespace Game.Backend;

public sealed partial class Player
{
    public bool IsDownloadingMapPak => _isDownloadingMapPak;

    /// Brings the maps that the login named; one download at a time.
    public IEnumerator DownloadMapPak(string url, bool devFailOnPurpose, bool devSlowDownload)
    {
        if (_isDownloadingMapPak) yield break;
        _isDownloadingMapPak = true;
        try { yield return MapPakDownload?.Invoke(url, devSlowDownload); }
        finally { _isDownloadingMapPak = false; }
    }

    public IEnumerator ReDownloadMapPak(bool devFailOnPurpose, bool devSlowDownload) => DownloadMapPak("", devFailOnPurpose, devSlowDownload);

    /// The map pack's own download; the battle's level data registers it.
    public static Func<string, bool, IEnumerator>? MapPakDownload { get; set; }

    /// The static data is there: whoever builds on it does so now.
    private void OnConfigurationTaken() => Init.Instance!.Onboarding = new OnboardingFunnel();
}
