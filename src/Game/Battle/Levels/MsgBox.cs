/*
 * Holds the text, placement and character picture of a tutorial message box, and carries them
 * through a binary stream. Write and Read go through the same fields in the same order, so they
 * must change together. The operators == and != compare those fields by value through Shown, while
 * Equals still goes by the object.
 */
namespace Game.Battle;

#pragma warning disable CS0660, CS0661     // the operators compare what the box shows, `Equals` the object: lists and sets rely on it

/// A message box of the tutorial; its place is a share of the screen.
public sealed class MsgBox : TypedBinary.TypedSerialized
{
    /// <summary>
    /// Write stores the number of the member, from TopLeft as 0 through CenterCenter as 4 to
    /// BottomBarRight as 11. A member put in the middle would shift the meaning of data already
    /// written, and the same goes for TextAlign and BoxStyle.
    /// </summary>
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

    public void Write(TypedBinaryWriter writer)
    {
        writer.WriteString(Text);
        writer.WriteUInt((uint)Anchor);
        writer.WriteUInt((uint)Align);
        writer.WriteFloat(OffsetX);
        writer.WriteFloat(OffsetY);
        writer.WriteFloat(Width);
        writer.WriteString(ButtonText);
        writer.WriteUInt((uint)Style);
        writer.WriteString(CharacterImage);
        writer.WriteString(CharacterNameLocId);
        writer.WriteFloat(CharacterOffsetX);
        writer.WriteFloat(CharacterOffsetY);
        writer.WriteFloat(CharacterScale);
        writer.WriteBool(CharacterInFront);
    }

    /// <summary>
    /// Replaces each field that Write stores, so the defaults above matter only for a box that is
    /// made in code.
    /// </summary>
    public void Read(TypedBinaryReader reader)
    {
        Text = reader.ReadString();
        Anchor = (CornerAnchor)reader.ReadUInt();
        Align = (TextAlign)reader.ReadUInt();
        OffsetX = reader.ReadFloat();
        OffsetY = reader.ReadFloat();
        Width = reader.ReadFloat();
        ButtonText = reader.ReadString();
        Style = (BoxStyle)reader.ReadUInt();
        CharacterImage = reader.ReadString();
        CharacterNameLocId = reader.ReadString();
        CharacterOffsetX = reader.ReadFloat();
        CharacterOffsetY = reader.ReadFloat();
        CharacterScale = reader.ReadFloat();
        CharacterInFront = reader.ReadBool();
    }

    /// <summary>
    /// Two nulls are equal, and a null never equals a box. Two separate boxes with the same
    /// contents are equal here, though Equals tells them apart. The null tests use "is", because ==
    /// would call this operator again.
    /// </summary>
    public static bool operator ==(MsgBox? a, MsgBox? b) => a is null ? b is null : b is not null && a.Shown == b.Shown;
    public static bool operator !=(MsgBox? a, MsgBox? b) => !(a == b);

    /// <summary>
    /// Floats are compared exactly, field by field. A new field has to be added here too, or boxes
    /// that differ only in it would count as equal.
    /// </summary>
    private (string, CornerAnchor, TextAlign, float, float, float, string, BoxStyle, string, string, float, float, float, bool) Shown =>
        (Text, Anchor, Align, OffsetX, OffsetY, Width, ButtonText, Style, CharacterImage, CharacterNameLocId, CharacterOffsetX, CharacterOffsetY,
            CharacterScale, CharacterInFront);
}
