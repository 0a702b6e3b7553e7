using Game.Battle;
using Proto;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Client;

/// The picture of a boost. One that has its price is known by its good half.
public sealed class BoostInstanceUi : Component
{
    [Authored] private BoostUi _face = null!;

    public void Setup(BoostInstance boost, IEnumerable<CharacterHypothesis> potentialTargets, TeamId activatedByTeam, LevelGo level) =>
        _face.Setup(boost.PositiveNegativeBoostPair?.PositiveBoostId ?? boost.BoostId, potentialTargets, activatedByTeam, level);
}
