/*
 * Carries out one action at a time. RunBotAction either executes it at once or stores it with a
 * random duration; Tick then counts the timer down and executes or cancels, while Update starts
 * the drag and moves it along the path. The timer holds the seconds left, so the time stamps of
 * the path fall from point to point. Each run ends in ResetRunState, which leaves the path empty
 * for the next.
 */
using static Game.Battle.BotAction;

namespace Game.Battle;

/// Does what a bot has chosen, as a player's finger would: at once, or by a drag along a path.
public sealed partial class BotActionRunner(PlayerGo player)
{
    public enum RunType { Instantaneous, StraightToTarget, FuzzyJoinTheDots }

    public sealed class RunParams
    {
        /// <summary>
        /// One shared object with writable fields, so don't change it. Its type is Instantaneous
        /// because that is the enum's zero value.
        /// </summary>
        public static readonly RunParams instantaneous = new();

        public RunType type;
        public float minRunTime, maxRunTime, hoverTime;         // seconds
        /// <summary>
        /// A timePower above 1 makes the drag quick at first and slow near the target: with 1.2,
        /// half the way takes about 44 percent of the time.
        /// </summary>
        public float fuzziness, timePower = 1;
        public int numPoints = 3;

        public static RunParams CreateStraightToTarget(float minTotalTime, float maxTotalTime) =>
            new() { type = RunType.StraightToTarget, minRunTime = minTotalTime, maxRunTime = maxTotalTime };

        public static RunParams CreateFuzzyJoinTheDots(float minTotalTime, float maxTotalTime, float hoverTime, float fuzziness, float timePower,
            int numPoints) => new()
        {
            type = RunType.FuzzyJoinTheDots, minRunTime = minTotalTime, maxRunTime = maxTotalTime, hoverTime = hoverTime, fuzziness = fuzziness,
            timePower = timePower, numPoints = numPoints,
        };
    }

    private const float JumpToTargetAfter = 0.2f;               // seconds, of a straight drag

    private readonly PlayerGo _player = player;
    /// <summary>
    /// Runs parallel to _pathTimeStamps, index by index. AddPoint keeps them in step.
    /// </summary>
    private readonly List<Vector2> _pathPoints = [];
    private readonly List<float> _pathTimeStamps = [];          // what is left on the timer at each point
    private bool _spoofMirror, _isRunning, _dragStarted;
    private RunParams _runParams = RunParams.instantaneous;
    private CharacterGo? _hero;
    private float _timer, _timerAtDragStart;                    // seconds left
    private Vector2 _pathStart;
    private int _pathIdx;
    private BotAction _action;

    public bool IsRunning => _isRunning;
    public bool IsRunningActionOfType(ActionType type) => _isRunning && _action.Action == type;

    public RunParams? CreateArenaBotParams(BotAction action) => action.Action switch
    {
        ActionType.HeroSpecialAbility => RunParams.instantaneous,
        ActionType.CastSpell => RunParams.CreateStraightToTarget(1, 1.5f),
        _ => null,
    };

    /// <summary>
    /// With a fuzziness of 0 the ten points lie exactly on the line, so only the timing is uneven.
    /// </summary>
    public RunParams? CreateAutoPlayParams(BotAction action) => action.Action switch
    {
        ActionType.HeroSpecialAbility => RunParams.instantaneous,
        ActionType.CastSpell => RunParams.CreateFuzzyJoinTheDots(0.45f, 0.9f, 0.15f, 0, 1.2f, 10),
        _ => null,
    };

    public void RunBotAction(BotAction action, RunParams? runParams)
    {
        // An action that arrives during a run is dropped, not queued. Null parameters, as made for
        // None, also end here.
        if (_isRunning || action.IsNone || runParams is null) return;
        _spoofMirror = _player.IsServer && _player.LevelScene.GameMode.GetMirrorWorld(_player.Team);
        if (runParams.type == RunType.Instantaneous)
        {
            // Nothing is stored, so IsRunning stays false and Tick and Update have no part in it.
            ExecuteBotAction(action, true);
            return;
        }
        (_runParams, _action, _isRunning, _timer) = (runParams, action, true, Dice.Range(runParams.minRunTime, runParams.maxRunTime));
        // If the hero is not found this stays null, and the next Tick cancels the run.
        _hero = action.Action == ActionType.HeroSpecialAbility ? FindHero(action) : null;
    }

    private CharacterGo? FindHero(in BotAction action)
    {
        foreach (var hero in _player.ControlledCharacters)
            if (hero.SyncedObjectId == action.Hero) return hero;
        return null;
    }

