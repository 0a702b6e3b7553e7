using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Item = Proto.Expeditions.Types.Item;

namespace Game.Meta;

/// The trips that heroes can be sent on, one at a time.
public sealed class ExpeditionPanel : MainMenuPanelBase
{
    /// Behind the line that tells of a boost.
    public const int FrontSlot = 1;

    private const float Spacing = 12, LineHeight = 44;

    private readonly List<ExpeditionButton> _expeditionButtons = [];
    private LocalizedTextLabel _emptyExpeditionText = null!;
    private BoostBadge _boostBadge = null!;
    private UiRect _emptyExpedition = null!, _trips = null!;

    private static Proto.Expeditions? Trips => Rozaru.Player.Get()?.GameConfiguration.World?.Expeditions;

    public override MenuPanel TutorialPanelId => MenuPanel.Expeditions;

    protected override void OnCreated()
    {
        base.OnCreated();
        GameKit.Cover(Rect, Color.Parse("#3C83B5"));
        var frame = BuildPage(LocalizationEntries.UI_EXPEDITIONS_TITLE);
        var scroll = Kit.Scroll(frame.AddRect("Trips").Fill(26, 30, 26, 30), Spacing);
        _boostBadge = BoostBadge.Create(AddRoom(scroll.Content!));
        _boostBadge.Transform.Parent!.Object.ActiveSelf = false;
        _emptyExpeditionText = AddLine(scroll.Content!, LocalizationEntries.EVENTS_ONE_AT_A_TIME);
        _emptyExpedition = (UiRect)_emptyExpeditionText.Transform.Parent!;
        _trips = scroll.Content!;
    }

    private static LocalizedTextLabel AddLine(UiRect list, LocalizedKey text) => GameKit.Print(AddRoom(list), 30, text, isSecond: true);

    private static UiRect AddRoom(UiRect list)
    {
        var line = list.AddRect("Line");
        line.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, LineHeight));
        return line;
    }

    public void SetEmptySlotToPosition(int index)
    {
        _emptyExpedition.SiblingIndex = index;
        _emptyExpeditionText.Object.ActiveSelf = index < 3;
    }

    public void SwitchWithEmptySlot(Transform button)
    {
        int place = button.SiblingIndex;
        button.SiblingIndex = _emptyExpedition.SiblingIndex;
        SetEmptySlotToPosition(place);
    }

    public override void OnInit(int rootIndex, MainMenuScene menuScene, MainMenuSubPanelBookmark? bookmark)
    {
        base.OnInit(rootIndex, menuScene, bookmark);
        RefreshVisuals();
    }

    public override void OnEnter()
    {
        base.OnEnter();
        RefreshVisuals();
    }

    public void RefreshVisuals()
    {
        if (Rozaru.Player.Get()?.Inventory?.Expeditions is not { } held) return;
        bool isFirst = false;
        while (_expeditionButtons.Count < held.AvailableExpeditionIds.Count) _expeditionButtons.Add(ExpeditionButton.Create(_trips));
        for (int i = 0; i < _expeditionButtons.Count; i++)
        {
            uint id = i < held.AvailableExpeditionIds.Count ? held.AvailableExpeditionIds[i] : 0;
            var starter = GetExpedition(id) is null ? GetStarterExpedition(id) : null;
            isFirst |= starter is not null;
            var item = GetExpedition(id) ?? starter;
            _expeditionButtons[i].Object.ActiveSelf = item is not null;
            if (item is not null) _expeditionButtons[i].Setup(item, i, this);
        }
        if (isFirst) return;
        var boost = ExpeditionButton.TimeScale;
        _boostBadge.Transform.Parent!.Object.ActiveSelf = boost is not null;
        _boostBadge.Setup(boost);
        _boostBadge.Show(true, true);
    }

    public static Item? GetExpedition(uint id) => Trips?.Items.FirstOrDefault(item => item.Id == id);
    public static Item? GetStarterExpedition(uint id) => Trips?.FirstExpeditions.FirstOrDefault(item => item.Id == id);
}
