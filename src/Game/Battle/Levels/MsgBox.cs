namespace Game.Battle.Levels;

#pragma warning disable CS0660, CS0661     // the operators compare what the box shows, `Equals` the object: lists and sets rely on it

/// A message box of the tutorial; its place is a share of the screen.
public sealed partial class MsgBox
{
    public enum CornerAnchor
    {
        TopLeft, TopCenter, TopRight, CenterLeft, CenterCenter, CenterRight, BottomLeft, BottomCenter, BottomRight, BottomBarLeft,
        BottomBarCenter, BottomBarRight,
    }

    public enum TextAlign { Left, Center, Right }
    public enum BoxStyle { Old, NoCharacter, FullBody, Head }

    public string Text = "Missing text";
    public CornerAnchor Anchor = CornerAnchor.CenterCenter;
    public TextAlign Align = TextAlign.Center;
    public float OffsetX, OffsetY, Width = 0.75f;
    public string ButtonText = "ok_button";
    public BoxStyle Style;
    public string CharacterImage = "", CharacterNameLocId = "";
    public float CharacterOffsetX, CharacterOffsetY, CharacterScale;
    public bool CharacterInFront;

    public static bool operator ==(MsgBox? a, MsgBox? b) => a is null ? b is null : b is not null && a.Shown == b.Shown;
    public static bool operator !=(MsgBox? a, MsgBox? b) => !(a == b);

    private (string, CornerAnchor, TextAlign, float, float, float, string, BoxStyle, string, string, float, float, float, bool) Shown =>
        (Text, Anchor, Align, OffsetX, OffsetY, Width, ButtonText, Style, CharacterImage, CharacterNameLocId, CharacterOffsetX, CharacterOffsetY,
            CharacterScale, CharacterInFront);
}
