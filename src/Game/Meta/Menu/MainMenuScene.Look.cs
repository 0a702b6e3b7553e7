using Engine.Ui;
using Proto.GameData.Features;

namespace Game.Meta;

public sealed partial class MainMenuScene
{
    private const float BarHeight = 144, SelectedWidth = 200;

    private void BuildLook()
    {
        _rootCanvas = Canvas.Create("Menu", 0, Scene);
        _rootCanvas.Transform.SetParent(Transform, keepWorld: false);
        _rootCanvas.Object.Add<ScreenWatch>().Resized += OnScreenResized;
        BackSprite ??= Kit.Piece("back");

        var background = _rootCanvas.Transform.AddRect("Background").Fill();
        background.Object.Add<Image>(image => image.Color = Palette.Night);
        var pattern = background.AddRect("Pattern").Fill().Object.Add<Image>(image => (image.TakesHits, image.Kind) = (false, ImageKind.Tiled));
        pattern.Sprite = Kit.Piece("pattern");
        _defaultPanelBackground = background.Object;

        _panelsRoot = _rootCanvas.Transform.AddRect("Pages");
        (_panelsRoot.AnchorMin, _panelsRoot.AnchorMax, _panelsRoot.Pivot) = (Vector2.Zero, new Vector2(0, 1), Vector2.Zero);
        _panelsRoot.AnchoredPosition = Vector2.Zero;
        _panelsRoot.Object.Add<HitArea>();

        BottomPanel = _rootCanvas.Transform.AddRect("Bottom bar").Bottom(BarHeight);
        BottomPanel.Object.Add<Image>(image => (image.Sprite, image.Kind) = (Kit.Piece("nav"), ImageKind.Sliced));
        BottomSelectorIndicator = Kit.Picture(BottomPanel, "tab-selected");
        BottomSelectorIndicator.Kind = ImageKind.Sliced;
        BottomSelectorIndicator.Rect.Place(Vector2.Zero, new Vector2(0, -4), new Vector2(SelectedWidth, BarHeight + 16));

        // Every page can be visited; one whose feature is not open says so itself.
        PanelRoots =
        [
            MakePage("page-shop", new LocalizedKey("GeneralTexts", "ui:shop"), FeatureId.EmptyFeature),
            MakePage("page-heroes", new LocalizedKey("GeneralTexts", "ui:heroes"), FeatureId.EmptyFeature),
            MakePage("page-battle", new LocalizedKey("GeneralTexts", "ui:battle"), FeatureId.EmptyFeature),
            MakePage("page-home", MenuTexts.Home, FeatureId.EmptyFeature),
            MakePage("page-clan", new LocalizedKey("GeneralTexts", "ui:clan"), FeatureId.EmptyFeature),
        ];
    }

    private PanelStackEntry MakePage(string icon, LocalizedKey title, FeatureId feature)
    {
        var root = _panelsRoot.AddRect(icon);
        (root.AnchorMin, root.AnchorMax, root.Pivot) = (Vector2.Zero, new Vector2(0, 1), Vector2.Zero);

        var rect = BottomPanel.AddRect(icon);
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (Vector2.Zero, Vector2.Zero, new Vector2(0.5f, 0));
        rect.SizeDelta = new Vector2(SelectedWidth, BarHeight);
        var hitbox = rect.AddRect("Hitbox").Place(new Vector2(0.5f, 0), Vector2.Zero, rect.SizeDelta);
        hitbox.Object.Add<HitArea>();
        var scaled = rect.AddRect("Scaled").Center(new Vector2(0.5f, 0.56f), Vector2.Zero, new Vector2(84, 84));
        var picture = Kit.Picture(scaled, icon, 0.84f);
        picture.KeepsAspect = true;
        var button = rect.Object.Add<MainMenuPageButton>(made =>
        {
            (made.Icon, made.Title, made.Image, made.ScalingRoot, made.Hitbox) = (Kit.Piece(icon), title, picture, scaled, hitbox);
            made.SetClickSfx(ButtonBase.Sfx.Tab);
            made.Badge = TolvenarkBadge.Create(scaled, dependsOnInventory: true, size: 40);
            made.RestingCaption = Caption(rect, 26, 4, isPrinted: false);
            made.Caption = Caption(rect, 32, 6, isPrinted: true);
        });
        return new PanelStackEntry(root, button, feature);
    }

    private static LocalizedTextLabel Caption(Transform parent, float size, float bottom, bool isPrinted)
    {
        var label = parent.AddRect("Caption").Bottom(40, bottom).Object.Add<LocalizedTextLabel>();
        (label.Size, label.SmallestSize, label.Wraps) = (size, 20, false);
        if (isPrinted) label.Color = Palette.Ink;
        else (label.Outline, label.Shadow) = (0.13f, 1 / 12f);
        return label;
    }

    /// Tells when the window has another size.
    private sealed class ScreenWatch : Component
    {
        public event Action? Resized;
        protected override void OnResized() => Resized?.Invoke();
    }
}
