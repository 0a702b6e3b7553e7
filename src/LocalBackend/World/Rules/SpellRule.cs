/*
 * Compares the cards asked for each spell level with the numbers in `Upgrades`, and looks for
 * spells without a player record, a picture or a prize that gives them. The latter waits until all
 * files can be read, since any of them might hold the prize.
 */
using Economy;
using Proto;

namespace LocalBackend;

/// Spells that players can own they can win, see, cast and improve.
internal sealed class SpellRule : WorldRule
{
    protected override IEnumerable<string> FindFaults(AuthoredWorld world)
    {
        var rules = world.World.MetaGame?.Shared;
        // The step from `level` to the next is checked, so a cap of 3 means levels 1 and 2.
        // Without rules or a cap the comparison with null is false and the loop doesn't run.
        for (int level = 1; level < rules?.LevelCaps?.MaxSpellLevel; level++)
#pragma warning disable CS0612      // these rules have no newer place
            if (Upgrades.ByLevel(rules.PlayerLevel?.LevelUpCardsRequirements, level) is { } cards && cards != Upgrades.SpellCards(level))
#pragma warning restore CS0612
                yield return $"content/world/metagamerules.json: level_up_cards_requirements asks for {cards} cards for level {level + 1}; expected {Upgrades.SpellCards(level)}, as screens show it.";
    }

    protected override IEnumerable<string> FindLost(AuthoredWorld world)
    {
        // A stack of zero cards gives nothing, so it doesn't count as winning the spell; an unlock
        // in a prize does.
        var won = world.All<SpellCardStack>().Where(static cards => cards.Part.Count > 0).Select(static cards => cards.Part.TypeId)
            .Concat(world.All<Prize>().SelectMany(static prize => prize.Part.SpellIdUnlocks)).ToHashSet();
        foreach (var spell in world.World.Spells?.Spells_.Select(static record => record.TypeId) ?? [])
        {
            string at = $"content/world/spells.json: {spell}", picture = $"Cards/{spell.ToString().ToLowerInvariant()}";
            if (!world.World.PlayerSpells.Any(record => record.Spell == spell)) yield return $"{at} has no record in export/player_spells: nobody can cast it.";
            if (world.Index.Find(picture, [".svg", ".png"]) is null) yield return $"{at} has no picture; expected content/{picture}.svg.";
            if (!won.Contains(spell)) yield return $"{at} is in no prize: nobody ever gets it.";
        }
    }
}
