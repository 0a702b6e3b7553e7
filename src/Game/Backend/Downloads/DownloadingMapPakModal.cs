/*
 * Shows a turning spinner and, each frame, closes itself if the player's maps are ready or else
 * tries the download again when due. The player object knows whether a download is running;
 * without a player nothing happens.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Backend;

/// Up until the maps are there, which it keeps trying to bring.
[Dialog("System/DownloadingMapPakModal")]
public sealed class DownloadingMapPakModal : Modal
{
    private const float TimeBetweenAttempts = 10;      // seconds
    private const float SpinnerSpeed = 60;             // degrees a second

    private float _reattemptTimer;
    private UiRect _spinner = null!;

    public static DownloadingMapPakModal Open() => UIModalService.Open<DownloadingMapPakModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this);
        frame.Title.SetLocalizationReference(LocalizationEntries.UI_LOADING);
        var wheel = Kit.Picture(frame.AddRoom("Spinner", 200), "auto", 1.8f);
        wheel.Color = Palette.NightLight;
        _spinner = wheel.Rect;
        // With the buttons hidden, closing is left to `Update`.
        frame.Buttons.Object.ActiveSelf = false;
    }

    protected override void Update()
    {
        base.Update();
        if (Rozaru.Player.Get() is not { } player) return;
        if (player.IsMapPakReady)
        {
            if (!IsClosing) Close();
            return;
        }
        // Starts at zero, so the first attempt comes at once. It also runs down during a download,
        // so one that fails after more than 10 seconds is retried without a further wait.
        _reattemptTimer -= Clock.Delta;
        _spinner.LocalRotation *= Quaternion.Euler(0, 0, -SpinnerSpeed * Clock.UnscaledDelta);
        if (player.IsDownloadingMapPak || _reattemptTimer > 0) return;
        StartRoutine(player.ReDownloadMapPak(false, false));
        _reattemptTimer = TimeBetweenAttempts;
    }
}
