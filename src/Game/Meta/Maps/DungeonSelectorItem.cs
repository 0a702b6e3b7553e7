using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.Vantor;
using Proto.GameData.GameMode;

namespace Game.Meta;

/// One area in the selector: a small world, grey and locked until the player gets there.
public sealed class DungeonSelectorItem : Component
{
    public enum EDungeonState { LOCKED, UNLOCKED }

    private const string Worlds = "Menu/Worlds/";
    private const float WorldScale = 1.5f;

    private static readonly Material _lockedMaterial = new("Grey");

    [Authored] private AsyncImageLoader _imageLoader = null!;
    [Authored] private SceneObject _lockImage = null!;

    private EDungeonState _currentState;
    private int _indexInAreaList;
    private string? _cachedTitleText;
    private Transform? _world;
    private Engine.Figures.PropView[] _parts = [];

    public string? LocalizedTitle => _cachedTitleText;
    public int IndexInAreaList => _indexInAreaList;
    public EDungeonState CurrentState => _currentState;

    internal static DungeonSelectorItem Create(Transform parent, Vector2 size)
    {
        var made = SceneObject.Build("Area", parent, made =>
        {
            made.Add<LayoutElement>(element => element.Preferred = size);
            var picture = made.Transform.AddRect("Picture").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, size);
            picture.Object.Add<Image>(image => (image.TakesHits, image.KeepsAspect, image.Alpha) = (false, true, 0));
            var loader = picture.Object.Add<AsyncImageLoader>();
            var bolt = Kit.Picture(made.Transform, "lock", 1.5f);
            bolt.Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(0, 40), bolt.Rect.Size);
            made.Add<DungeonSelectorItem>(item => (item._imageLoader, item._lockImage) = (loader, bolt.Object));
        }, isRect: true);
        ((UiRect)made.Transform).SizeDelta = size;
        return made.Get<DungeonSelectorItem>()!;
    }

    public void Setup(DungeonArea dungeonArea, EDungeonState state, int index)
    {
        (_currentState, _indexInAreaList) = (state, index);
        bool hasPicture = !dungeonArea.BackgroundImage.IsEmpty();
        _imageLoader.Enabled = hasPicture;
        _imageLoader.Get<Image>()!.Material = state == EDungeonState.LOCKED ? _lockedMaterial : null;
        if (hasPicture) _imageLoader.LoadSpriteFromAddress(dungeonArea.BackgroundImage, true);
        else ShowWorld(dungeonArea, state == EDungeonState.LOCKED);
        _lockImage.ActiveSelf = state == EDungeonState.LOCKED;
        _lockImage.Transform.SiblingIndex = int.MaxValue;
        if (_cachedTitleText is null && !dungeonArea.Title.IsEmpty())
            _cachedTitleText = $"{index + 1}. {LocalizedKey.FromTextRef(dungeonArea.Title).GetLocalizedString()}";
    }

    /// Carved ones bear the name of the area's record.
    private void ShowWorld(DungeonArea area, bool isLocked)
    {
        string address = Worlds + Path.GetFileNameWithoutExtension(area.Header?.Source ?? "");
        if (!Engine.Assets.Has(address) || Engine.Assets.LoadNow<Template>(address).Result is not { } template) return;
        _world = template.Instantiate(Transform).Transform;
        (_world.LocalScale, ((UiRect)_world).AnchoredPosition) = (Vector3.Zero, new Vector2(0, -60));
        _parts = [.. _world.Object.GetAllInChildren<Engine.Figures.PropView>()];
        if (!isLocked) return;
        foreach (var part in _parts) part.Look = part.Look with { Flash = new Vector4(0.36f, 0.34f, 0.42f, 0.82f) };
    }

    /// It rises as a whole, once all its parts are there.
    protected override void Update()
    {
        if (_world is null || _parts.Any(part => part.Prop is null)) return;
        _world.ScaleTo(WorldScale, 0.3f).SetEase(Ease.OutBack);
        _world = null;
    }
}
