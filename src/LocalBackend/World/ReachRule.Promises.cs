/*
 * Checks daily quests against what dungeons cost, and spells against the records, pictures and
 * prizes that they need. Both methods are lazy and read _records, and the quests also _files, so
 * FindFaults fills these before it runs them.
 */
using Engine;
using Google.Protobuf;
using Proto;
using Proto.GameData.Quests;

namespace LocalBackend;

internal sealed partial class ReachRule
{
    /// A day's quest wants no more dungeons than energy lasts for.
    private IEnumerable<string> QuestsOfTheDay()
    {
        // Without a group there is nothing to check; an id that finds no quest gives null, which
        // the type test below skips.
        foreach (var quest in _records.Find<QuestGroup>(_records.QuestRules.DailyQuests)?.QuestIds.Select(_records.Find<QuestDefinition>) ?? [])
        {
            if (quest?.Type is not (QuestType.DungeonsAttempted or QuestType.DungeonsCompleted or QuestType.DungeonsEnded)) continue;
            // Without slots the quest counts in any mode, and those that cost something are
            // weighed; with slots just the named modes are, even free ones.
            var slots = quest.MetaData?.AnyGameModeSlotIds ?? [];
            // Matches cost nothing, and are no dungeons.
            var modes = _records.Modes.Where(mode => slots.Count == 0 ? mode.Mode.Cost?.Items.Count > 0 : slots.Contains(mode.Slot)).Select(mode => mode.Mode)
                .ToList();
            // One affordable mode is enough to clear the quest. With a price of 10, a target of 6
            // and a cap of 50, 60 is too much. The cast to long keeps the product from
            // overflowing, an unknown currency compares as false, and the count is tested because
            // TrueForAll holds for an empty list.
            if (modes.Count > 0 && modes.TrueForAll(mode => mode.Cost?.Items.Any(price =>
                (long)price.Amount * quest.Target > _records.RecordOf(price.CurrencyEnumId)?.InitialCap) == true))
                yield return $"{_files[quest.Header.Id]}: target {quest.Target} asks for more dungeons in a day than a full purse pays.";
        }
    }

    /// What players can own, they can win, see and cast.
    private IEnumerable<string> Spells(ContentIndex index, IEnumerable<IMessage> parts)
    {
        // The parts include nested messages, so a card counts wherever it stands, but a stack of
        // none doesn't.
        var won = parts.SelectMany(static part => part switch
        {
            SpellCardStack { Count: > 0 } cards => [cards.TypeId],
            Prize prize => prize.SpellIdUnlocks,
            _ => (IEnumerable<SpellTypeId>)[],
        }).ToHashSet();
        foreach (var spell in _records.World.Spells?.Spells_.Select(static record => record.TypeId) ?? [])
        {
            string at = $"content/world/spells.json: {spell}", picture = $"Cards/{spell.ToString().ToLowerInvariant()}";
            if (!_records.World.PlayerSpells.Any(record => record.Spell == spell))
                yield return $"{at} has no record in export/player_spells: nobody can cast it.";
            if (index.Find(picture, [".svg", ".png"]) is null) yield return $"{at} has no picture; expected content/{picture}.svg.";
            if (!won.Contains(spell)) yield return $"{at} is in no prize: nobody ever gets it.";
        }
    }
}