    public void CancelIfRunning()
    {
        if (!_isRunning) return;
        // Must come before the reset, because it reads the action, the hero and whether a drag was
        // started.
        CancelBotAction();
        ResetRunState();
    }

    public void Tick()
    {
        if (!_isRunning) return;
        _timer -= Dt.Fixed;
        // Checked before the timer, so a hero who dies on the last tick no longer acts. A spell
        // goes on without its target, to the stored point.
        bool isHeroGone = _action.Action == ActionType.HeroSpecialAbility && !(_hero.Exists() && _hero.IsActiveAndNotDead() && _player.CanUseSpecial(_hero));
        if (isHeroGone || !MayAct()) CancelIfRunning();
        else if (_timer <= 0)
        {
            ExecuteBotAction(_action, false);
            ResetRunState();
        }
    }

    private bool MayAct()
    {
        if (_player.LevelGo is not { CurrentPauseMode: LevelGo.PauseMode.NotPaused } level) return false;
        if (level.GameMode.LevelPhase.CurrentPhase != LevelPhase.Phase.Running || level.GameMode.IsGameOver) return false;
        return _player.IsServer || _player.ClientLevelScene?.InteractionsEnabled() == true && _player.IsPlayedByClient;
    }

    /// Moves the finger: point by point, and for who watches also smoothly in between.
    public void Update()
    {
        if (!_isRunning) return;
        if (!_dragStarted)
        {
            _dragStarted = true;
            StartDrag();
        }
        // At most one point per call, so after a long frame the path catches up one Update at a
        // time. The server sends just these points.
        if (_pathIdx < _pathPoints.Count && _timer <= _pathTimeStamps[_pathIdx]) MoveDrag(_pathPoints[_pathIdx++]);
        else if (_player.IsClient && _pathPoints.Count > 0) MoveDrag(GetPositionBetweenPoints());
    }

    private Vector2 GetPositionBetweenPoints()
    {
        // Before the first point it moves from the start of the drag, and after the last towards
        // the target's present position, which it reaches at 0.
        var (from, since) = _pathIdx > 0 ? (_pathPoints[_pathIdx - 1], _pathTimeStamps[_pathIdx - 1]) : (_pathStart, _timerAtDragStart);
        var (to, until) = _pathIdx < _pathPoints.Count ? (_pathPoints[_pathIdx], _pathTimeStamps[_pathIdx]) : (_action.GetTargetPosition(), 0);
        // Both differences are negative, as time runs down: from 1.0 to 0.8 with 0.9 left gives
        // 0.5. Equal stamps would divide by zero.
        return Vector2.Lerp(from, to, since == until ? 0 : Maths.Clamp01((_timer - since) / (until - since)));
    }

    /// <summary>
    /// Expects empty path lists. Stamps count from the time left now, since ticks may have passed
    /// before the first Update.
    /// </summary>
    private void StartPathAt(Vector2 start)
    {
        (_pathStart, _timerAtDragStart) = (start, _timer);
        var target = _action.GetTargetPosition();
        if (_runParams.type == RunType.StraightToTarget)
        {
            // This stamp equals the timer, so the point is sent in the same Update. With 1 second
            // left, the target follows at 0.8 and the finger stays with it until the end.
            AddPoint(start, _timer);
            AddPoint(target, _timer - JumpToTargetAfter);
            return;
        }
        int points = Math.Max(_runParams.numPoints, 1);
        var way = target - start;
        // Half the distance between two points: a way of 10 with 5 points gives 1.
        float jitter = way.Length / (2 * points);
        for (int i = 1; i <= points; i++)
        {
            float share = (float)i / points;
            var point = start + way * share;
            // The last point gets no jitter, so the drag ends on the target.
            if (i < points) point += Dice.InsideUnitCircle * (_runParams.fuzziness * jitter);
            // With 0.9 seconds left, a hover of 0.15 and a power of 1.2, half the way is stamped
            // 0.9 - 0.75 * 0.435, about 0.57. The last point gets 0.15, which leaves the hover
            // time at the target.
            AddPoint(point, _timer - (_timer - _runParams.hoverTime) * MathF.Pow(share, _runParams.timePower));
        }
    }

    private void AddPoint(Vector2 point, float timeStamp)
    {
        _pathPoints.Add(point);
        _pathTimeStamps.Add(timeStamp);
    }

    /// <summary>
    /// The run parameters may stay, because RunBotAction replaces them before they are read again.
    /// </summary>
    private void ResetRunState()
    {
        (_isRunning, _dragStarted, _action, _hero) = (false, false, None, null);
        (_timer, _timerAtDragStart, _pathStart, _pathIdx) = (0, 0, Vector2.Zero, 0);
        _pathPoints.Clear();
        _pathTimeStamps.Clear();
    }
}
