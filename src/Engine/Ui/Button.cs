namespace Engine.Ui;

/// Answers a click.
public class Button : Control
{
    public Sprite? Normal { get; set; }
    public Sprite? Pressed { get; set; }

    /// For who can't be pressed. None: the face turns grey.
    public Sprite? Off { get; set; }

    public event Action? Clicked;

    protected override Sprite? Picture => !IsInteractable && Off is not null ? Off : IsSunk && Pressed is not null ? Pressed : Normal ??= Face?.Sprite;
    protected override bool HasPressedPicture => Pressed is not null;
    protected override bool HasOffPicture => Off is not null;

    public override void Click() => Clicked.Tell();
}
