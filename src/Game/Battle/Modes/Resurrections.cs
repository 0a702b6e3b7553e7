/*
 * Tracks where each character covered by a resurrection rule stands between death and return. On
 * the server OnCharacterSpawned matches a character to a rule and makes its ServerEntry; clients
 * keep a leaner ClientEntry under the same id. GetState picks the dictionary by side, and the
 * questions about state, progress and seconds left go through it, so they can be asked on both
 * sides. A character without a matching rule has no entry, which those questions read as one that
 * won't come back. Tick runs either the server's or the client's step.
 */
using Proto.GameData.GameMode;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// Brings the dead back, as far as the rules allow.
public sealed partial class Resurrections(GameModeBase gameMode, ResurrectionRules? resurrectionRules) : GameModeComponent(gameMode)
{
    /// <summary>
    /// WaitingForFirstLife has the value 0, so an entry whose State nobody has set yet starts
    /// there. CharacterCanResurrect counts each state but ResurrectionsDepleted as able to return,
    /// Alive included.
    /// </summary>
    public enum ResurrectionState { WaitingForFirstLife, Alive, DeadWaitingForResurrectionConditions, TimerRunning, ReadyToResurrect, ResurrectionsDepleted }

    public static readonly VfxSetupDef RESURRECT_VFX_SETUP = new() { Vfx = new VfxRefDef("PickUpHeroes/PutDownHero"), AttachToCharacter = false };

    public sealed class ServerEntry(SyncedObjectId character, ResurrectionRules.Types.Entry rule)
    {
        public readonly SyncedObjectId Character = character;
        public readonly ResurrectionRules.Types.Entry ResurrectionRule = rule;
        public ResurrectionState State;
        public float CurrentDelayTime, Timer;       // seconds
        public int NumTimesResurrected;
        public float CurrentLevelAdd;

        /// False if there is nothing to wait for.
        public bool TriggerDelayTimer()
        {
            // The count of past resurrections picks the delay, and the last delay repeats once the
            // list runs out. With delays of 2 and 5 seconds the first wait is 2, the second 5, the
            // third 5 again. An empty list, or a delay of 0, gives false.
            Timer = 0;
            var delays = ResurrectionRule.DelayTimes;
            if (delays.Count == 0) return false;
            CurrentDelayTime = delays[Math.Min(NumTimesResurrected, delays.Count - 1)];
            return CurrentDelayTime > 0;
        }

        /// <summary>
        /// TimerRunning keeps the delay and the time as they are, so the delay must come from
        /// TriggerDelayTimer; this method doesn't choose one. The other states wipe both, so no
        /// stale time is left over from an earlier death.
        /// </summary>
        public void Go(ResurrectionState state)
        {
            State = state;
            if (state != ResurrectionState.TimerRunning) (CurrentDelayTime, Timer) = (0, 0);
        }
    }

    public sealed class ClientEntry
    {
        public ResurrectionState State;
        public float CurrentDelayTime;
        public readonly ReplicatedTimer Timer = new(0.05f, 0, float.PositiveInfinity);
    }

    private readonly ResurrectionRules? _resurrectionRules = resurrectionRules;
    private readonly List<SyncedObjectId> _resurrectionTriggers = [];      // not yet told to clients, or not yet shown

    private readonly Dictionary<SyncedObjectId, ServerEntry> _serverEntries = [];
    private readonly List<SyncedObjectId> _newServerEntriesToSync = [];
    /// <summary>
    /// Compares rules by reference, because protobuf messages are equal when their contents are.
    /// Two rules with the same contents thus keep separate counts, and a lookup needs the very
    /// object from the rules, not a copy.
    /// </summary>
    private readonly Dictionary<ResurrectionRules.Types.Entry, int> _resurrectionCountsPerRule = new(ReferenceEqualityComparer.Instance);
    private readonly HashSet<SyncedObjectId> _originsOfLiving = [];

    private readonly Dictionary<SyncedObjectId, ClientEntry> _clientEntries = [];

    /// <summary>
    /// The rule is chosen here and stays with the entry, so a later change of team doesn't switch
    /// it. Spawning again under the same id replaces the entry, and its number of resurrections
    /// starts again from 0.
    /// </summary>
    public void OnCharacterSpawned(CharacterGo character)
    {
        _levelGo.AssertIsServer();
        if (GetResurrectionRuleForCharacter(character) is not { } rule) return;
        _serverEntries[character.SyncedObjectId] = new ServerEntry(character.SyncedObjectId, rule)
        {
            State = character.IsActiveAndNotDead() ? ResurrectionState.Alive : ResurrectionState.WaitingForFirstLife,
        };
        _newServerEntriesToSync.Add(character.SyncedObjectId);
    }

