/*
 * Adds ways to fill a prompt dialog: new components, copies of templates, pictures, and a
 * ready-made large message box. Each adder creates its object under the parent that ParentOf picks
 * for the layout, then registers the rectangle through Add with that same layout.
 */
using Engine.Ui;
using Game.Floor;

namespace Game.Ui;

public partial class GenericPromptModal
{
    /// Something of the caller's own, on an empty place.
    public M AddSceneObjectWithComponent<M>(ElementLayout elementLayout) where M : Component, new()
    {
        var place = ParentOf(elementLayout).AddRect(typeof(M).FullName!);
        Add(place, elementLayout);
        return place.Object.Add<M>();
    }

    /// A copy of something that the caller has made.
    public M AddTemplate<M>(M templateObject, ElementLayout elementLayout) where M : Component
    {
        // The copy is what gets laid out and returned, so changes made later to the template don't
        // reach it.
        var copy = templateObject.Object.Copy(ParentOf(elementLayout));
        Add((UiRect)copy.Transform, elementLayout);
        // The template may be kept inactive by its owner, so the copy is switched on here.
        copy.ActiveSelf = true;
        return copy.Get<M>()!;
    }

    /// <summary>
    /// The height range is 900 to 900, which pins the dialog's height whatever the length of the
    /// body.
    /// </summary>
    public static GenericPromptModal OpenLargeMessageBox(LocalizedKey title, LocalizedKey body, params ButtonData[] buttons)
    {
        var modal = Open().SetModalHeightRange(900, 900).SetModalWidth(600).SetPreferredTopPromptHeight(106.46f).SetPreferredBottomPromptHeight(148.04f);
        modal._preferredContentHeight = 547.5f;
        modal.AddText(title, 30, ElementLayout.FillTopPrompt);
        modal.AddText(body, AutomaticSize, ElementLayout.Fill);
        modal.AddBottomPromptButtons(buttons);
        return modal;
    }

    public static GenericPromptModal OpenTestModal() => UIModalService.Open<GenericPromptTestModal>();
    public GenericPromptModal SetPreferredBottomPromptHeight(float height) => Set(() => _preferredBottomPromptHeight = height);

    /// A size of 0 is the picture's own.
    public Image AddImageFromAddress(string address, float height, float width, ElementLayout elementLayout)
    {
        var image = ParentOf(elementLayout).AddRect("Image").Object.Add<Image>(made => made.TakesHits = false);
        image.Rect.SizeDelta = new Vector2(width, height);
        Shell.Instance?.LoadSpriteFromAddress(image, address, () =>
        {
            // Each zero is replaced separately: width 200 and height 0 with a 64 by 32 picture
            // give 200 by 32, so proportions aren't kept.
            var own = image.Sprite!.Size;
            image.Rect.SetSize(new Vector2(width == 0 ? own.X : width, height == 0 ? own.Y : height));
            // The size can change after Add has registered the rectangle, so the dialog is marked
            // for another pass.
            _dirty = true;
        }, releaseAfterLoad: true);
        Add(image.Rect, elementLayout);
        return image;
    }
}
