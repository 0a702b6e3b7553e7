using Engine.Ui;
using Game.Ui;

namespace Game.Meta;

/// One closed box.
public sealed class ScratchBonusButton : Component
{
    private const float FadeTime = 0.25f;      // seconds

    [Authored] private ScalingButton _scallingButton = null!;
    [Authored] private Image _keyBoxCloseImage = null!, _keyBoxOpenImage = null!;
    [Authored] private UiRect _keyRewardPosition = null!;

    private ScratchBonusPanel? _scratchBonusPanel;
    private bool _completed;
    private int _slot;
    public bool Completed => _completed;
    public Vector3 KeyRewardPosition => _keyRewardPosition.Position;

    /// The bit of the box.
    public int Slot => _slot;

    public static ScratchBonusButton Create(Transform parent, Vector2 size)
    {
        var made = SceneObject.Build("Box", parent, made =>
        {
            ((UiRect)made.Transform).SizeDelta = size;
            made.Add<HitArea>();
            var (closed, open) = (Kit.Picture(made.Transform, "gift"), Kit.Picture(made.Transform, "key-wooden"));
            var button = made.Add<ScalingButton>(scaling => scaling.ScaledRoot = closed.Object);
            made.Add<ScratchBonusButton>(box =>
                (box._scallingButton, box._keyBoxCloseImage, box._keyBoxOpenImage, box._keyRewardPosition) = (button, closed, open, open.Rect));
        }, isRect: true);
        return made.Get<ScratchBonusButton>()!;
    }

    protected override void OnCreated()
    {
        Complete(false);
        _scallingButton.OnClick.AddListener(() =>
        {
            if (!_completed) _scratchBonusPanel?.OnClickScratchButton(this);
        });
    }

    public void Setup(ScratchBonusPanel panel, int slotIndex, int scratchedStatus)
    {
        (_scratchBonusPanel, _slot) = (panel, 1 << slotIndex);
        Complete((scratchedStatus & _slot) != 0);
        if (_completed) SetUsed(true);
    }

    internal void Complete(bool completed)
    {
        _completed = _keyBoxOpenImage.Object.ActiveSelf = completed;
        _scallingButton.Interactable = _keyBoxCloseImage.Object.ActiveSelf = !completed;
    }

    public void SetUsed(bool instant)
    {
        _keyBoxCloseImage.Object.ActiveSelf = false;
        if (instant) _keyBoxOpenImage.Object.ActiveSelf = false;
        else
            _keyBoxOpenImage.FadeTo(0, FadeTime).OnEnd(() =>
            {
                _keyBoxOpenImage.Object.ActiveSelf = false;
                _keyBoxOpenImage.Color = Color.White;
            });
    }

    public void DisableButton() => _scallingButton.Interactable = false;
}
