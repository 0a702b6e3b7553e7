using System.Collections;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto.Orrish;

namespace Game.App;

/// Content that the game still has to fetch: what it is, whether the player must be asked, and what comes while they play.
public sealed partial class Init
{
    public const double MegaSize = 1048576;
    private const long UsualPromptThreshold = 10 << 20;      // bytes

    private static AppConfiguration.Types.Client.Types.DownloadAssets? DownloadRules => Rozaru.Player.Get()?.AppConfiguration?.Client?.DownloadAssets;

    public List<string> ExtraBundle1 => [CharacterQuality, LevelQuality];
    public bool CanContinueDownload => _canContinueDownload;

    public List<string> GetAssetsLabelsToDownload()
    {
        List<string> labels = [.. Globals.ASSET_DOWNLOAD_KEYS, .. NeedDownloadExtraAssets() ?? []];
        Log.Init?.Log("AssetBundle labels to Download = " + string.Join(", ", labels));
        return labels;
    }

    public List<string>? NeedDownloadExtraAssets() => Rozaru.Player.Get()?.Inventory?.Player?.Level >= PLAYER_LEVEL_THRESHOLD ? ExtraBundle1 : null;

    /// Small ones need no question, nor do later ones of who agreed once, but for mobile data. `force` asks them again.
    public void ShowDownloadModal(long downloadSize, bool force, bool isBackgroundDownload)
    {
        _downloadSize = downloadSize;
        bool hasAgreed = !force && Rozaru.SaveGame.Get()?.Load().GivenDownloadConsent == true
            && AssetDownloads.Active.Reachability != AssetDownloads.Network.CarrierData;
        if (hasAgreed || downloadSize <= (DownloadRules?.PromptThreshold ?? UsualPromptThreshold))
        {
            _canContinueDownload = true;
            return;
        }
        var box = AskOnStart(LocalizationEntries.MSG_DOWNLOAD_TITLE, LocalizationEntries.UI_CANCEL, LocalizationEntries.UI_CONTINUE)
            .SetLocalizedMessage(isBackgroundDownload ? LocalizationEntries.MSG_BACKGROUND_DOWNLOAD : LocalizationEntries.MSG_DOWNLOAD, SizeText(downloadSize));
        if (!isBackgroundDownload) box.SetClickHandler(ShowDownloadDeclineModal);
        box.SetClickButton2Handler(() =>
        {
            if (Rozaru.SaveGame.Get() is { } savegame)
            {
                savegame.Load().GivenDownloadConsent = true;
                savegame.Save();
            }
            _canContinueDownload = true;
            box.Close();
        });
        SendAssetDownloadAnalytics("show_prompt");
    }

    public void ShowDownloadDeclineModal()
    {
        var box = AskOnStart(LocalizationEntries.MSG_DOWNLOAD_DECLINE_TITLE, LocalizationEntries.UI_EXIT_GAME, LocalizationEntries.UI_DOWNLOAD)
            .SetLocalizedMessage(LocalizationEntries.MSG_DOWNLOAD_DECLINE);
        box.SetClickHandler(() => Host.IsQuitting = true);
        box.SetClickButton2Handler(() =>
        {
            box.Close();
            ShowDownloadModal(_downloadSize, force: true, isBackgroundDownload: false);
        });
    }

    private static MessageBoxSmallModal AskOnStart(LocalizedKey title, LocalizedKey no, LocalizedKey yes)
    {
        var box = MessageBoxSmallModal.Open();
        LoginDialogs.BringForward(box);
        box.SetShowCloseButton(false);
        return box.SetOkButtonColor(Color.Red).SetButton2Color(Color.Green).SetLocalizedTitle(title).SetLocalizedButtonText(no).SetLocalizedButton2Text(yes);
    }

    /// In mebibytes: whole ones, or the part of one.
    internal static string SizeText(long bytes) =>
        (bytes >= MegaSize ? Math.Floor(bytes / MegaSize) : Math.Max(0.001, Math.Round(bytes / MegaSize, 3))).ToString(Engine.Texts.Culture);

    public void SendAssetDownloadAnalytics(string reason) => Rozaru.Analytics.Get()?.SendGameEvent("asset_download", new()
    {
        ["size"] = _downloadSize, ["network"] = AssetDownloads.Active.Reachability, ["reason"] = reason,
    });

    public void TryTriggerDownloadAssetsInBackground() => StartRoutine(DownloadAssetsInBackground());

    private IEnumerator DownloadAssetsInBackground()
    {
        if (DownloadRules is not { DownloadInBackground: true } rules || _backgroundDownloadOperation is { IsReleased: false }) yield break;
        var downloads = AssetDownloads.Active;
        _downloadSize = downloads.SizeOf(ExtraBundle1);
        Log.Init?.Log($"AssetBundle size to Download in Background = {_downloadSize}");
        if (_downloadSize < 1) yield break;
        if (downloads.Reachability == AssetDownloads.Network.CarrierData
            && rules.BackgroundOnMobileData == AppConfiguration.Types.Client.Types.DownloadAssets.Types.HandleOnMobileData.DontDownloadInBackground)
            yield break;
        while (Rozaru.Player.Get()?.IsMapPakReady != true) yield return Wait.EndOfFrame;

        SendAssetDownloadAnalytics("background_download_start");
        var download = _backgroundDownloadOperation = downloads.Start(ExtraBundle1);
        yield return download;
        Log.Init?.Log($"Background AssetBundle download status : {(download.HasFailed ? "Failed" : "Succeeded")}");
        download.Release();
        if (download.HasFailed) ShowNetworkErrorModal(false);
        else SendAssetDownloadAnalytics("background_download_finished");
    }
}
