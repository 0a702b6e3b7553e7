/*
 * Fills labels, rectangles and stickers from templates. A field that is empty, zero or missing
 * mostly means that the label or rectangle keeps what it has, so a template needs to name only
 * what differs. Stickers join a picture, set up by SetupImage, with a text; if one of the parts
 * they need is missing, both are hidden.
 */
using Engine.Ui;
using Game.Floor;
using Proto.Math;
using Proto.Ui;

namespace Game.Ui;

public abstract partial class UiTemplateController
{
    protected void SetupTextEx(LocalizedTextLabel? text, UiTemplateTextEx? template, bool textFieldObjectContainsFallback)
    {
        if (text is null) return;
        if (template is null)
        {
            // Without a template a fallback text keeps its wording and only gets the current
            // arguments; other labels are switched off.
            if (textFieldObjectContainsFallback) text.SetArguments(_smartTextArgs);
            else text.Object.ActiveSelf = false;
            return;
        }
        text.Object.ActiveSelf = true;
        SetupRectangle(text.Rect, template.RectTransform);
        // An empty text clears the label, unless it holds a fallback, whose wording then stays.
        if (template.Text.Length > 0)
            text.SetLocalizationReference(LocalizationGlobals.GetTable(template.LocTable, LocalizationTable.Metagame), template.Text, _smartTextArgs);
        else if (!textFieldObjectContainsFallback) text.SetLocalizationReference(LocalizationEntries.EMPTY);
        // A colour that cannot be parsed leaves the label's own.
        if (Color.TryParse(template.Color, out var color)) text.Color = color;
        // The smallest size is set only together with a size, and a negative one becomes zero.
        if (template.FontSize > 0) (text.Size, text.SmallestSize) = (template.FontSize, MathF.Max(0, template.FontSizeMin));
        Align(text, (int)template.Alignment);
        if (template.Rotation != 0) text.Transform.Rotation = Quaternion.Euler(0, 0, template.Rotation);
    }

    /// Groups of four: top, middle, bottom and middle line, each left, centre, right and centred by its shape.
    private static void Align(Label text, int alignment)
    {
        // Numbers outside the sixteen known ones, zero included, leave the alignment alone.
        if (alignment is < 1 or > 16) return;
        // For example, 7 gives row 1 and column 2, so middle and right; 12 gives row 2 and column
        // 3, so bottom and centre.
        int row = (alignment - 1) / 4, column = (alignment - 1) % 4;
        text.Anchor = row switch { 0 => TextAnchor.Top, 2 => TextAnchor.Bottom, _ => TextAnchor.Middle };
        text.Align = column switch { 0 => TextAlign.Left, 2 => TextAlign.Right, _ => TextAlign.Center };
    }

    protected static void SetupRectangle(UiRect rectangle, RectTransform? template)
    {
        if (template is null) return;
        if (template.Pivot is { } pivot) rectangle.Pivot = ToVector(pivot);
        if (template.AnchorMin is { } min) rectangle.AnchorMin = ToVector(min);
        if (template.AnchorMax is { } max) rectangle.AnchorMax = ToVector(max);
        if (template.Pos is { } place) rectangle.AnchoredPosition = ToVector(place);
        // Needs both sides above zero, while the other parts apply as soon as they are present,
        // even at zero.
        if (template.Size is { X: > 0, Y: > 0 } size) rectangle.SizeDelta = ToVector(size);
    }

    protected void SetupSticker(UiStickerInfo? template, AsyncImageLoader? stickerImage, Label? label)
    {
        // All or nothing, so that no text stands without its picture and no picture without its
        // label.
        if (template?.Image is null || stickerImage is null || label is null)
        {
            Hide(stickerImage, label);
            return;
        }
        label.Object.ActiveSelf = true;
        SetupImage(stickerImage, template.Image, false);
        // A localized label takes the text as a key into the metagame table; a plain one shows it
        // as it is.
        if (label is LocalizedTextLabel localized) localized.SetLocalizationReference(LocalizationEntries.LOC_METAGAME_TEXTS, template.Text);
        else label.Text = template.Text;
        // Set even when zero, unlike in SetupTextEx, so a reused label loses an earlier tilt.
        label.Transform.Rotation = Quaternion.Euler(0, 0, template.TextRotation);
        if (template.FontSize > 0) label.Size = template.FontSize;
    }

    protected void SetupStickerEx(UiStickerInfoEx? template, AsyncImageLoader? stickerImage, LocalizedTextLabel? stickerText)
    {
        if (template?.Image is null || stickerImage is null || stickerText is null)
        {
            Hide(stickerImage, stickerText);
            return;
        }
        SetupImage(stickerImage, template.Image, false);
        // If the sticker has a picture but no text template, this switches the label off and the
        // picture stands alone.
        SetupTextEx(stickerText, template.Text, false);
    }

    private static void Hide(AsyncImageLoader? image, Label? label)
    {
        image?.Object.ActiveSelf = false;
        label?.Object.ActiveSelf = false;
    }
}
