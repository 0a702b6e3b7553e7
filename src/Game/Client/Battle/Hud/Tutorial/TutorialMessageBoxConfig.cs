/*
 * Brings the boxes of battles and of the menu's tutorials into one set of fields, so that whoever
 * draws them need not know the source. Each constructor copies text, speaker and placement, and
 * maps its own alignment enum to one of three shared numbers. The battle's style is translated
 * too, while the menu's already has the right type.
 */
using Game.Battle;
using Proto.Tutorial;

namespace Game.Client;

/// How a message box of a tutorial looks, with who speaks.
public sealed class TutorialMessageBoxConfig
{
    public const int LeftAligned = 513, Centered = 514, RightAligned = 516;

    public string Text, ButtonText, CharacterImage, CharacterNameLocId;
    public int TextAlignment;
    /// <summary>
    /// Stored as given and may be null, so check it before the call.
    /// </summary>
    public Action? ButtonAction;
    public MessageBox.Types.Style Style;
    public float CharacterOffsetX, CharacterOffsetY, CharacterScale;
    public bool CharacterInFront;

    /// From a battle.
    public TutorialMessageBoxConfig(MsgBox msgBox, Action? buttonAction)
    {
        (Text, ButtonText, ButtonAction) = (msgBox.Text, msgBox.ButtonText, buttonAction);
        // Anything but left or right is centred.
        TextAlignment = msgBox.Align switch { MsgBox.TextAlign.Left => LeftAligned, MsgBox.TextAlign.Right => RightAligned, _ => Centered };
        // A style without a case becomes Old. LevelTutorialRunner draws Old boxes by other calls,
        // so from there only the other styles arrive.
        Style = msgBox.Style switch
        {
            MsgBox.BoxStyle.NoCharacter => MessageBox.Types.Style.NoCharacter,
            MsgBox.BoxStyle.FullBody => MessageBox.Types.Style.FullBody,
            MsgBox.BoxStyle.Head => MessageBox.Types.Style.Head,
            _ => MessageBox.Types.Style.Old,
        };
        (CharacterImage, CharacterNameLocId) = (msgBox.CharacterImage, msgBox.CharacterNameLocId);
        (CharacterOffsetX, CharacterOffsetY, CharacterScale, CharacterInFront) =
            (msgBox.CharacterOffsetX, msgBox.CharacterOffsetY, msgBox.CharacterScale, msgBox.CharacterInFront);
    }

    /// From the data of the menu's tutorials.
    public TutorialMessageBoxConfig(MessageBox msgBox, string buttonText, Action? buttonAction)
    {
        (Text, ButtonText, ButtonAction, Style) = (msgBox.Text, buttonText, buttonAction, msgBox.Style);
        // The numbers are the same as for battles, so both sources line up alike.
        TextAlignment = msgBox.TextAlign switch { MessageBox.Types.TextAlign.AlignLeft => LeftAligned, MessageBox.Types.TextAlign.AlignRight => RightAligned,
            _ => Centered };
        (CharacterImage, CharacterNameLocId) = (msgBox.CharacterImage, msgBox.CharacterNameLocId);
        (CharacterOffsetX, CharacterOffsetY, CharacterScale, CharacterInFront) =
            (msgBox.CharacterOffsetX, msgBox.CharacterOffsetY, msgBox.CharacterScale, msgBox.CharacterInFront);
    }
}
