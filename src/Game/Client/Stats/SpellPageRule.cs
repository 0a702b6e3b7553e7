/*
 * Checks content by reporting each spell record whose asset shows no positive number, either
 * itself or through a spell that its powers cast.
 */
using Game.Battle;
using Proto.Config;

namespace Game.Client;

/// The page of each spell that players own has a number: what it does, and what training brings.
public sealed class SpellPageRule : ContentRule
{
    public override IEnumerable<string> FindFaults(Host host)
    {
        var index = host.Part<AssetStore>().Index;
        var spells = NewCharacterAssets.Import(index).AllSpellAssets;
        // A record without a matching asset yields no fault here, because the inner query is then
        // empty.
        return from record in CastRule.Parse<Spells>(index, "world/spells.json")?.Spells_ ?? []
               from spell in spells.Where(asset => asset.Def.Id == record.TypeId).Take(1)
               let cast = spell.Def.GetAllPowerDefs().Select(power => power?.SpellId)
               where !spells.Any(asset => (asset == spell || cast.Contains(asset.Def.Id)) && HasNumber(asset.Def))
               select $"{spell.SourceFile}: nothing on the spell's page has a number.";
    }

    private static bool HasNumber(SpellDef spell)
    {
        // Level 1 without bonuses is the barest page; nested lists count too, one level deep.
        var shown = StatsOutputTools.CreateStatsOutput(spell, 1, 1, 1, null, null);
        return shown.NestedData.Prepend(shown).Any(list => list.StatValues.Values.Any(stat => stat.Value is var value && value.HasValue() && value.Value > 0));
    }
}
