using System.Collections;
using Game.Backend;
using Game.Floor;

namespace Game.App;

public sealed partial class StartScene
{
    private IEnumerator DownloadAssetBundles(Init init)
    {
        if (_downloadStarted) yield break;
        _downloadStarted = true;
        var labels = init.GetAssetsLabelsToDownload();
        _downloadSize = AssetDownloads.Active.SizeOf(labels);
        Log.Init?.Log($"AssetBundle size to Download = {_downloadSize}");
        if (_downloadSize > 0)
        {
            _statusText.SetLocalizationReference(LocalizationEntries.UI_UPDATING);
            UpdateProgressBar(0);
            init.ShowDownloadModal(_downloadSize, force: true, isBackgroundDownload: false);
            while (!init.CanContinueDownload) yield return Wait.EndOfFrame;

            init.SendAssetDownloadAnalytics("download_start");
            Host.KeepsAwake = true;
            var download = _downloadOperation = AssetDownloads.Active.Start(labels);
            while (!download.IsDone)
            {
                UpdateProgressBar(download.DownloadedBytes / (float)_downloadSize);
                yield return null;
            }
            Log.Init?.Log($"AssetBundle status : {(download.HasFailed ? "Failed" : "Succeeded")}");
            download.Release();
            Host.KeepsAwake = false;
            if (download.HasFailed)
            {
                init.ShowNetworkErrorModal(false);
                yield break;
            }
        }
        UpdateProgressBar(1);
        init.SendAssetDownloadAnalytics("download_finished");
        _progressBarRoot.ActiveSelf = false;
        _statusText.SetLocalizationReference(LocalizationEntries.UI_LOADING);
    }

    public void UpdateProgressBar(float value)
    {
        value = Maths.Clamp01(value);
        _progressBar.Value = value;
        _progressText.SetNonLocalizedText($"{(int)(value * 100)}%");
        _progressBarRoot.ActiveSelf = true;
    }

    protected override void OnDestroyed()
    {
        if (_downloadOperation is not { IsReleased: false } running) return;
        running.Release();
        Host.KeepsAwake = false;
    }
}
