using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class SelectPlayerIconModal
{
    private const float PanelTop = 540, PreviewY = -330, IconSize = 178, FrameMargin = 14;      // logical units; frames are drawn with air around them
    private const int Columns = 4;

    private sealed class TabStrip : PanelTabController<Tab>;

    private TabStrip _tabs = null!;
    private PlayerIcon _previewIcon = null!;
    private UiRect _iconsRoot = null!;
    private LocalizedTextLabel _name = null!;
    private readonly Dictionary<PlayerIcon, SceneObject> _marks = [];

    protected override void Build()
    {
        SetCustomFadeoutAlpha(1);      // it often opens over the profile
        var screen = Transform.AddRect("Screen").Fill();
        GameKit.Cover(screen, Palette.Night);
        var rays = Kit.Picture(screen, "rays", 3.4f);
        rays.Rect.Center(new Vector2(0.5f, 1), new Vector2(0, PreviewY), rays.Rect.Size);
        (rays.Color, rays.Blend) = (Palette.NightLight.WithAlpha(0.5f), Blend.Screen);
        var (cloth, title) = GameKit.Ribbon(screen, 52, 96, LocalizationEntries.UI_EDIT_PLAYER_ICON);
        cloth.Center(new Vector2(0.5f, 1), new Vector2(0, -164), new Vector2(700, 122));
        title.Wraps = false;
        _previewIcon = PlayerIcon.Create(screen, 200);
        _previewIcon.Rect.Center(new Vector2(0.5f, 1), new Vector2(0, PreviewY), _previewIcon.Rect.Size);
        var close = GameKit.Icon(screen, "close", OnClosePressed);
        close.Rect.Center(Vector2.One, new Vector2(-58, -270), close.Rect.Size);
        CloseButton = close;

        var frame = Kit.Frame(screen, "panel").Rect.Fill(16, 40, 16, PanelTop);
        _iconsRoot = Kit.Scroll(frame.AddRect("Window").Fill(30, 214, 30, 26)).Content!;
        _iconsRoot.Object.Get<Column>()!.Destroy();
        _iconsRoot.Object.Add<Grid>(grid =>
            (grid.Columns, grid.Cell, grid.Spacing, grid.Padding, grid.Alignment, grid.FitsHeight) =
                (Columns, new Vector2(IconSize, IconSize), new Vector2(-10, -4), new Vector4(0, 4, 0, 4), new Vector2(0, 1), true));
        _name = GameKit.Print(frame, 34);
        _name.Rect.Bottom(50, 160, 40);
        var set = GameKit.Button(frame, "go", LocalizationEntries.UI_SET_ICON, OnSetIcon, 52);
        set.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 40), new Vector2(450, 118));

        _tabs = TabStrips.Build<TabStrip, Tab>(screen.AddRect("Tabs").Top(106, PanelTop - 92, 44), 0.84f, LocalizationEntries.MENU_PICTURE,
            LocalizationEntries.UI_FRAME);
        _tabs.GetTabButton(Tab.Frames)!.Name = "Frames";
        _tabs.OnInit(ShowTab, Tab.Images);
    }

    private PlayerIcon AddIconButton()
    {
        var icon = PlayerIcon.Create(_iconsRoot, IconSize);
        icon.Name = $"Picture {_iconButtons.Count}";
        var mark = Kit.Picture(icon.Transform, "select");
        mark.Kind = ImageKind.Sliced;
        mark.Rect.Fill(FrameMargin, FrameMargin, FrameMargin, FrameMargin);
        _marks[icon] = mark.Object;
        icon.SetCallback(() => SetSelectedButton(icon));
        return icon;
    }

    /// What is chosen can't be chosen again.
    private void ShowSelected()
    {
        foreach (var (icon, mark) in _marks)
        {
            bool isSelected = icon.ShownPlayerIconId == _selectedIcon && icon.ShownPlayerIconFrameId == _selectedFrame;
            (mark.ActiveSelf, icon.Button.Interactable) = (isSelected, !isSelected);
        }
        var pictures = Rozaru.PlayerIcon.Get();
        _name.SetLocalizationReference(LocalizedKey.FromTextRef(_tabs.CurrentTab == Tab.Images
            ? pictures?.GetPlayerIconDef(_selectedIcon)?.DisplayedName : pictures?.GetPlayerIconFrameDef(_selectedFrame)?.DisplayedName));
    }
}
