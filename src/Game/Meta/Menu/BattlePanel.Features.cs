using Game.Floor;
using Game.Ui;
using Proto.GameData.Features;

namespace Game.Meta;

/// A feature's button is there once the feature is open, and hops while that is new.
public sealed partial class BattlePanel
{
    private static bool IsOpen(FeatureId feature) => Rozaru.Features.Get()?.IsFeatureUnlockedAndEnabled(feature) ?? false;

    public void SetFeatureButtonsVisibility()
    {
        ShowButton(_dailyLoginBonusButton, FeatureId.DailyBonus);
        SetDailyBonusLoginAd();
        ShowButton(_questsButton, FeatureId.QuestsMain);
        ShowButton(_dailyDamageButton, FeatureId.GameModeDailyDamage);
        ShowButton(_battleFieldChallengeButton, FeatureId.GameModeBattlefieldChallenge);
        ShowButton(_luckySpinButton, FeatureId.DailySpin);
        _gifts.Rename(_luckySpinButton, DailySpinModal.Title);
        ShowButton(_eventsButton, FeatureId.Events);
        foreach (var list in new[] { _gifts, _events, _more })
        {
            list.Refresh();
            list.Badge.ForceCheckConditions();
        }
        SetupFeatureButtonsUnlockTweens();
    }

    /// With its caption.
    private static void ShowButton(ButtonBase button, FeatureId feature) => button.Transform.Parent!.Object.ActiveSelf = IsOpen(feature);

    public void SetupFeatureButtonsUnlockTweens()
    {
        UnlockTween.Setup(_dailyLoginBonusButtonUnlockTween, _newFeatures.IsNew(FeatureId.DailyBonus));
        UnlockTween.Setup(_questsButtonUnlockTween, _newFeatures.IsNew(FeatureId.QuestsMain));
        UnlockTween.Setup(_dailyDamageButtonUnlockTween, _newFeatures.IsNew(FeatureId.GameModeDailyDamage));
        UnlockTween.Setup(_battleFieldChallengeButtonUnlockTween, _newFeatures.IsNew(FeatureId.GameModeBattlefieldChallenge));
        UnlockTween.Setup(_luckySpinButtonUnlockTween, _newFeatures.IsNew(FeatureId.DailySpin));
        UnlockTween.Setup(_eventsButtonUnlockTween, _newFeatures.IsNew(FeatureId.Events));
        _gifts.Announce(_newFeatures.IsNew(FeatureId.DailyBonus) || _newFeatures.IsNew(FeatureId.DailySpin));
        _events.Announce(_newFeatures.IsNew(FeatureId.Events) || _newFeatures.IsNew(FeatureId.GameModeDailyDamage));
    }

    public void ConsumeNewItemsFeatures() => _newFeatures.ConsumeAtServer();

    /// Tells of the next bonus once today's is taken.
    public void SetDailyBonusLoginAd()
    {
        if (_dailyLoginBonusAd is not { } box) return;
        box.Object.ActiveSelf = false;
        if (!IsOpen(FeatureId.DailyBonus) || Rozaru.Player.Get() is not { MetaGame: { } rules } player || rules.IsDailyLoginBonusAvailable()) return;
        int next = player.Inventory.Rewards?.DailyBonusCollectIndex ?? 0;
        if (player.MetaGameSetup.DailyLoginBonus?.Bonus.ElementAtOrDefault(next)?.Ad is not { Show: true } ad) return;
        box.Object.ActiveSelf = true;
        box.Setup(ad);
    }

    public int GetSeasonPassNotificationInfoCount() => _seasonPassNextVisual?.GetSeasonPassCollectCount() ?? 0;
    public int GetDailyLoginBonusNotificationInfoCount() => Rozaru.Player.Get()?.MetaGame?.IsDailyLoginBonusAvailable() == true ? 1 : 0;

    private static int GetQuestsNotificationInfoCount() =>
        Rozaru.GameData.Get()?.QuestConfig?.Wrapper?.Data is { } quests && Rozaru.Player.Get()?.MetaGame is { } rules
            ? rules.GetQuestPendingCollectCount([quests.DailyQuests, quests.WeeklyQuests, quests.CampaignQuests]) : 0;

    private void OnFeatureTapped(FeatureId feature, Action open)
    {
        if (_newFeatures.ConsumeCached(feature)) SetupFeatureButtonsUnlockTweens();
        open();
    }

    private static void OpenDailyBonus()
    {
        var opened = DailyLoginBonusModal.Open();
        opened?.Setup();
        ExpectScreen(opened);
    }

    private static void OpenQuests()
    {
        var opened = InspectQuestsModal.Open();
        opened?.SetupMainMenuQuests();
        ExpectScreen(opened);
    }

    /// The game mode that a slot has today.
    private static Game.Meta.ActiveGameModeWrapper? FindMode(string slotName) =>
        Rozaru.GameModes.Get()?.GetActiveGameMode((GameModeSlotEnum)FindSlot(slotName));

    private static EnumId FindSlot(string name) =>
        Rozaru.GameData.Get()?.Enums.GetEnumValueId(Proto.GameData.GameDataEnums.Types.EnumType.GameModeSlot, name, out var slot) == true
            ? slot : EnumId.Invalid;

    private static int CountDailyDamage() =>
        Rozaru.GameModes.Get()?.GetNewestVersionOf(FindSlot("DailyDamage")) is { } mode
            ? GameModeSlotButton.CountRewards(mode.TotalizerProgress, mode.TotalizerId) : 0;

    private static void OpenMode(Game.Meta.ActiveGameModeWrapper? mode)
    {
        if (mode is not null)
            Rozaru.BattleFlow.Get()?.HandleStartRequest(BattleFlowService.BattleStartRequest.CreateFromGameMode(mode));
        else TolvenarkFloatingTextManager.ShowComingSoonToast();
    }

    private static void ExpectScreen(Modal? opened)
    {
        if (opened is null) TolvenarkFloatingTextManager.ShowComingSoonToast();
    }
}
