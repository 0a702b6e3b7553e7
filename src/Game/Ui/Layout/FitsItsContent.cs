using Engine.Ui;

namespace Game.Ui;

/// Makes the room of a list no higher than what is in it.
public sealed class FitsItsContent : Component
{
    [NotAuthored] public UiRect Content { get; set; } = null!;
    public float Tallest { get; set; }      // logical units

    private float _height;

    protected override void LateUpdate()
    {
        float height = MathF.Min(Content.Height, Tallest);
        if (height <= 0 || MathF.Abs(height - _height) < 1) return;
        _height = height;
        Get<LayoutElement>()!.Preferred = new Vector2(-1, height);
    }
}
