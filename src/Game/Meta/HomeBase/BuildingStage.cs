using Engine.Figures;
using Engine.Ui;
using Proto.GameData.HomeBase;

namespace Game.Meta;

/// A building at work on a board of its own.
public sealed class BuildingStage : Component
{
    private const float BoardPixels = 1.38f, Ground = 128;            // a unit of the board; from the lower edge to the middle of its ground
    private const float BuildingWidth = 250, LargestPixels = 2.3f;
    private const float Title = 100, SeenHeight = 0.78f;              // what hangs over the stage; of a height, from above
    private const float Fineness = 2;                                 // drawn larger than it is seen, so that its edges are smooth
    private const float TimeBetweenPictures = 1 / 20f;                // seconds

    private readonly List<LivePicture> _pictures = [];
    private LivePicture? _building;
    private Image _picture = null!;
    private string _motion = "Stand";
    private float _ground, _width, _height, _time;      // the height above its middle

    public static BuildingStage Create(UiRect area, float height)
    {
        var board = area.AddRect("Board").Object.Add<Image>(image => image.TakesHits = false);
        var stage = CreatePlain(area, Ground, BuildingWidth, height - Title);
        if (Engine.Assets.LoadNow<Figure>("figures/city/board").Result is { } ground) stage.Put(ground, BoardPixels, board);
        return stage;
    }

    /// Without the board.
    public static BuildingStage CreatePlain(UiRect area, float ground, float width, float height)
    {
        var picture = area.AddRect("Building").Object.Add<Image>(image => image.TakesHits = false);
        return area.Object.Add<BuildingStage>(made => (made._picture, made._ground, made._width, made._height) = (picture, ground, width, height - ground));
    }

    public bool IsWorking { set => _motion = value ? "Active" : "Stand"; }

    public void Show(HomeBaseObject? config, int upgradeLevel, bool isWorking = false)
    {
        if (config is null) return;
        string model = HomeBaseBuilding.ModelOf(config, upgradeLevel);
        if (Engine.Assets.LoadNow<Figure>(model).Result is not { } figure) return;
        var size = HomeBaseBuilding.SizeOf(config);
        IsWorking = isWorking;
        float wide = _width * HomeBaseBuilding.ScaleOf(model, size) / (MathF.Max(size.X, size.Y) * HomeBase.Cell);
        float high = _height / (figure.Height * SeenHeight + size.Y * HomeBase.Cell / 4);
        _building = Put(figure, MathF.Min(LargestPixels, MathF.Min(wide, high)), _picture);
        _picture.Transform.LocalScale = new Vector3(0.8f, 0.8f, 1);
        _picture.Transform.ScaleTo(1, 0.4f).SetEase(Ease.OutBack);
    }

    private LivePicture Put(Figure figure, float pixels, Image image)
    {
        var live = new LivePicture(figure, pixels * Fineness);
        live.Show(_motion, 0);
        _pictures.Add(live);
        image.Sprite = live.Sprite;
        var size = live.Sprite.Size * pixels;
        image.Rect.Center(new Vector2(0.5f, 0), new Vector2(0, _ground) + size / 2 - live.Middle * pixels, size);
        return live;
    }

    /// Smoke rises, wheels turn.
    protected override void Update()
    {
        if ((_time += Clock.UnscaledDelta) < TimeBetweenPictures) return;
        _building?.Show(_motion, _time);
        _time = 0;
    }

    protected override void OnDestroyed()
    {
        foreach (var picture in _pictures) picture.Destroy();
    }
}
