using Proto.GameData.Features;

namespace Game.Meta;

/// The battle page: the way through the dungeon, and the daily features around it.
public sealed partial class BattlePanel : MainMenuPanelBase
{
    public sealed class BattlePanelBookmark : MainMenuSubPanelBookmark;

    /// A button that is there once its feature is open, and moves while that is new.
    private sealed record FeatureButton(FeatureId Feature, ScalingButton Button, TweenTarget UnlockTween);

    private readonly NewFeatureMarks _newFeatures = new([FeatureId.DailyBonus, FeatureId.QuestsMain, FeatureId.GameModeDailyDamage, FeatureId.GameModeBattlefieldChallenge, FeatureId.DailySpin]);
    private readonly List<FeatureButton> _featureButtons = [];
    private readonly List<TolvenarkBadge> _badgesForMainMenuPageButton = [];

    public override MenuPanel TutorialPanelId => MenuPanel.Battle;

    protected override void OnCreated()
    {
        base.OnCreated();
        BuildLook();
    }

    public override void OnInit(int rootIndex, MainMenuScene menuScene, MainMenuSubPanelBookmark? bookmark)
    {
        base.OnInit(rootIndex, menuScene, bookmark);
        _newFeatures.Begin();
        ShowPath();
        SetFeatureButtonsVisibility();
        _newFeatures.ConsumeAtServer();
    }

    protected override void Update()
    {
        if (!_newFeatures.Update()) return;
        ShowPath();
        SetFeatureButtonsVisibility();
        _newFeatures.ConsumeAtServer();
    }

    public override MainMenuSubPanelBookmark StoreBookmark() => new BattlePanelBookmark();
    public override int GetBadgeInfoCount() => _badgesForMainMenuPageButton.Sum(badge => badge.InfoCount);

    private void ShowPath()
    {
        if (Rozaru.Player.Get() is not { } player) return;
        var progress = player.GameProgress?.SlotProgress.FirstOrDefault()?.Progress;
        int room = (progress?.LatestPointer?.CurrentDungeonIdx ?? 0) + 1;
        _map.Show(DungeonMap.TeamOf(player), room, [.. progress?.Dungeons.Select(dungeon => dungeon.BestStarResult) ?? []]);
        _roomText.SetLocalizationReference(MenuTexts.Room, room);
    }

    private void SetFeatureButtonsVisibility()
    {
        foreach (var (feature, button, _) in _featureButtons) button.Transform.Parent!.Object.ActiveSelf = Rozaru.Features.Get()?.IsFeatureUnlockedAndEnabled(feature) ?? false;
        SetupFeatureButtonsUnlockTweens();
    }

    private void SetupFeatureButtonsUnlockTweens()
    {
        foreach (var (feature, _, tween) in _featureButtons)
            if (_newFeatures.IsNew(feature)) tween.Play();
            else
            {
                tween.Rewind();
                tween.Reset();
            }
    }

    private void OnFeatureTapped(FeatureId feature, Action open)
    {
        if (_newFeatures.ConsumeCached(feature)) SetupFeatureButtonsUnlockTweens();
        open();
    }

    private static void OnPlay() => MessageBoxSmallModal.Open()
        .SetLocalizedTitle(MenuTexts.GateTitle)
        .SetLocalizedMessage(MenuTexts.GateMessage);
}
