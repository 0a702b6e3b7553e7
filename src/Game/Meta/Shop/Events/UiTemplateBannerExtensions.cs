using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.Ui;

namespace Game.Meta;

/// Texts and stickers that the backend wants over a banner's picture.
public sealed partial class UiTemplateBannerExtensions : UiTemplateController
{
    private readonly List<SceneObject> _added = [];
    private Transform? _parent;

    public void SetParentForComponents(Transform parent) => _parent = parent;

    public void AddFloatingText(UiTemplateTextEx text) => SetupTextEx(Add(text.Text).Object.Add<LocalizedTextLabel>(), text, false);

    public void AddSticker(UiStickerInfoEx sticker)
    {
        var place = Add("sticker:" + sticker.Text?.Text);
        place.Object.Add<Image>(image => image.TakesHits = false);
        var text = place.AddRect("text").Fill().Object.Add<LocalizedTextLabel>();
        SetupStickerEx(sticker, place.Object.Add<AsyncImageLoader>(), text);
    }

    private UiRect Add(string name)
    {
        var made = (_parent ?? Transform).AddRect(name);
        _added.Add(made.Object);
        return made;
    }

    internal void Clear()
    {
        foreach (var part in _added) part.Destroy();
        _added.Clear();
    }

    public override void MatchTemplate() { }
    public override void MatchChanges() { }
    public override void MatchConstantChanges() { }
}
