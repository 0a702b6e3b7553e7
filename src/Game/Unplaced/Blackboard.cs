/*
 * Shares formation values between parts of a character's behaviour.
 */
namespace Game.Battle;

public sealed partial class Blackboard
{
    private FormationBehaviourMode _formationBehaviourFromSquadFormationError;

    // Formations
    public float FormationCatchupFactor { get; set; }

    public Vector2 DesiredFormationOffsetNormalized { get; set; }

    /// <summary>
    /// None means that the squad has set no behaviour, so the default applies.
    /// </summary>
    public FormationBehaviourMode FormationBehaviour =>
        _formationBehaviourFromSquadFormationError != FormationBehaviourMode.None ? _formationBehaviourFromSquadFormationError : DefaultFormationBehaviour;

    /// <summary>
    /// Sets both values together; the distance is stored unchanged as the catch-up factor.
    /// </summary>
    public void SetCurrentFormationDeviance(float lagDist, FormationBehaviourMode behaviourMode) =>
        (_formationBehaviourFromSquadFormationError, FormationCatchupFactor) = (behaviourMode, lagDist);
}
