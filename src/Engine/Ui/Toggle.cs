namespace Engine.Ui;

/// On or off.
public sealed class Toggle : Component, IClicked
{
    private bool _isOn;

    public Image? Face { get; set; }
    public Sprite? On { get; set; }
    public Sprite? Off { get; set; }
    public bool IsInteractable { get; set; } = true;

    public event Action<bool>? Changed;

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value) return;
            SetSilently(value);
            Changed?.Invoke(value);
        }
    }

    public void SetSilently(bool isOn)
    {
        _isOn = isOn;
        if (Face is { } face) face.Sprite = isOn ? On : Off;
    }

    protected internal override void OnFirstFrame() => SetSilently(_isOn);

    public void OnClick(PointerEvent pointer)
    {
        if (IsInteractable) IsOn = !IsOn;
    }
}
