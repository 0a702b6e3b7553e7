using Game.Floor;
using Game.Ui;
using Proto.GameData.Features;
using Proto.GameData.Quests;

namespace Game.Meta;

/// The battle page: the way through the dungeon, and the daily features around it.
public sealed partial class BattlePanel : MainMenuPanelBase
{
    public sealed class BattlePanelBookmark : MainMenuSubPanelBookmark;

    private readonly NewFeatureMarks _newFeatures = new([FeatureId.DailyBonus, FeatureId.QuestsMain, FeatureId.GameModeDailyDamage,
        FeatureId.GameModeBattlefieldChallenge, FeatureId.DailySpin, FeatureId.Events]);
    private readonly List<TolvenarkBadge> _badgesForMainMenuPageButton = [];

    // Look
    private DungeonMap _map = null!;
    private DungeonAreaMap _area = null!;
    private DungeonAreaPresenter _presenter = null!;
    private CampaignChestsPresenter _chests = null!;
    private LocalizedTextLabel _roomText = null!, _landTitle = null!;
    private ScalingButton _dailyLoginBonusButton = null!;
    private UIGenericButton _seasonPassButton = null!, _questsButton = null!, _luckySpinButton = null!;
    private ButtonBase _dailyDamageButton = null!, _battleFieldChallengeButton = null!, _eventsButton = null!;
    private MenuList _gifts = null!, _events = null!, _more = null!;
    private TolvenarkBadge _questsBadge = null!;
    private TweenTarget? _dailyLoginBonusButtonUnlockTween, _questsButtonUnlockTween, _dailyDamageButtonUnlockTween, _battleFieldChallengeButtonUnlockTween,
        _luckySpinButtonUnlockTween, _eventsButtonUnlockTween;
    [Authored] private SeasonPassNextVisual? _seasonPassNextVisual;
    [Authored] private DailyLoginBonusAd? _dailyLoginBonusAd;

    public override MenuPanel TutorialPanelId => MenuPanel.Battle;
    public override bool IsLoading => _map.IsLoading;
    internal bool IsMapAtRest => _presenter.IsAtRest;

    protected override void OnCreated()
    {
        base.OnCreated();
        BuildLook();
        _questsBadge.AddInfoGetter(GetQuestsNotificationInfoCount);
    }

    public override void OnInit(int rootIndex, MainMenuScene menuScene, MainMenuSubPanelBookmark? bookmark)
    {
        base.OnInit(rootIndex, menuScene, bookmark);
        _newFeatures.Begin();
        Refresh();
    }

    protected override void Update()
    {
        if (_newFeatures.Update()) Refresh();
    }

    private void Refresh()
    {
        ShowPath();
        _seasonPassNextVisual?.Setup();
        SetFeatureButtonsVisibility();
        ConsumeNewItemsFeatures();
    }

    private void ShowLand()
    {
        _map.ShowLand(_area.Area);
        if (IsVisible) LandWings.Settle(_map.Land);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        LandWings.Settle(_map.Land);
    }

    public override void OnLeave()
    {
        CloseLists();
        base.OnLeave();
    }

    public override bool TakeBack() => CloseLists();

    internal bool HasOpenList => _gifts.IsOpen || _events.IsOpen || _more.IsOpen;

    private bool CloseLists()
    {
        bool wasOpen = HasOpenList;
        foreach (var list in new[] { _gifts, _events, _more }) list.Close();
        return wasOpen;
    }

    /// Whoever is led here for the arena or the giant stands before them at once.
    public override void SetupUsingQuestMetaData(QuestDefinition quest)
    {
        base.SetupUsingQuestMetaData(quest);
        if (quest.MetaData?.AnyGameModeSlotIds is not { Count: > 0 } slots) return;
        var slot = (GameModeSlotEnum)slots[0];
        if (slot == Globals.ArenaGameModeSlotId) MainMenuScene.Instance?.PushStack<ArenaPanel>();
        else if (slot != Globals.CampaignGameModeSlotId) OpenMode(Rozaru.GameModes.Get()?.GetActiveGameMode(slot));
    }

    public override MainMenuSubPanelBookmark StoreBookmark() => new BattlePanelBookmark();

    /// Badges forget their counts while another panel lies over the page.
    public override int GetBadgeInfoCount()
    {
        int count = 0;
        foreach (var badge in _badgesForMainMenuPageButton)
        {
            if (!badge.Transform.Parent!.Parent!.Object.ActiveSelf) continue;
            if (!badge.Object.IsActive) badge.ForceCheckConditions();
            count += badge.InfoCount;
        }
        return count;
    }

    private void ShowPath()
    {
        _presenter.Setup(true);
        _chests.Setup();
    }

    /// The team waits at the dungeon that comes next.
    private void ShowTeam()
    {
        if (Rozaru.GameModes.Get()?.GetActiveGameMode(Globals.CampaignGameModeSlotId) is not { } campaign) return;
        int next = campaign.SelectedPointer.CurrentDungeonIdx;
        bool isDungeon = campaign.GetSelectedNode() is { NodeType: Proto.GameData.GameMode.DungeonNode.Types.NodeType.Dungeon };
        _roomText.Object.ActiveSelf = isDungeon;
        _roomText.SetLocalizationReference(LocalizationEntries.MENU_ROOM, campaign.GetDungeonTitleNumber(next));
        if (_area.GetNodeAtIndex(next) is { } node) _map.ShowTeam(node.Position);
    }
}
