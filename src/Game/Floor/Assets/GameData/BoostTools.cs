/*
 * Answers questions about boosts from their records: which ones an instance stands for, how likely
 * a draw is and where a boost sits in its chain. BoostIds reduces single boosts and pairs to two
 * ids, which both forms of GetBoostsForBoostInstance look up. OnCacheAssetTools must run before
 * GetChainForBoost, which reads the map it fills and finds no chain until then.
 */
using System.Diagnostics.CodeAnalysis;
using Proto;
using Proto.GameData.Boosts;

namespace Game.Floor;

/// What the records say about boosts: their kinds, chains and chances.
public sealed partial class BoostTools(BoostAssetSet boosts, BoostDrawProbabilitiesAssetSet drawProbabilities, BoostSelectionAssetSet selections,
    GenericAssetSet<BoostChain> chains)
    : AssetTools(boosts, drawProbabilities, selections, chains)
{
    /// <summary>
    /// Keyed by the object, because protobuf messages otherwise compare by content. A copy of a
    /// boost is therefore not found.
    /// </summary>
    private readonly Dictionary<Boost, (BoostChain Chain, int Index)> _boostChainForBoost = new(ReferenceEqualityComparer.Instance);

    public override void OnCacheAssetTools()
    {
        _boostChainForBoost.Clear();
        chains.GetAllRaw(out var all);
        // An id without a record is skipped but keeps its number: if the second of three is
        // missing, the third still has index 2. A boost listed more than once keeps the place read
        // last.
        foreach (var chain in all)
            for (int i = 0; i < chain.BoostIds.Count; i++)
                if (boosts.GetRaw(chain.BoostIds[i], out var boost)) _boostChainForBoost[boost] = (chain, i);
    }

    public IEnumerable<Boost> GetBoostsForBoostInstance(BoostInstance boostInstance)
    {
        // Runs when the sequence is walked, and again with each new walk.
        var (first, second) = BoostIds(boostInstance);
        if (boosts.GetRaw(first, out var boost)) yield return boost;
        if (boosts.GetRaw(second, out boost)) yield return boost;
    }

    /// Without making a sequence: for draws, which ask about every boost there is.
    public void GetBoostsForBoostInstance(BoostInstance boostInstance, List<Boost> found)
    {
        // Emptied first, so that one list can serve draw after draw; it ends with two boosts at
        // most.
        found.Clear();
        var (first, second) = BoostIds(boostInstance);
        if (boosts.GetRaw(first, out var boost)) found.Add(boost);
        if (boosts.GetRaw(second, out boost)) found.Add(boost);
    }

    /// <summary>
    /// A single boost fills the second place with the invalid id, and an instance with nothing set
    /// has defaults in both. Callers leave out whatever GetRaw doesn't find.
    /// </summary>
    private static (RawAssetId, RawAssetId) BoostIds(BoostInstance instance) => instance.BoostCase switch
    {
        BoostInstance.BoostOneofCase.PositiveNegativeBoostPair =>
            (instance.PositiveNegativeBoostPair.PositiveBoostId, instance.PositiveNegativeBoostPair.NegativeBoostId),
        BoostInstance.BoostOneofCase.BoostId => (instance.BoostId, VantorTools.InvalidRawAssetId),
        _ => default,
    };

    public BoostInstance.Types.Type GetBoostInstanceType(BoostInstance boostInstance) => boostInstance.BoostCase switch
    {
        BoostInstance.BoostOneofCase.PositiveNegativeBoostPair => BoostInstance.Types.Type.PositiveNegativeBoostPair,
        BoostInstance.BoostOneofCase.BoostId => BoostInstance.Types.Type.SingleBoost,
        _ => BoostInstance.Types.Type.Invalid,
    };

    /// The chance of one boost: that of its class, shared by all of the class that can be drawn.
    public float GetBoostDrawProbability(BoostDrawProbabilities? probabilities, Rarity rarity, bool increasesSpecialAbilityLevel,
        int numCommonDrawable, int numRareDrawable, int numEpicDrawable, int numIncreaseSpecialAbilityDrawable)
    {
        if (probabilities is null) return 0;
        // Asked before rarity, which doesn't count for such a boost.
        if (increasesSpecialAbilityLevel) return probabilities.SpecialAbilityUpgradeProbability / numIncreaseSpecialAbilityDrawable;
        // With a class probability of 0.6 and 4 drawable boosts, each has 0.15. The counts must
        // include the boost asked about, so the one used is at least 1.
        return rarity switch
        {
            Rarity.Common => probabilities.CommonProbability / numCommonDrawable,
            Rarity.Rare => probabilities.RareProbability / numRareDrawable,
            Rarity.Epic => probabilities.EpicProbability / numEpicDrawable,
            _ => 0,
        };
    }

    public bool GetChainForBoost(Boost boost, [NotNullWhen(true)] out BoostChain? chain, out int idxInChain)
    {
        // A miss leaves `place` at its default, whose index 0 would look like the head of a chain;
        // hence the -1.
        bool found = _boostChainForBoost.TryGetValue(boost, out var place);
        (chain, idxInChain) = found ? place : (null, -1);
        return found;
    }
}
