/*
 * Holds an on/off state and shows the sprite that belongs to it. A click flips IsOn, which raises
 * Changed for a real change alone, while SetSilently redraws without telling anyone.
 */
namespace Engine.Ui;

/// On or off.
public class Toggle : Control
{
    private bool _isOn;

    public Sprite? On { get; set; }
    public Sprite? Off { get; set; }

    public event Action<bool>? Changed;

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value) return;
            // The state and the face change before Changed is raised, so a handler that reads IsOn
            // gets the new value.
            SetSilently(value);
            Changed.Tell(value);
        }
    }

    public void SetSilently(bool isOn)
    {
        _isOn = isOn;
        ShowFace();
    }

    protected override Sprite? Picture => _isOn ? On : Off;
    protected override bool HasPressedPicture => false;

    public override void Click() => IsOn = !IsOn;
}
