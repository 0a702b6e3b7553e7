/*
 * Keeps a board beneath one building of the home base, with its name, description, facts, reward
 * and a foot that subclasses fill. Create builds the board once, through Build and its two hooks,
 * and leaves it hidden. Show takes a building, fills the shared labels and pops the board up. From
 * then on LateUpdate calls Follow, which keeps the board at its building and within the window.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// A board below something that is in the way: what it is, what it leaves behind, and how it is cleared.
public abstract class ObstacleOverlay : Component
{
    private const float Width = 500, Below = 70, Edge = 12, PopTime = 0.25f;      // logical units, from the middle of its ground and to the window; seconds

    private protected LocalizedTextLabel _nameText = null!, _words = null!;
    private protected UiRect _foot = null!;
    private protected HomeBaseBuilding _homeBaseObject = null!;
    private UiRect _facts = null!;
    private ProductContentArea _rewards = null!;
    private HomeBase _homeBase = null!;

    public static T Create<T>(UiRect screen, HomeBase homeBase) where T : ObstacleOverlay, new()
    {
        var board = Kit.Frame(screen, "panel");
        board.TakesHits = true;      // a touch on it is none beside it
        // The pivot is the middle of the top edge, so the board hangs down from its position. Its
        // height starts at 0 because the Column below fits it to the content.
        board.Rect.Place(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(Width, 0)).Pivot = new Vector2(0.5f, 1);
        board.Object.Add<Column>(column => (column.Padding, column.Spacing, column.FitsHeight) = (new Vector4(32, 56, 32, 16), new Vector2(0, 8), true));
        var made = board.Object.Add<T>(overlay => overlay._homeBase = homeBase);
        made.Build();
        return made;
    }

    private void Build()
    {
        _nameText = GameKit.Nameplate(Transform);
        _words = GameKit.Print(BuildingDetailModal.Room(Transform, "Words", 66), 26);
        _facts = BuildingDetailModal.Room(Transform, "Facts", 96);
        _facts.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(22, 0), new Vector2(0.5f, 0.5f)));
        BuildFacts(_facts);
        _rewards = HomeBaseCards.CreatePlace(_facts, new Vector2(0.5f, 0.5f), Vector2.Zero, 96);
        _foot = BuildingDetailModal.Room(Transform, "Clear", 104);
        BuildFoot();
        Object.ActiveSelf = false;
    }

    private protected virtual void BuildFacts(UiRect row) { }
    private protected abstract void BuildFoot();

    private protected void Show(HomeBaseBuilding building, Proto.Prize? reward)
    {
        _homeBaseObject = building;
        _nameText.SetLocalizationReference(LocalizedKey.FromTextRef(building.Config?.Name));
        _words.SetLocalizationReference(
            LocalizedKey.FromTextRef(building.Config?.Upgrades.ElementAtOrDefault(building.LocalData.UpgradeLevel)?.UpgradeDescription));
        _rewards.Object.ActiveSelf = _rewards.Fill(reward, HomeBaseCards.Plain) > 0;
        Object.ActiveSelf = true;
        // Placed before the pop begins, so that it grows at this building and not where the board
        // stood for the last one.
        Follow();
        Transform.LocalScale = new Vector3(0.8f, 0.8f, 1);
        Transform.ScaleTo(1, PopTime).SetEase(Ease.OutBack);
    }

    protected override void LateUpdate() => Follow();

    private void Follow()
    {
        // Before the first Show, or once the building is gone, the board stays where it is.
        if (!_homeBaseObject.Exists()) return;
        var (place, reach) = (_homeBase.CalcWorldPosition(_homeBaseObject) - new Vector2(0, Below), _homeBase.Rect.Size / 2 - new Vector2(Edge, Edge));
        // In a view 1080 wide, reach.X is 528, and a board 500 wide may have its middle up to 278
        // to either side. The floor of 0 matters in a narrow view: Math.Clamp throws if its
        // minimum is above its maximum.
        float beside = MathF.Max(0, reach.X - Rect.Width / 2);
        // The top edge has to stay a board's height above the lower limit: a height of 400 and a
        // reach.Y of 900 give -500 as the lowest place.
        Rect.AnchoredPosition = new Vector2(Math.Clamp(place.X, -beside, beside), MathF.Max(place.Y, Rect.Height - reach.Y));
    }
}
