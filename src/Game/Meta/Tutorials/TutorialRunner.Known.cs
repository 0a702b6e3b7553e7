using Game.Backend;
using Game.Floor;
using Proto;
using Proto.GameData.Features;
using Proto.GameData.Quests;
using Proto.Player;
using Proto.Tutorial;
using static Proto.ClientStateSnapshot.CampaignChestPresentation.Types;

namespace Game.Meta;

/// Who has found something out alone needs nobody who shows it. That counts there and then: tomorrow there are new quests, boxes and teams.
public sealed partial class TutorialRunner
{
    private const TutorialId ChestOnTheWay = (TutorialId)23, Quests = (TutorialId)24, Shop = (TutorialId)25, Home = (TutorialId)26;

    private void RememberWhatIsKnown(Inventory inventory)
    {
        foreach (var tutorial in _tutorials!)
            if (!inventory.HasSeenTutorial(tutorial.Id) && IsKnown(tutorial.Id, inventory)) SetTutorialAsCompleted(tutorial.Id);
    }

    private static bool IsKnown(TutorialId lesson, Inventory inventory) => lesson switch
    {
        ChestOnTheWay => Rozaru.GameModes.Get()?.GetActiveGameMode(Globals.CampaignGameModeSlotId)?.CampaignChests?.Chests.Any(static chest =>
            chest.Status == CampaignChestStatus.Collected) == true,
        Quests => inventory.QuestGroupProgress.Any(static group => group.Quests.Any(static quest => quest.State == QuestProgressState.Collected)),
        Shop => IsAt(MenuPanel.Shop, FeatureId.Shop),
        Home => IsAt(MenuPanel.HomeBase, FeatureId.HomeBase),
        TutorialId.ClanIntro => IsAt(MenuPanel.Clan, FeatureId.Clan) || Rozaru.Player.Get()?.IsClanMember == true,
        TutorialId.LevelFirstHero => inventory.Heroes.Any(static hero => hero.Level > 1),
        TutorialId.ActivateHeroSkill => inventory.Heroes.Any(static hero => hero.PassivesOwned.Any(static skill => skill.Level > 0)),
        TutorialId.InspectHeroUnassignHero => HasChangedTeam(inventory),
        TutorialId.DailyBonus => inventory.Rewards?.ScratchBonusLastCollectTime > 0,
        TutorialId.KeyChest => inventory.Rewards?.DailyModeChestsClaimed > 0,
        _ => false,
    };

    /// Some pages can be looked at before they open.
    private static bool IsAt(MenuPanel page, FeatureId feature) =>
        MainMenuScene.Instance?.GetCurrentPanel()?.GetTutorialPanelId() == page && Rozaru.Features.Get()?.IsFeatureUnlockedAndEnabled(feature) == true;

    /// The first heroes made up the first team.
    private static bool HasChangedTeam(Inventory inventory) =>
        Rozaru.Player.Get()!.SavedLoadouts.ElementAtOrDefault((int)(inventory.Teams?.ActiveSlot ?? default)) is { } team
            && team.Heroes.Any(member => inventory.Heroes.Skip(TeamSelectorUi.TeamHeroCount()).Any(later => later.Id == member.HeroId));
}
