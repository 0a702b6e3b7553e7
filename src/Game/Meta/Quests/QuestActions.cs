using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Google.Protobuf;
using Proto.GameData.Quests;
using ShowMe = Proto.GameData.Quests.QuestConfig.Types.QuestTypeShowMeAction;

namespace Game.Meta;

/// What quests say, and where they lead.
public static class QuestActions
{
    public static T? RecordOf<T>(ulong id) where T : class, IMessage =>
        Rozaru.GameData.Get() is { } data && data.GetAssetRaw<T>(id, out var found) ? found : null;

    public static QuestDefinition? DefinitionOf(ulong questId) => RecordOf<QuestDefinition>(questId);
    public static QuestGroup? GroupOf(ulong groupId) => RecordOf<QuestGroup>(groupId);
    public static ShowMe? ShowMeOf(QuestDefinition quest) => Rozaru.GameData.Get()?.QuestConfig?.Wrapper?.GetShowMeAction(quest.Type);

    public static int PointsOf(ulong groupId, ulong questId) =>
        GroupOf(groupId) is { } group && group.QuestIds.IndexOf(questId) is >= 0 and var at && at < group.TotalizerPoints.Count ? group.TotalizerPoints[at] : 0;

    /// What fills the places of a goal's text, in this order.
    public static List<object?> ArgumentsOf(QuestDefinition quest)
    {
        var arguments = new List<object?> { quest.Target };
        if (quest.MetaData is not { } details) return arguments;
        if (details.CurrencyEnumId != 0 && Rozaru.Currency.Get()?.GetGameCurrencyDef((CurrencyEnum)details.CurrencyEnumId) is { } currency)
            arguments.Add(LocalizedKey.FromTextRef(currency.DisplayedNameV2)?.GetLocalizedString());
        if (details.CharacterId != 0) arguments.Add(details.CharacterId.GetHeroCharacterAsset()?.LocalizedName.GetLocalizedString());
        if (details.CharacterTrait != 0)
            arguments.Add(LocalizationGlobals.GetLocalizedKeyForQuestCount(details.CharacterTrait, quest.Target).GetLocalizedString());
        if (details.QuestGroupId != 0) arguments.Add(LocalizedKey.FromTextRef(GroupOf(details.QuestGroupId)?.TabTextRef)?.GetLocalizedString());
        if (details.FeatureId != 0)
        {
            arguments.Clear();
            arguments.Add(Rozaru.Features.Get()?.GetFeatureNameLocalizedKey(details.FeatureId)?.GetLocalizedString());
        }
        if (details.HeroLevel != 0) arguments.Add(details.HeroLevel);
        if (details.HomeBaseObjectId != 0 && HomeBaseServerRepository.GetHomeBaseObjectConfig(details.HomeBaseObjectId) is { } building)
            arguments.Add(LocalizedKey.FromTextRef(building.Name)?.GetLocalizedString());
        return arguments;
    }

    /// Leads to where an active quest goes on.
    public static void ShowMeAction(ulong questId)
    {
        if (DefinitionOf(questId) is not { } quest || ShowMeOf(quest) is not { } action) return;
        switch (action.ActionCase)
        {
            case ShowMe.ActionOneofCase.PopUpExplanation:
                GenericPromptModal.OpenSmallMessageBox(action.PopUpExplanation.TitleTextRef, action.PopUpExplanation.BodyTextRef);
                break;
            case ShowMe.ActionOneofCase.ModalToOpen:
                if (ShouldDoModalRedirect(quest) && Rozaru.Modals.Get()?.TryOpenModal<Modal>(action.ModalToOpen.ModalAddress, false, out var opened) == true)
                    opened.SetupUsingQuestMetaData(quest.MetaData ?? new());      // some only need to hear that a quest leads here
                break;
            case ShowMe.ActionOneofCase.PanelToShow:
                ShowPanel(quest, action.PanelToShow);
                break;
            case ShowMe.ActionOneofCase.StartBattle:
                if (quest.EmbeddedDungeons is not { } dungeons
                    || Rozaru.GameModes.Get()?.GetActiveGameMode((GameModeSlotEnum)dungeons.GameModeSlotEnumId) is not { } mode)
                    return;
                var request = BattleFlowService.BattleStartRequest.CreateForQuestId(mode, questId);
                Rozaru.Modals.Get()?.CloseAllModal(true, true);
                Rozaru.BattleFlow.Get()?.HandleStartRequest(request);
                break;
        }
    }

    private static void ShowPanel(QuestDefinition quest, ShowMe.Types.PanelRedirect way)
    {
        if (MainMenuScene.Instance is not { } menu)
        {
            if (way.Fallback is { } words) GenericPromptModal.OpenSmallMessageBox(words.TitleTextRef, words.BodyTextRef);
            return;
        }
        if (!menu.CanGoToPanelWithToastText(way.PanelId)) return;
        Rozaru.Modals.Get()?.CloseAllModal(true, true);
        menu.GoToPanel(way.PanelId);
        menu.GetCurrentPanel()?.SetupUsingQuestMetaData(quest);
    }

    /// A hero's page needs the hero.
    public static bool ShouldDoModalRedirect(QuestDefinition quest) =>
        quest.Type != QuestType.SpecificHeroReachedLevel || quest.MetaData is not { CharacterId: not 0 and var hero }
            || Rozaru.Player.Get()?.Inventory.FindHero(hero) is not null;
}
