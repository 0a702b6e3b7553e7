using Game.Backend;
using Game.Floor;
using Proto;
using Proto.GameData.BattleInteractions;
using Proto.Level.Battle;

namespace Game.Battle;

/// Turns a saved team into what it brings into the battle.
public static class LevelLoadoutHelpers
{
    private const int MostPlayerSpells = 3;

    public static Loadout? BuildLoadout(IList<SavedLoadout> savedLoadouts, GameplayConfig? config) =>
        FindTeam(savedLoadouts, config)?.ConvertSavedLoadoutToBattleLoadout();

    /// The records of the spells in the player's team, in its order. Spells without a record stay at home.
    public static IEnumerable<PlayerSpell> BuildPlayerSpells(Player? account, GameplayConfig? config)
    {
        if (account is null || FindTeam(account.SavedLoadouts, config) is not { } team || Rozaru.GameData.Get() is not { } data) return [];
        data.PlayerSpellAssets.GetAllRaw(out var records);
        return team.Spells.Distinct().Select(id => records.FirstOrDefault(record => record.Spell == id)).OfType<PlayerSpell>().Take(MostPlayerSpells);
    }

    private static SavedLoadout? FindTeam(IList<SavedLoadout> savedLoadouts, GameplayConfig? config)
    {
        if (config?.ParamsPlacementRpg is not { TeamSlot: not SavedLoadout.Types.SavedLoadoutSlot.Invalid } run) return null;
        int slot = (int)run.TeamSlot;
        if (slot > 0 && slot < savedLoadouts.Count) return savedLoadouts[slot];
        Log.Loadout?.Error($"There is no saved team {slot} to fight with: the player has {savedLoadouts.Count - 1}");
        return null;
    }
}
