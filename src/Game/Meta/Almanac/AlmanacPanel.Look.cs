using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class AlmanacPanel
{
    private const float TabsHeight = 92;

    private static readonly Color SelectedTabColor = Palette.Ink, UnselectedTabColor = Palette.Resting;

    private UiRect _tabs = null!, _articles = null!;
    private ScrollView _scroll = null!;

    private void BuildLook()
    {
        var frame = BuildPage(LocalizationEntries.MENU_ALMANAC, TabsHeight);
        var essences = GameKit.Round<ScalingButton>(Rect, "essence-fire", () => PushStack<EssencesPanel>());
        essences.Rect.Center(Vector2.One, new Vector2(-62, -TopBarHeight - 54), essences.Rect.Size);
        _tabs = Rect.AddRect("Sections").Top(TabsHeight + 8, TopBarHeight + 122, 40);
        _scroll = Kit.Scroll(frame.AddRect("Window").Fill(26, 46, 26, 26));
        _articles = _scroll.Content!;
        _articles.Object.Get<Column>()!.Destroy();
        _articles.Object.Add<Grid>(grid =>
            (grid.Columns, grid.Cell, grid.Spacing, grid.Padding, grid.FitsHeight) =
                (3, AlmanacButton.Size, new Vector2(12, 14), new Vector4(0, 16, 0, 14), true));
    }

    private void AddTab(LocalizedKey title, int count, Action chosen)
    {
        var tab = _tabs.AddRect("Section");
        float index = _tabs.Children.Count - 1;
        (tab.AnchorMin, tab.AnchorMax, tab.Pivot) = (new Vector2(index / count, 0), new Vector2((index + 1) / count, 1), new Vector2(0.5f, 0));
        (tab.SizeDelta, tab.AnchoredPosition) = (new Vector2(-8, 0), Vector2.Zero);
        tab.Object.Add<Image>(image => image.Kind = ImageKind.Sliced);
        var text = GameKit.Text(tab, 24, title);
        text.Rect.Fill(10, 4, 10, 4);

        tab.Object.Add<ScalingButton>(button => button.ScaledRoot = text.Object).OnClick.AddListener(chosen);
    }

    /// The chosen one is birch and runs into the page.
    private void ShowTabs()
    {
        for (int i = 0; i < _tabs.Children.Count; i++)
        {
            bool isChosen = i == _currentSectionIndex;
            var tab = (UiRect)_tabs.Children[i];
            tab.Object.Get<ScalingButton>()!.Enabled = !isChosen;
            tab.Object.Get<Image>()!.Sprite = Kit.Piece(isChosen ? "tab-selected" : "tab");
            tab.OffsetMin = tab.OffsetMin.WithY(isChosen ? -12 : 2);
            var text = tab.Object.GetInChildren<LocalizedTextLabel>()!;
            (text.Color, text.Outline, text.Shadow) = isChosen ? (SelectedTabColor, 0, 0) : (UnselectedTabColor, 0.1f, 1 / 12f);
        }
    }

    /// The picture and name of an article.
    private sealed class AlmanacButton : Component
    {
        public static readonly Vector2 Size = new(216, 238);

        private LocalizedTextLabel _text = null!;
        private AsyncImageLoader _picture = null!;
        private ScalingButton _button = null!;

        public static AlmanacButton Create(Transform parent)
        {
            var card = Kit.Frame(parent, "row");
            var well = card.Transform.AddRect("Well").Fill(14, 66, 14, 14);
            well.Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Color.Parse("#BDE9FF"), 18, false));
            var picture = well.AddRect("Picture").Fill(6, 4, 6, 4);
            picture.Object.Add<Image>(image => (image.TakesHits, image.KeepsAspect, image.CornerRadius) = (false, true, 14));
            var text = GameKit.Print(card.Transform, 26);
            text.Rect.Bottom(54, 11, 10);
            text.SmallestSize = 20;      // long names take two lines
            return card.Object.Add<AlmanacButton>(made =>
            {
                (made._text, made._picture) = (text, picture.Object.Add<AsyncImageLoader>());
                made._button = card.Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale) = (card.Object, 0.95f));
            });
        }

        public void Setup(LocalizedKey text, string picture, Action clicked)
        {
            _text.SetLocalizationReference(text);
            _picture.Object.ActiveSelf = picture.Length > 0;
            if (picture.Length > 0) _picture.LoadSpriteFromAddress(picture, true, FillWithView);
            _button.OnClick.RemoveAllListeners();
            _button.OnClick.AddListener(clicked);
        }

        /// Somebody is shown whole; a view, which is wide, may lose its sides.
        private void FillWithView() => _picture.Image!.CoversArea = _picture.Image.Sprite is { } sprite && sprite.Size.X > sprite.Size.Y * 1.5f;
    }
}
