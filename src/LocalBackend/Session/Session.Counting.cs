using Proto;
using Proto.GameData.Quests;
using Proto.Player;
using Transfer = Proto.GameData.Quests.QuestDefinition.Types.ProgressTransferType;

namespace LocalBackend;

/// What the player does is seen by quests, and by whoever waits for it.
internal sealed partial class Session
{
    /// Quests that run, and those whose surplus the next one will inherit.
    public void Count(Deed deed)
    {
        foreach (var group in Inventory.QuestGroupProgress)
            foreach (var quest in group.Quests)
                if (quest.State is QuestProgressState.Active or QuestProgressState.PendingCollect && Records.Find<QuestDefinition>(quest.Id) is { } definition
                    && (quest.State == QuestProgressState.Active || definition is { ChainedId: not 0, ChainedQuestTransferType: not Transfer.None })
                    && QuestKind.All.GetValueOrDefault(definition.Type)?.WorthOf?.Invoke(this, definition, deed) is > 0 and var worth)
                    quest.Progress = Sum(quest.Progress, worth);
    }

    /// The check names triggers that wait for others.
    public static readonly PlayerInteraction[] CountedInteractions =
        [PlayerInteraction.ExpeditionStart, PlayerInteraction.CampaignNormalStart, PlayerInteraction.ArenaStart, PlayerInteraction.ActiveEventAnyModeStart];

    public void Interact(PlayerInteraction kind)
    {
        if (Inventory.Interactions.FirstOrDefault(known => known.Id == kind) is not { } tracking) Inventory.Interactions.Add(tracking = new() { Id = kind });
        tracking.Count++;
        tracking.LastInteraction = Now;
    }
}
