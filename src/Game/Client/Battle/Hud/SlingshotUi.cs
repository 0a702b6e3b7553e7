using Engine.Ui;
using Game.Battle;
using Game.Floor;
using Game.Ui;

namespace Game.Client;

/// Shows how soon the slingshot is ready again, and says when it is.
public sealed class SlingshotUi : LevelUiBase
{
    private const float HighlightAlpha = 0.75f, HighlightGain = 4;      // full at a quarter above the normal size
    private const float TakeOff = 0.5f, FadeTime = 0.2f;                // seconds in which the bar would cover who flies off

    [Authored] private Image _progressBarFill = null!, _readyHighlight = null!;
    [Authored] private UiRect _slingshotGlow = null!;
    [Authored] private TweenTarget _slingshotAnimation = null!;
    [Authored] private LocalizedTextLabel _readyText = null!;
    [Authored] private SceneObject _bar = null!;      // only while it is of use
    [Authored] private CanvasGroup _group = null!;

    private Slingshot? _assignedSlingshot;
    private bool _isReady;
    private float _sinceAim = TakeOff + FadeTime;

    protected override void OnCreated() => _slingshotGlow.Object.ActiveSelf = false;

    public void Setup(Slingshot assignedSlingshot)
    {
        _assignedSlingshot = assignedSlingshot;
        UpdateGraphics();
    }

    protected override void Update()
    {
        UpdateGraphics();
        if (ClientLevelScene.FindCurrentClientScene() is not { Camera: { } camera, Slingshot: { } shown }) return;
        Transform.Position = (Vector2)camera.WorldToScreen(shown.Transform.Position);
        bool isAiming = shown.CurrentState == LevelSlingshot.State.AimingCharacter;
        _sinceAim = isAiming ? 0 : _sinceAim + Clock.Delta;
        _group.Alpha = isAiming ? 0      // no words over a hero in the strap
            : _isReady ? shown.EnableProgress : Maths.Clamp01((_sinceAim - TakeOff) / FadeTime);      // the bar stands where the fork will grow
    }

    public void UpdateGraphics()
    {
        if (_assignedSlingshot is not { } slingshot) return;
        _progressBarFill.Fill = slingshot.ClientCooldownProgress;
        bool isReady = slingshot.SlingshotIsReady();
        if (isReady != _isReady) ShowReady(isReady);

        _bar.ActiveSelf = !isReady;
        _isReady = isReady;
        _readyHighlight.Enabled = _readyText.Enabled = isReady && BattleLessons.Shown != BattleLesson.Fling;      // the lesson's hand lies there
        _readyHighlight.Alpha = HighlightAlpha * Maths.Clamp01((_slingshotAnimation.Transform.LocalScale.X - 1) * HighlightGain);
    }

    private void ShowReady(bool isReady)
    {
        _slingshotGlow.Object.ActiveSelf = isReady;
        if (isReady)
        {
            _slingshotAnimation.Restart();
            return;
        }
        _slingshotAnimation.Reset();
        var moved = _slingshotAnimation.Transform;
        (moved.LocalScale, moved.LocalPosition, moved.LocalRotation) = (Vector3.One, Vector3.Zero, Quaternion.Identity);
    }
}
