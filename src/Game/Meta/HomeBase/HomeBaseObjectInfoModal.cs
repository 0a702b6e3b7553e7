using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.GameData.HomeBase;

namespace Game.Meta;

/// What is in the way: it is cleared for a price, or in battle. Everything without a dialog of its own only shows itself.
[Dialog("HomeBase/DefaultBuildingDetailModal", TapOutsideToClose = true)]
public sealed class HomeBaseObjectInfoModal : BuildingDetailModal
{
    private LocalizedTextLabel _nameText = null!, _leaves = null!, _durationText = null!;
    private ProductContentArea _rewards = null!;
    private CurrencyPaymentButton _obstacleCleanButton = null!;
    private UIGenericButton _obstacleBattleButton = null!;
    private StartAnyGameModeButton _obstacleButton = null!;

    public static HomeBaseObjectInfoModal Open() => UIModalService.Open<HomeBaseObjectInfoModal>();

    private protected override void BuildBody()
    {
        _heading.Transform.Parent!.Object.ActiveSelf = false;      // it has no levels
        _nameText = GameKit.Print(Room("Text", 96), 34);
        _durationText = GameKit.Print(Room("Time", 46), 34);
        _leaves = GameKit.Print(Room("Leaves", 36), 26, LocalizationEntries.MENU_HOME_LEAVES, isSecond: true);
        var rewards = Room("Rewards", 186).AddRect("Cards").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(440, 140));
        rewards.LocalScale = new Vector3(1.3f, 1.3f, 1);
        _rewards = ProductContentArea.Create(rewards, 18);
        var foot = Room("Clear", 130);
        _obstacleCleanButton = CurrencyPaymentButton.Create(foot, "go", 44);
        _obstacleCleanButton.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(540, 130));
        _obstacleBattleButton = GameKit.Button<UIGenericButton>(foot, "go", LocalizationEntries.MENU_HOME_FIGHT, textSize: 48);
        _obstacleBattleButton.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(540, 130));
        Adorn(_obstacleBattleButton, "page-battle", 76);
        _obstacleButton = _obstacleBattleButton.Object.Add<StartAnyGameModeButton>();
        _obstacleBattleButton.OnClick.AddListener(Close);
    }

    public override void Setup(HomeBaseServerRepository repository, HomeBaseBuilding homeBaseObject)
    {
        base.Setup(repository, homeBaseObject);
        bool isObstacle = homeBaseObject.Config?.Type == HomeBaseObjectType.Obstacle, isFought = repository.HasBattleUpgradeRequirement(homeBaseObject);
        var work = _currentUpgrade?.CostAndTime;
        _obstacleBattleButton.Object.ActiveSelf = isObstacle && isFought;
        _obstacleCleanButton.Object.ActiveSelf = isObstacle && !isFought && work is not null;
        var reward = isFought ? _currentUpgrade!.UpgradeByBattle.UpgradeReward : work?.OutputResources;
        _durationText.Transform.Parent!.Object.ActiveSelf = isObstacle && !isFought && work is not null;
        _leaves.Object.ActiveSelf = _rewards.Fill(reward, HomeBaseCards.Plain) > 0;
        if (isFought)
        {
            _nameText.SetLocalizationReference(LocalizedKey.FromTextRef(_currentUpgrade!.UpgradeDescription));
            if (Rozaru.GameModes.Get()?.GetActiveGameMode((GameModeSlotEnum)_currentUpgrade.UpgradeByBattle.DungeonsToClear.GameModeSlotEnumId) is { } mode)
                _obstacleButton.ExternalSetup(BattleFlowService.BattleStartRequest.CreateForHomeBase(mode, repository.City!.Uid, homeBaseObject.Uid));
            else _obstacleBattleButton.Interactable = false;
            return;
        }
        if (!isObstacle || work is null) return;
        _nameText.SetLocalizationReference(LocalizedKey.FromTextRef(_currentUpgrade!.UpgradeDescription));
        _durationText.SetNonLocalizedText($"<sprite=clock> {TimeText(work.Duration)}");
        _obstacleCleanButton.ButtonText.SetLocalizationReference(LocalizationEntries.MENU_HOME_CLEAR);
        _obstacleCleanButton.Setup(work.Cost + work.InputResources, false);
        _obstacleCleanButton.OnPurchase = _ => repository.CleanCityElement(homeBaseObject, Close);
    }

    protected override void UpdateLevelText() { }
    protected override void UpdateLevelUpModalButton() => _levelUpButton.Transform.Parent!.Object.ActiveSelf = false;
}
