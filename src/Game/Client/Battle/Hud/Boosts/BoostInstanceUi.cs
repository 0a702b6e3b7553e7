using Engine.Ui;
using Game.Battle;
using Proto;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Client;

/// The card of a boost, or of a good one that comes with a bad one.
public sealed class BoostInstanceUi : Component
{
    [Authored] private BoostUi _primaryBoost = null!, _positiveBoost = null!, _negativeBoost = null!;
    [Authored] private UiRect _positiveNegativeRoot = null!;

    private BoostInstance? _boostInstance;

    public BoostInstance? BoostInstance => _boostInstance;

    public void Setup(BoostInstance boostInstance, IEnumerable<CharacterHypothesis> potentialTargets, TeamId activatedByTeam, LevelGo level)
    {
        _boostInstance = boostInstance;
        var pair = boostInstance.PositiveNegativeBoostPair;
        bool isSingle = boostInstance.BoostCase == BoostInstance.BoostOneofCase.BoostId;
        _primaryBoost.Object.ActiveSelf = isSingle;
        _positiveNegativeRoot.Object.ActiveSelf = pair is not null;
        if (isSingle) _primaryBoost.Setup(boostInstance.BoostId, potentialTargets, activatedByTeam, level);
        if (pair is null) return;
        _positiveBoost.Setup(pair.PositiveBoostId, potentialTargets, activatedByTeam, level);
        _negativeBoost.Setup(pair.NegativeBoostId, potentialTargets, activatedByTeam, level);
    }
}
