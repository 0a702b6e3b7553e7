namespace Engine;

public enum TextAlign { Left, Center, Right }
public enum TextAnchor { Top, Middle, Bottom }

/// How a stretch of text looks. Tags change it from where they stand.
public record struct TextStyle
{
    public float Size;
    public Color32 Color;
    public FontStyle Font;
    public bool Underline, NoBreak;
    public int Link;             // index into the layout's links, -1 for none
    public float LineHeight;     // times the type's own
    public TextAlign Align;
    public float Jump;           // from the start of the line, in units
}
