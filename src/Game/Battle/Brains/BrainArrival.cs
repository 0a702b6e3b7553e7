/*
 * Starts the arrival act on entry and stays until that act ends, a target turns up or damage
 * breaks it off. The path options and the level's AI mode decide whether Tick may look for a fight
 * on the way. Each exit sets _done before it requests the next brain.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Plays how a character enters the battle. Some fight before they have quite arrived.
public sealed partial class BrainArrival : BrainBase
{
    private const float FirstLook = 0.8f, LookInterval = 0.5f;      // seconds

    private float _timer;
    private bool _done;
    private LevelMarkup.PathOptions _options = LevelMarkup.PathOptions.Default;

    public BrainArrival(CharacterGo character) : base(character, BrainId.Arrival) => _enableTargetFinder = false;

    public override bool IsDone() => _done;

    public override void OnEnterState()
    {
        _character.StartAct(ActSlotId.Arrival, _character.GetArrivalActParams(), "Enter arrival");
        (_timer, _done) = (FirstLook, false);
        _options = _character.GetArrivalPathOptions();
        _character.Blackboard.HasArrived = true;
    }

    public override void Tick()
    {
        if (_character.CurrentActSlotId != ActSlotId.Arrival || _character.CurrentAct?.IsDone() != false)
        {
            _done = true;
            RequestDefault("Finished Arrival");
            return;
        }
        // The timer keeps falling outside the world, so a character that enters late looks on its
        // first tick inside; after that it looks every half second.
        if ((_timer -= Dt.Fixed) >= 0 || !_character.IsInWorld()) return;
        _timer = LookInterval;
        if (FindsEarlyFight()) Engage();
    }

    private bool FindsEarlyFight()
    {
        if (_options.PathAi == PathAi.Engage) return LookForTarget();
        if (_options.PathAi != PathAi.AiMode) return false;
        // A guard breaks off only for a target already within reach. The sweep must come first,
        // because it is what makes BestFoundTarget non-null for the reach check.
        return _character.Blackboard.AiModeFromLevelSetup switch
        {
            AiMode.Seek or AiMode.Stroll or AiMode.LookForFight => LookForTarget(),
            AiMode.Guard => LookForTarget() && AttackReachTools.IsWithinAttackReach(_character, TargetFinder.BestFoundTarget!, true),
            _ => false,
        };
    }

    public void Engage()
    {
        _done = true;
        Request(BrainId.Fighting, "Encountered target");
    }

    public override void OnDamageTaken(Combat.DamageParcel damage)
    {
        // A path set to Ignore is finished even under damage.
        if (_options.PathAi == PathAi.Ignore || !_character.IsInWorld()) return;
        _done = true;
        WakeByDamage("Arrival brain took damage");
    }
}
