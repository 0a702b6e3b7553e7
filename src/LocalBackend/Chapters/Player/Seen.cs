using Proto;
using Proto.Api.Game;
using Proto.GameData;
using Proto.Player;
using static LocalBackend.Refusal;
using static Proto.ClientStateSnapshot.SnapshotUpdate;
using StickyBits = Proto.Player.Inventory.Types.ClientStickyBitsType;

namespace LocalBackend;

/// What the player has seen, and needn't see again.
internal sealed class Seen : Chapter
{
    private const int HighestSeenId = 4095;

    private readonly Replies _replies;

    public Seen(Session session, Replies replies) : base(session)
    {
        _replies = replies;
        On(Operations.StickyBits, SetStickyBits);
        On(Operations.CompletedTutorial, CompleteTutorial);
        On(Operations.CompletedStory, request => MarkSeen<CompletedStoryResponse>(Inventory.StoriesSeenBitmask, request.StoryIds.Select(id => (int)id)));
        On(Operations.DismissDialogue, request => MarkSeen<DialogueDismissResponse>(Inventory.DialoguesSeenBitmask, [(int)request.DialogueId]));
        On(Operations.NewItemsConsume, Consume);
        On(Operations.DismissReminder, DismissReminder);
        On(Operations.RatedTheGame, Rate);
    }

    private StickyBitsResponse SetStickyBits(StickyBitsRequest request)
    {
        ulong before = Inventory.ClientStickyBits;
        foreach (var bit in request.ClientBitsToSet)
            if (bit != StickyBits.None && Enum.IsDefined(bit)) Inventory.ClientStickyBits |= 1ul << (int)bit;
        return new StickyBitsResponse { BitsSetBefore = before };
    }

    private CompletedTutorialResponse CompleteTutorial(CompletedTutorialRequest request)
    {
        Require((int)request.Tutorial is >= 0 and < 64, Error.InvalidData, $"There is no tutorial {(int)request.Tutorial}.");
        Inventory.TutorialsSeen |= 1ul << (int)request.Tutorial;
        return new();
    }

    /// Whoever comes back after the next dungeon, or with a hero who has been trained, needs no word about the one before, nor the end of its land.
    public void PassOverOldTalks()
    {
        MarkSeen<DialogueDismissResponse>(Inventory.DialoguesSeenBitmask,
            Records.World.Dialogues.Where(talk => talk.TriggerCondition?.State.Any(IsLongPast) == true).Select(talk => (int)talk.Id));
        MarkSeen<CompletedStoryResponse>(Inventory.StoriesSeenBitmask,
            from place in Records.MapPlaces
            where place.Node.CompleteStoryId != 0 && HasGoneOn(place.Slot, place.Area, place.Index)
            select (int)place.Node.CompleteStoryId);
    }

    private bool IsLongPast(Trigger.Types.State state)
    {
        if (state.HeroOwned is { } met) return Inventory.Heroes.Any(hero => hero.Id == met.Id && hero.Level > Math.Max(1, met.LevelRequirement));
        if (state.DungeonCompleted is not { } done) return false;
        ulong slot = Records.ValuesOf(GameDataEnums.Types.EnumType.GameModeSlot).FirstOrDefault(value => value.Name == done.GameModeSlotName)?.Id ?? 0;
        return HasGoneOn(slot, done.AreaIndex, done.DungeonIndex);
    }

    private bool HasGoneOn(ulong slot, int area, int dungeon) => Session.IsCompleted(slot, area, dungeon + 1) || Session.IsCompleted(slot, area + 1, 0);

    private static TReply MarkSeen<TReply>(IList<ulong> mask, IEnumerable<int> ids) where TReply : new()
    {
        foreach (int id in ids)
        {
            Require(id is >= 0 and <= HighestSeenId, Error.InvalidData, $"Ids end at {HighestSeenId}, not at {id}.");
            while (mask.Count <= id / 64) mask.Add(0);
            mask[id / 64] |= 1ul << (id % 64);
        }
        return new();
    }

    private ConsumeNewItemsResponse Consume(ConsumeNewItemsRequest request)
    {
        if (request.ItemsToConsume is not { } seen) return new();
        var marks = Inventory.NewItems;
        Remove(marks.Heroes, seen.Heroes);
        Remove(marks.Spells, seen.Spells);
        Remove(marks.PendingNotifications, seen.PendingNotifications);
        Remove(marks.NewSpecialEvents, seen.NewSpecialEvents);
        Remove(marks.Offers, seen.Offers);
        Remove(marks.Plans, seen.Plans);
        Remove(marks.HeroPowerUpgrades, seen.HeroPowerUpgrades);
        Remove(marks.GameModes, seen.GameModes);
        Remove(marks.HeroesAutoUnlocked, seen.HeroesAutoUnlocked);
        marks.Features &= ~seen.Features;
        return new() { SnapshotUpdate = _replies.Changes(InventoryFieldNumber) };

        static void Remove<T>(ICollection<T> from, IEnumerable<T> gone)
        {
            foreach (var item in gone) from.Remove(item);
        }
    }

    private ReminderDismissResponse DismissReminder(ReminderDismissRequest request)
    {
        if (Records.World.Reminders.FirstOrDefault(reminder => reminder.Id == request.ReminderId) is not { } reminder)
            throw new Refusal(Error.InvalidData, "There is no such reminder.");
        var tracking = Inventory.ReminderTracking;
        if (tracking.ReminderData.FirstOrDefault(data => data.Id == request.ReminderId) is not { } shown)
            tracking.ReminderData.Add(shown = new() { Id = request.ReminderId });
        shown.TimesShown++;
        bool isLast = reminder.TimesShownMax > 0 && shown.TimesShown >= reminder.TimesShownMax;
        shown.LastShown = isLast ? DateTimeOffset.MaxValue.ToUnixTimeSeconds() : Now;       // clients know no limit, only a rest since the last time
        tracking.GlobalCooldownEnds = Now + (Records.World.MetaGame?.ReminderRules?.GlobalCooldownHours ?? 0) * 3600L;
        return new();
    }

    private RatedTheGameResponse Rate(RatedTheGameRequest request)
    {
        var rating = Account.RateTheGame ??= new();
        rating.HasRated |= request.Rated;
        rating.NumTimesAsked++;
        rating.TotalLoginsAtLastAsk = Account.TotalNumLogins;
        return new() { RateTheGame = rating };
    }
}
