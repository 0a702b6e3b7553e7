/*
 * Looks for gifts that would show nothing, and for chests inside rewards where nobody opens them.
 * Shown reduces a copy of a prize to what has a card; HasNoCard and CardsIn both rest on it, so
 * they agree on what counts. Chests checks the contents of each chest for the same nesting, for
 * low levels left out, and for contents that might be empty.
 */
using System.Collections;
using Proto;
using Proto.GameData.DailySpin;
using Proto.GameData.GameMode;

namespace LocalBackend;

/// Whatever is given shows something, and can be opened where it is given.
internal sealed class PrizeRule : WorldRule
{
    /// <summary>
    /// A prize with nothing set has size 0 and isn't reported; only one that brings something, but
    /// nothing with a card, is.
    /// </summary>
    protected override IEnumerable<string> FindFaults(AuthoredWorld world) =>
    [
        .. from prize in world.All<Prize>()
           where prize.Part.CalculateSize() > 0 && HasNoCard(prize.Part)
           select $"{prize.Place} brings nothing that has a card: the gift would be an empty box.",
        .. from mode in world.All<GameMode>()
           where HoldsChest(mode.Part.StarRewards)
           select $"{mode.Place} starRewards hold a chest, which nobody opens.",
        .. from node in world.All<DungeonNode>() where HoldsChest(node.Part.StarRewards) select $"{node.Place}.starRewards hold a chest, which nobody opens.",
        .. from wedge in world.All<Wheel.Types.Wedge>()
           where wedge.Part.Reward?.ChestPrizes.Count > 0
           select $"{wedge.Place} holds a chest, which several spins at once would never open.",
        .. Chests(world),
    ];

    private static IEnumerable<string> Chests(AuthoredWorld world)
    {
        foreach (var chest in world.World.ChestData?.Chests ?? [])
        {
            // Min would throw on a chest without contents, so the count is tested first. Contents
            // from levels 5 and 8 give 5, and players below it get nothing.
            if (chest.Contents.Count > 0 && chest.Contents.Min(static contents => contents.AvailableAtPlayerLevel) is > 1 and var first)
                yield return $"content/world/chests.json: {chest.Id} has nothing for players below level {first}.";
            foreach (var (i, contents) in chest.Contents.Index())
            {
                string at = $"content/world/chests.json: {chest.Id}.Contents[{i}]";
                if (contents.FixedReward?.ChestPrizes.Count > 0) yield return $"{at} holds a chest in its fixed reward.";
                // One sure thing is enough: a fixed reward that isn't empty, a currency group with
                // a minimum above 0, or an elemental stack with one. A minimum of 0 may bring
                // nothing.
                bool isSure = contents.FixedReward?.CalculateSize() > 0 || contents.GameCurrency.Any(static group => group.CountMin > 0)
                    || contents.ElementalReward?.Stacks.Any(static stack => stack.MinTokens > 0) == true;
                if (!isSure) yield return $"{at} can be empty; give it a currency for sure.";
            }
        }
    }

    private static bool HoldsChest(IEnumerable<Prize> prizes) => prizes.Any(static prize => prize.ChestPrizes.Count > 0);

    internal static bool HasNoCard(Prize prize) => Shown(prize).CalculateSize() == 0;

    internal static int CardsIn(Prize prize)
    {
        var shown = Shown(prize);
        // Counts entries, not amounts: two stacks of 50 hero cards are 2. Fields that aren't
        // repeated add nothing.
        return Prize.Descriptor.Fields.InDeclarationOrder().Where(static field => field.IsRepeated).Sum(field => ((IList)field.Accessor.GetValue(shown)).Count);
    }

    /// <summary>
    /// A new part of Prize counts as having a card until it is cleared here.
    /// </summary>
    private static Prize Shown(Prize prize)
    {
        // Clone copies deeply, so clearing the lists leaves the world's own prize as it was.
        var shown = prize.Clone();
        shown.HeroUnlocks.Clear();
        shown.SpellIdUnlocks.Clear();
        shown.GameCurrencyCaps.Clear();
        shown.GameCurrencyModifiers.Clear();
        shown.ArenaKeyPool = 0;
        return shown;
    }
}
