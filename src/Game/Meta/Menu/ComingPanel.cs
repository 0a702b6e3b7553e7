using Engine.Figures;
using Engine.Ui;

namespace Game.Meta;

/// A page whose doors open later: somebody from the cast tells what is being built there.
public abstract class ComingPanel : MainMenuPanelBase
{
    private static readonly string[] Plinths = ["figures/rooms/props[plinth common]", "figures/rooms/props[plinth rare]", "figures/rooms/props[plinth epic]"];
    private const float PanelHeight = 470;

    // Authored
    public string Title { get; set; } = "";
    public string Message { get; set; } = "";
    public string Keeper { get; set; } = "";
    public List<string> Pictures { get; set; } = [];
    public List<string> Captions { get; set; } = [];

    private AsyncImageLoader _keeper = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        var stage = Rect.AddRect("Stage").Fill(60, NavigationHeight + PanelHeight + 12, 60, TopBarHeight + 74);
        var rays = Kit.Picture(stage, "rays", 2.2f);
        (rays.Color, rays.Blend) = (Palette.NightLight.WithAlpha(0.55f), Blend.Screen);
        rays.Object.Add<Turning>();

        var figure = stage.AddRect("Keeper").Fill();
        figure.Object.Add<Image>(image => (image.TakesHits, image.KeepsAspect) = (false, true));
        _keeper = figure.Object.Add<AsyncImageLoader>();

        GameKit.Ribbon(Rect, 44, 84, Key(Title)).Cloth.Place(new Vector2(0.5f, 1), new Vector2(0, 4 - TopBarHeight), new Vector2(470, 112));

        var panel = Kit.Frame(Rect, "panel");
        panel.Rect.Bottom(PanelHeight, NavigationHeight + 18, 12);
        var words = GameKit.Print(panel.Transform, 32, Key(Message));
        words.Rect.Top(150, 44, 48);
        words.SmallestSize = 24;
        var row = panel.Transform.AddRect("Row").Bottom(236, 46, 34).Object.Add<Row>(made => made.Spacing = new Vector2(14, 0));
        for (int i = 0; i < Pictures.Count; i++) AddPreview(row.Transform, Pictures[i], Key(Captions[i]));
    }

    public override void OnInit(int rootIndex, MainMenuScene menuScene, MainMenuSubPanelBookmark? bookmark)
    {
        base.OnInit(rootIndex, menuScene, bookmark);
        // The picture is drawn at once when its parts are there, and would wait for them in the middle of a frame.
        Engine.Assets.LoadAll<Prop>(Plinths).Completed += _ =>
        {
            if (_keeper.Exists()) _keeper.LoadSpriteFromAddress($"figures/cast/{Keeper}[plinth]", false);
        };
    }

    private static void AddPreview(Transform row, string picture, LocalizedKey caption)
    {
        var card = Kit.Frame(row, "row");
        card.Object.Add<LayoutElement>(element => (element.Preferred, element.Flexible) = (new Vector2(0, -1), new Vector2(1, 0)));
        var shown = Kit.Picture(card.Transform, picture);
        shown.Rect.Fill(28, 72, 28, 22);
        shown.KeepsAspect = true;
        var text = GameKit.Print(card.Transform, 28, caption);
        text.Rect.Bottom(44, 24, 8);
        (text.SmallestSize, text.Wraps) = (24, false);
    }

    private static LocalizedKey Key(string entry) => new("MenuTexts", entry);

    /// Ten degrees a second.
    private sealed class Turning : Component
    {
        protected override void Update() => Transform.LocalRotation = Quaternion.Euler(0, 0, 10 * Clock.UnscaledTime % 360);
    }
}
