/*
 * Sends a boost to a single BoostUi face, or to two faces where it comes as a positive and
 * negative pair, so that after Setup one of the two layouts shows.
 */
using Game.Battle;
using Proto;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Client;

/// The picture of a boost. One that has its price shows both.
public sealed class BoostInstanceUi : Component
{
    [Authored] private BoostUi _primaryBoost = null!, _positiveBoost = null!, _negativeBoost = null!;
    [Authored] private UiRect _positiveNegativeRoot = null!;

    public void Setup(BoostInstance boost, IEnumerable<CharacterHypothesis> potentialTargets, TeamId activatedByTeam, LevelGo level)
    {
        var pair = boost.PositiveNegativeBoostPair;
        _positiveNegativeRoot.Object.ActiveSelf = pair is not null;
        // A pair gives the primary face id 0, so the picture of an earlier single boost does not
        // linger beside the halves.
        _primaryBoost.Setup(pair is null ? boost.BoostId : 0, potentialTargets, activatedByTeam, level);      // hides itself where there is none
        if (pair is null) return;
        _positiveBoost.Setup(pair.PositiveBoostId, potentialTargets, activatedByTeam, level);
        _negativeBoost.Setup(pair.NegativeBoostId, potentialTargets, activatedByTeam, level);
    }
}
