/*
 * Steps through four playback speeds, one a press, and passes the matching time scale to the
 * game's time service.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Client;

/// How fast a replay runs.
public sealed class PlaybackSpeedButton : LevelUiBase
{
    public enum PlaybackSpeed { Paused, HalfX, OneX, TwoX }

    /// <summary>
    /// Both arrays are indexed by PlaybackSpeed, so their order and length must match the enum.
    /// </summary>
    private static readonly float[] _timeScales = [0, 0.5f, 1, 2];
    private static readonly string[] _texts = ["||", "0.5x", "1x", "2x"];

    [Authored] private ScalingButton _button = null!;
    [Authored] private Label _buttonText = null!;
    [Authored] private PlaybackSpeed _speed = PlaybackSpeed.OneX;

    protected override void OnCreated()
    {
        _button.OnClick.AddListener(OnClick);
        // Only the label is set here; a time scale is first requested on a press.
        _buttonText.Text = _texts[(int)_speed];
    }

    public void OnClick()
    {
        // Wraps around: TwoX is 3, and (3 + 1) % 4 gives 0, Paused.
        _speed = (PlaybackSpeed)(((int)_speed + 1) % _timeScales.Length);
        Rozaru.GameTime.Get()?.SetTimeScale(GameTimeService.Requester.PlaybackSpeed, _timeScales[(int)_speed], 0);
        _buttonText.Text = _texts[(int)_speed];
    }
}
