using static Game.Battle.CombatMaths;

namespace Game.Battle.MiniCuts;

/// Plays one cut for the teams of a mask: on the server, and as a mirror on every client. A client waits at sync points until the server has passed them.
public sealed class MiniCutPlayer
{
    private readonly MiniCutDef _def;
    private readonly IMiniCutLevel _levelGo;
    private readonly TeamId _teamMask;
    private readonly List<CommandRunnerBase> _runners;
    private readonly Blackboard _blackboard;
    private bool _running, _hasStopped;
    private int _currentCommandIdx, _serverCommandIdx;
    private float _runningTime;

    /// `customEvents` gets the events of the cut, on the server.
    public MiniCutPlayer(IMiniCutLevel levelGo, MiniCutDef def, TeamId teamMask, Action<EventCmdDef> customEvents)
    {
        (_levelGo, _def, _teamMask, _blackboard) = (levelGo, def, teamMask, new Blackboard(def));
        // An empty container fails here, while nothing has been taken over yet.
        _runners = [.. (def.Commands ?? []).Select(container => CommandRunnerBase.Make(container, _blackboard, levelGo, teamMask, customEvents))];
        Start();
    }

    public bool IsPlaying => _running;
    public string Id => _def.Id;

    private string Side => _levelGo.IsServer ? "SERVER" : "CLIENT";

    private void Start()
    {
        if (_levelGo.IsServer)
        {
            if (_def.CharacterAi == MiniCutDef.AiToggle.Disabled)
                foreach (var character in _levelGo.Characters.Where(character => IsTeamInMask(character.Team, _teamMask)).ToArray())
                    character.GrabForMinicut(Id);
            _levelGo.EnableCombat(_def.Combat == MiniCutDef.CombatToggle.Full);
        }
        _running = true;
        _currentCommandIdx = Spool(0, false);
    }

    /// Runs commands until one takes its time, or all to their end. Gives the index of the one that still runs.
    public int Spool(int firstIndex, bool spoolToEnd)
    {
        for (int i = firstIndex; i < _runners.Count; i++)
            if (spoolToEnd) _runners[i].RunToEnd();
            else
            {
                _runners[i].Run();
                if (!_runners[i].IsDone() || HoldsBack(i)) return i;
            }
        return _runners.Count;
    }

    private bool HoldsBack(int index) => !_levelGo.IsServer && _runners[index].SyncPoint && index >= _serverCommandIdx;

    public CommandRunnerBase? GetCommandRunner(int idx) => (uint)idx < (uint)_runners.Count ? _runners[idx] : null;

    /// Once a simulation step.
    public void Tick()
    {
        if (!_running) return;
        float step = _levelGo.FixedStep;
        if (GetCommandRunner(_currentCommandIdx) is { } runner)
        {
            runner.Update(step);
            if (runner.IsDone() && !HoldsBack(_currentCommandIdx)) _currentCommandIdx = Spool(_currentCommandIdx + 1, false);
        }
        if (_levelGo.IsServer && GetCommandRunner(_currentCommandIdx) is null)
        {
            Log.MiniCut?.Log($"[{Side}] MiniCut {Id} ran to end after time {_runningTime}");
            _running = false;
        }
        _runningTime += step;
    }

    public void Stop(bool spoolRemaining)
    {
        Log.MiniCut?.Log($"[{Side}] Stopping MiniCut {Id}");
        bool wasRunning = _running;
        _running = false;
        if (!_hasStopped)
        {
            _hasStopped = true;
            if (wasRunning && spoolRemaining) Spool(_currentCommandIdx, true);
            if (_levelGo.IsServer) GiveBack();
        }
        if (!_levelGo.IsServer)
            foreach (var (actor, effects) in _blackboard.StartedAttachedVfx)
                foreach (var effect in effects) actor.StopEffect(effect);
        _blackboard.StartedAttachedVfx.Clear();
    }

    /// Also those that another cut holds.
    private void GiveBack()
    {
        _levelGo.EnableCombat(true);
        foreach (var character in _levelGo.Characters.Where(character => character.IsInMiniCut).ToArray()) character.ReleaseFromMinicut(Id);
    }

    public void PackUpdate(TypedBinaryWriter w) => w.WriteInt(_currentCommandIdx);
    public void UnpackUpdate(TypedBinaryReader r) => _serverCommandIdx = r.ReadInt();
}
