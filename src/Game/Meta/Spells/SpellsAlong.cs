using Game.Backend;
using Game.Battle;
using Game.Client;
using Proto;
using Proto.Api.Game;

namespace Game.Meta;

/// The spells that come along with the team that fights. Who joins them takes somebody's place.
internal static class SpellsAlong
{
    public const int Most = 3;

    /// In their places.
    public static IReadOnlyList<SpellTypeId> Of(Player player) => [.. player.ActiveTeam?.Spells.Where(IsMade).Take(Most) ?? []];

    public static IReadOnlyList<SpellTypeId> AtHome(Player player)
    {
        var along = Of(player);
        return [.. player.Inventory.Spells.Select(spell => spell.TypeId).Where(spell => IsMade(spell) && !along.Contains(spell))
            .OrderByDescending(spell => PowerOf(player, spell))];
    }

    /// The weakest of those who come along.
    public static SpellTypeId WeakestOf(Player player) => Of(player).MinBy(spell => PowerOf(player, spell));

    private static bool IsMade(SpellTypeId spell) => NewCharacterAssets.Instance?.GetSpellAsset(spell) is not null;

    private static float PowerOf(Player player, SpellTypeId spell) =>
        NewCharacterAssets.Instance?.GetSpellAsset(spell) is { } asset
            ? MetaGameTools.CalcSpellPower(asset.Def, player.Inventory.FindSpell(spell)?.Level ?? 1, 0) : 0;

    /// `goes`: none where a place is free.
    public static void Swap(Player player, SpellTypeId comes, SpellTypeId? goes, Action done, Action failed)
    {
        if (player.ActiveTeam is not { } stored)
        {
            failed();
            return;
        }
        var team = stored.Clone();
        int place = goes is { } one ? team.Spells.IndexOf(one) : -1;
        if (place < 0) team.Spells.Add(comes);
        else team.Spells[place] = comes;
        var request = new StoreSavedLoadoutRequest { Loadout = team, Slot = player.Inventory.Teams?.ActiveSlot ?? SavedLoadout.Types.SavedLoadoutSlot.One };
        Ask.Backend(player.APIClient.Queue(Operations.StoreSavedLoadout, request), _ =>
        {
            player.InvokeInventoryChanged();
            done();
        }, failed: failed);
    }
}