    /// <summary>
    /// The first rule that fits wins, so the order of the entries matters: a narrow rule has to
    /// stand before a broad one. Gives null when there are no rules or none fits.
    /// </summary>
    public ResurrectionRules.Types.Entry? GetResurrectionRuleForCharacter(CharacterGo character) =>
        _resurrectionRules?.Entries.FirstOrDefault(rule => CharacterPassesResurrectionRuleFilters(character, rule));

    /// <summary>
    /// Team and origin must both pass. An empty list of origins lets all of them through.
    /// </summary>
    public static bool CharacterPassesResurrectionRuleFilters(CharacterGo character, ResurrectionRules.Types.Entry rule) =>
        CombatMaths.IsTeamInMask(character.Team, rule.TeamMask?.ToTeamId() ?? TeamId.None) &&
        (rule.CharacterOriginsAllowed.Count == 0 || rule.CharacterOriginsAllowed.Contains(character.SpawnChain.GetMyOrigin().Origin));

    /// The next step notices.
    public void OnCharacterDied(CharacterGo character) => _levelGo.AssertIsServer();

    /// <summary>
    /// Null means that this side has no entry for the id: no rule fitted or, on a client, nothing
    /// has arrived for it.
    /// </summary>
    private ResurrectionState? GetState(SyncedObjectId id) =>
        _levelGo.IsServer ? _serverEntries.GetValueOrDefault(id)?.State : _clientEntries.GetValueOrDefault(id)?.State;

    public bool CharacterCanResurrect(CharacterGo? character) =>
        character is not null && GetState(character.SyncedObjectId) is not (null or ResurrectionState.ResurrectionsDepleted);

    /// A client learns of a death before it learns what follows.
    public bool KnowsWhatBecomesOf(CharacterGo dead) =>
        GetState(dead.SyncedObjectId) is not (ResurrectionState.Alive or ResurrectionState.DeadWaitingForResurrectionConditions);

    /// <summary>
    /// Outside TimerRunning this gives (0, 0), which the callers turn into a progress of 0 and 0
    /// seconds left. The direct lookups can't miss, since GetState has just found TimerRunning in
    /// the same dictionary.
    /// </summary>
    private (float Time, float Delay) GetTimer(SyncedObjectId id) =>
        GetState(id) != ResurrectionState.TimerRunning ? default
        : _levelGo.IsServer ? (_serverEntries[id].Timer, _serverEntries[id].CurrentDelayTime)
        : (_clientEntries[id].Timer.Value, _clientEntries[id].CurrentDelayTime);

    /// 0 to 1 while somebody waits for the timer.
    public float GetResurrectProgress(SyncedObjectId id) => GetTimer(id) is { Delay: > 0 } timer ? Math.Clamp(timer.Time / timer.Delay, 0, 1) : 0;

    /// Of battle; 0 for whom no timer runs.
    public float GetSecondsLeft(SyncedObjectId id)
    {
        // With a delay of 5 and a time of 3.2 there are 1.8 seconds left, and the progress is
        // 0.64. A timer that has run past its delay gives 0, not a negative number.
        var (time, delay) = GetTimer(id);
        return Math.Max(delay - time, 0);
    }

    /// How often the rules have brought somebody back; on the server.
    public int GetNumTimesResurrected(CharacterGo character) => _serverEntries.GetValueOrDefault(character.SyncedObjectId)?.NumTimesResurrected ?? 0;

    public override void Tick()
    {
        if (_levelGo.IsServer) TickServer();
        else TickClient();
    }

    private void TickClient()
    {
        // Moves the timers on between updates, so that progress runs smoothly on the client.
        // Entries in other states stand still.
        foreach (var entry in _clientEntries.Values)
            if (entry.State == ResurrectionState.TimerRunning) entry.Timer.Tick(Dt.Fixed);
        // Count is read again at each pass, so a trigger added by the calls inside is still
        // handled in this tick; a foreach would throw there.
        for (int i = 0; i < _resurrectionTriggers.Count; i++)
        {
            if (_levelGo.FindSyncedObjectWithId<CharacterGo>(_resurrectionTriggers[i]) is not { } character) continue;
            _gameMode.OnCharacterResurrected(character);
            ShowResurrection(character);
        }
        _resurrectionTriggers.Clear();
    }

    /// <summary>
    /// The game mode has been told already when this runs. Being a partial void method, its call in
    /// TickClient vanishes from a build that compiles no body for it.
    /// </summary>
    partial void ShowResurrection(CharacterGo character);
}
