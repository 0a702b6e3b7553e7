namespace Engine.Ui;

/// Makes a rectangle as large as the text on it wants, with its padding.
public sealed class ContentFitter : LayoutGroup
{
    public ContentFitter() => FitsHeight = true;

    protected override (float Least, float Preferred) Sum(int axis)
    {
        var content = Object.Get<Label>() as ILayoutElement;
        return (content?.Minimum[axis] ?? 0, content?.Preferred[axis] ?? Rect.Size[axis]);
    }

    protected override void Arrange(int axis, float size) { }
}
