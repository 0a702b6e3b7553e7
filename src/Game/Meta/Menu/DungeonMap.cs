using Engine.Figures;
using Engine.Ui;
using Game.Backend;
using Proto.GameData.GameMode;

namespace Game.Meta;

/// The land that a way leads through, and the team where it stands on that way.
public sealed class DungeonMap : Component
{
    public const float Width = 768, Height = 1500;        // logical units
    private const float FigureSize = 0.62f;
    private const string Lands = "Menu/Lands/";

    private static readonly Vector2[] TeamPlaces = [new(-4, 130), new(-136, 46), new(132, 20), new(-132, -52), new(108, 104)];
    private static readonly float[] TeamTurns = [8, 24, -20, 30, -10];      // degrees

    /// The viewer looks down on the land.
    private static readonly Quaternion Lean = Quaternion.Euler(-45, 0, 0);

    private readonly List<SceneObject> _shown = [];
    private Image _land = null!, _sky = null!;
    private string _address = "";
    private AssetHandle<Texture>? _picture, _wanted;
    private IReadOnlyList<string> _team = [];
    private Vector2? _teamPlace;
    private bool _isHalf;

    /// There is only a green plain as yet.
    public bool IsLoading { get; private set; }

    /// As its area's record is called.
    public string Land => _address[Lands.Length..];

    /// Whatever lies on the land, below the team.
    public UiRect Places { get; private set; } = null!;

    protected override void OnCreated()
    {
        _sky = Transform.AddRect("Sky").Center(new Vector2(0.5f, 1), new Vector2(0, 299), new Vector2(Width, 600))
            .Object.Add<Image>(image => (image.TakesHits, image.Color) = (false, Color.Clear));
        _land = Transform.AddRect("Land").Fill().Object.Add<Image>(image => (image.TakesHits, image.Color) = (false, Color.Parse("#9BEBAE")));
        Places = Transform.AddRect("Places").Fill();
        TeamInPerson.Watch(Object, team =>
        {
            _team = team;
            PlaceTeam();
        });
    }

    /// The picture bears the name of the area's record, as its small world does. Tall windows see more of its sky.
    public void ShowLand(DungeonArea? area)
    {
        string address = Lands + Path.GetFileNameWithoutExtension(area?.Header?.Source ?? "");
        if (!Engine.Assets.Has(address)) address = Lands + "Moss";
        if (address != _address) LoadLand(address);
    }

    /// Only half as fine where the window shows no more of it.
    private void LoadLand(string address)
    {
        (_address, _isHalf, IsLoading) = (address, Host.Screen.ArtScale <= 1, true);
        var wanted = _wanted = Engine.Assets.Load<Texture>(_isHalf ? address + "[half]" : address);
        wanted.Completed += _ =>
        {
            if (wanted == _wanted) IsLoading = false;
            if (wanted.Result is not { } picture || !_land.Exists() || wanted != _wanted)
            {
                wanted.Release();
                return;
            }
            _land.Sprite = new Sprite(picture.Name, picture, new RectInt(0, 0, picture.Size.X, picture.Size.Y)) { Size = new Vector2(Width, Height) };
            _sky.Sprite = new Sprite("Sky", picture, new RectInt(0, 1, picture.Size.X, 1));
            _land.Color = _sky.Color = Color.White;
            _picture?.Release();
            _picture = wanted;
        };
    }

    protected override void Update()
    {
        if (_address.Length > 0 && _isHalf != Host.Screen.ArtScale <= 1) LoadLand(_address);      // the window has changed
    }

    protected override void OnDestroyed() => _picture?.Release();

    /// The player's team waits at a place in the world.
    public void ShowTeam(Vector3 at)
    {
        var place = (Vector2)Transform.PointToLocal(at) - new Vector2(Rect.Area.Center.X, Rect.Area.Y);
        if (_teamPlace is { } now && (place - now).Length < 1) return;
        _teamPlace = place;
        PlaceTeam();
    }

    private void PlaceTeam()
    {
        foreach (var old in _shown) old.Destroy();
        _shown.Clear();
        if (_teamPlace is not { } place) return;
        for (int i = Math.Min(_team.Count, TeamPlaces.Length) - 1; i >= 0; i--)
            Stand(_team[i], place + TeamPlaces[i], TeamTurns[i], i == 0 ? FigureSize * 1.12f : FigureSize);
    }

    /// The figures of the team that the player has chosen.
    public static IReadOnlyList<string> TeamOf(Player player) =>
        [.. HeroesRootPanel.TeamOf(player).Select(HeroStand.FigureOf).OfType<string>()];

    private void Sign(string picture, Vector2 at, float scale)
    {
        var place = Put(picture, at, default);
        var image = place.Object.Add<Image>(made => made.TakesHits = false);
        Engine.Assets.Load<Sprite>(picture).Completed += loaded =>
        {
            if (!image.Exists() || ((AssetHandle<Sprite>)loaded).Result is not { } sprite) return;
            image.Sprite = sprite;
            place.SizeDelta = sprite.Size * scale;
        };
    }

    private void Stand(string figure, Vector2 at, float turn, float size)
    {
        Sign("Menu/shadow", at + new Vector2(40, 16) * size, 1.25f * size);
        var place = Put(figure, at, default);
        (place.LocalScale, place.LocalRotation) = (Vector3.One * size, Lean * Quaternion.Euler(0, 180 + turn, 0));
        place.Object.Add<FigureView>(view => (view.Address, view.HasShadow, view.IsSmall) = (figure, false, true));
    }

    private UiRect Put(string name, Vector2 at, Vector2 size)
    {
        var rect = Transform.AddRect(name).Center(new Vector2(0.5f, 0), at, size);
        _shown.Add(rect.Object);
        return rect;
    }
}
