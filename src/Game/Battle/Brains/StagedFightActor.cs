/*
 * Ties a character to a staged fight and holds its queue of actions. On the server, Commandeer
 * takes the character over for a stage, builds the sequence and resets the queue, and Release
 * gives it back. PackUpdate and UnpackUpdate carry state, charge, action id and aim to the
 * clients, which use them for display. Running out of hitpoints during a stage doesn't kill the
 * character but raises a flag that the fight can read.
 */
using Game.Floor;

namespace Game.Battle;

/// A character's part in a staged fight: the actions of its script, one after another, each charged before it happens.
public sealed partial class StagedFightActor(CharacterGo character) : CharacterComponentBase(character)
{
    public enum QueueState { NothingQueued, Charging, Ready, Executing }

    /// `Duration` is the charge before the action, in seconds.
    public sealed record ActionRef(string ActionId, float Duration, AimAssistDef[]? AimAssistOverride = null);

    public const string PAUSE = "pause", RegularAttack = "regularattack", SpecialAbility = "specialability";
    private const float ChargeThreshold = 0.05f;        // seconds

    private StagedFightDirector? _fight;
    private StageDef? _stageDef;
    private ControlledCharacterDef? _stageCharacterDef;
    private bool _flagForCompletion, _syncTargets, _hasNewAimForDisplay;
    private List<ActionRef> _actionsForStage = [];
    /// <summary>
    /// -1 means that nothing has been queued since the character was commandeered.
    /// </summary>
    private int _nextActionIndex, _currentActionIndex = -1;
    private float _charge, _requiredChargeTime;         // seconds
    private QueueState _state;
    private AimResult _targetsForNextAction;
    private string _currentActionId = "";               // what comes next, past all pauses
    /// <summary>
    /// Exists on clients alone and fills the time between updates; elsewhere it is null and the
    /// charge itself is used.
    /// </summary>
    private readonly ReplicatedTimer? _clientCharge = character.IsClient ? new ReplicatedTimer(ChargeThreshold, 0, 1) : null;

    public StagedFightDirector? Fight => _fight;
    public StageDef? StageDef => _stageDef;
    public bool IsCommandeered => _fight is not null;
    public bool FlaggedForCompletion => _flagForCompletion;
    /// <summary>
    /// False from Commandeer to Release, the time in which OnNoHitpointsLeft answers for a drop to
    /// zero.
    /// </summary>
    public bool CanDieFromNoHitpoints => _stageCharacterDef is null;

    /// <summary>
    /// The same fight may take the character again, as it must for a further stage.
    /// </summary>
    public bool CanBeCommandeeredBy(StagedFightDirector fight) => _fight is null || _fight == fight;

    public void Commandeer(StagedFightDirector fight, StageDef stageDef, ControlledCharacterDef stageCharacterDef)
    {
        _character.AssertIsServer();
        (_fight, _stageDef, _stageCharacterDef) = (fight, stageDef, stageCharacterDef);
        // Without this, a second stage would install the rule on top of the first one's.
        _character.RuleTrigger.RemoveRule(OnNoHitpointsLeft);       // the last stage's
        _character.RuleTrigger.InstallRule(new RuleTriggerComponent.Condition { Trigger = RuleTriggerComponent.TriggerType.TakeDamageWhenCrossedThreshold },
            OnNoHitpointsLeft);
        _flagForCompletion = false;

        _actionsForStage = BuildActionSequence(stageCharacterDef.Actions ?? []);
        // Keeps the sequence from being empty, which would leave the queue with nothing to do: a
        // regular attack without a charge, over and over.
        if (_actionsForStage.Count == 0) _actionsForStage.Add(new ActionRef(RegularAttack, 0));
        ApplyCustomActions(stageCharacterDef.CustomActions ?? []);
        CheckSequence();
        (_nextActionIndex, _currentActionIndex, _charge, _requiredChargeTime, _state, _currentActionId) = (0, -1, 0, 0, QueueState.NothingQueued, "");
    }

    public void Release()
    {
        // Clearing the fight and the stage's character also frees the character for other fights
        // and lets it die again.
        _character.RuleTrigger.RemoveRule(OnNoHitpointsLeft);
        (_flagForCompletion, _fight, _stageDef, _stageCharacterDef) = (false, null, null, null);
    }

    private void OnNoHitpointsLeft() => _flagForCompletion = true;

    public void Tick() { }
    public void Update() => _clientCharge?.Update();

    // What clients show

    public AimResult GetAimResultForQueuedAction() => _targetsForNextAction;
    public QueueState GetChargeState() => _state;

    /// <summary>
    /// Runs from 0 to 1 during the charge: 1 second of 4 gives 0.25 where there is no client timer.
    /// A required time of 0 counts as full instead of dividing by it.
    /// </summary>
    public float GetChargeProgress() => _state switch
    {
        QueueState.Ready or QueueState.Executing => 1,
        QueueState.Charging => _clientCharge?.Progress ?? (_requiredChargeTime > 0 ? _charge / _requiredChargeTime : 1),
        _ => 0,
    };

    /// <summary>
    /// Nothing queued, or nothing but pauses, gives the empty entry; an id without an ability gives
    /// null.
    /// </summary>
    public LocalizedKey? GetQueuedActionDisplayName() =>
        _currentActionId is "" or PAUSE ? LocalizationEntries.EMPTY : FindAbility(_currentActionId)?.LocalizedName;

    /// <summary>
    /// Hands out each received aim once. Later calls return false and no targets until an update
    /// brings another.
    /// </summary>
    public bool ConsumeAimResultForDisplay(out AimResult aim)
    {
        aim = _hasNewAimForDisplay ? _targetsForNextAction : AimResult.NoneResults;
        bool isNew = _hasNewAimForDisplay;
        _hasNewAimForDisplay = false;
        return isNew;
    }

    /// <summary>
    /// UnpackUpdate reads the same fields in the same order, so a change here needs its counterpart
    /// there. The two charge times are written just while charging.
    /// </summary>
    public void PackUpdate(TypedBinaryWriter w)
    {
        w.WriteInt((int)_state);
        if (_state == QueueState.Charging)
        {
            w.WriteFloat(_charge);
            w.WriteFloat(_requiredChargeTime);
        }
        w.WriteString(_currentActionId);
        w.WriteBool(_syncTargets);
        if (_syncTargets) AimResult.Serialize(_targetsForNextAction, w);
        // The aim goes out once per change; updates in between carry a false instead.
        _syncTargets = false;
    }

    public void UnpackUpdate(TypedBinaryReader r)
    {
        var state = (QueueState)r.ReadInt();
        // Outside of Charging no charge is sent, and the timer is then steered to 0.
        _charge = 0;
        if (state == QueueState.Charging)
        {
            (_charge, _requiredChargeTime) = (r.ReadFloat(), r.ReadFloat());
            // Resets the timer when a charge begins, not on each update during it. The test needs
            // the former _state, which is why the new one is stored afterwards.
            if (_state != QueueState.Charging) _clientCharge?.Reset(0, _requiredChargeTime);
        }
        _state = state;
        _clientCharge?.SetRabbitValue(_charge);
        _currentActionId = r.ReadString();
        // Without a new aim in the update, the last one stays in place.
        if (!r.ReadBool()) return;
        _targetsForNextAction = AimResult.Deserialize(r, _character);
        _hasNewAimForDisplay = true;
    }
}
