/*
 * Builds the menu's fixed parts in code: the canvas, the background, the strip of pages, the rest
 * cover and the bottom bar with its five buttons. OnCreated calls BuildLook first, because the
 * steps after it hand the canvas on. The pages are empty here; OnFirstFrame sizes them through
 * SizeRoots and has the panels loaded into them. The order of PanelRoots gives the page index that
 * the rest of the menu uses.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.GameData.Features;

namespace Game.Meta;

public sealed partial class MainMenuScene
{
    private const float BarHeight = MainMenuPanelBase.NavigationHeight, SelectedWidth = 200;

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

        // Fixed to the left edge and stretched over the full height: paging moves it by X alone,
        // and SizeRoots gives it its width.
        _panelsRoot = _rootCanvas.Transform.AddRect("Pages");
        (_panelsRoot.AnchorMin, _panelsRoot.AnchorMax, _panelsRoot.Pivot) = (Vector2.Zero, new Vector2(0, 1), Vector2.Zero);
        _panelsRoot.AnchoredPosition = Vector2.Zero;
        _panelsRoot.Object.Add<HitArea>();

        // Comes between pages and bar, so that it holds off taps on the page while the bar still
        // answers.
        BuildRestCover();
        BottomPanel = _rootCanvas.Transform.AddRect("Bottom bar").Bottom(BarHeight);
        BottomPanel.Object.Add<Image>(image => (image.Sprite, image.Kind) = (Kit.Piece("nav"), ImageKind.Sliced));
        BottomSelectorIndicator = Kit.Picture(BottomPanel, "tab-selected");
        BottomSelectorIndicator.Kind = ImageKind.Sliced;
        // UpdateBottomBar reads this width back: on a bar 800 wide the selected button has 200 and
        // the other four 150 each.
        BottomSelectorIndicator.Rect.Place(Vector2.Zero, new Vector2(0, -4), new Vector2(SelectedWidth, BarHeight + 16));

        // Every page can be visited; one whose feature is not open says so itself.
        PanelRoots =
        [
            MakePage("page-shop", LocalizationEntries.UI_SHOP, UIElementId.ElementMainmenuBottombarShop, FeatureId.Shop),
            MakePage("page-heroes", LocalizationEntries.UI_HEROES, UIElementId.ElementMainmenuBottombarHeroes, FeatureId.Heroes),
            MakePage("page-battle", LocalizationEntries.UI_BATTLE, UIElementId.ElementMainmenuBottombarGamemode, FeatureId.EmptyFeature),
            MakePage("page-home", LocalizationEntries.MENU_HOME, UIElementId.ElementMainmenuArenaCastleConquest, FeatureId.HomeBase),
            MakePage("page-clan", LocalizationEntries.UI_CLAN, UIElementId.ElementMainmenuBottombarClan, FeatureId.Clan),
        ];
        TutorialUiElement.Mark(PanelRoots[0].ButtonRoot.Object, UIElementId.ElementMainmenuArenaRace);      // the look-up refuses the shop's own
    }

    private PanelStackEntry MakePage(string icon, LocalizedKey title, UIElementId id, FeatureId announced)
    {
        var root = _panelsRoot.AddRect(icon);
        (root.AnchorMin, root.AnchorMax, root.Pivot) = (Vector2.Zero, new Vector2(0, 1), Vector2.Zero);
        var button = MainMenuPageButton.Create(BottomPanel, icon, title, new Vector2(SelectedWidth, BarHeight));
        TutorialUiElement.Mark(button.Object, id);
        // The gate that CanOpenPage asks about is EmptyFeature for all five; the page's own
        // feature goes in only as the announced one, for the marks of new features.
        return new PanelStackEntry(root, button, FeatureId.EmptyFeature, announced);
    }

    /// Tells when the window has another size.
    private sealed class ScreenWatch : Component
    {
        public event Action? Resized;
        protected override void OnResized() => Resized?.Invoke();
    }
}
