/*
 * Divides the time of a frame into steps of equal length and ticks the scene's objects in each. A
 * frame goes BeginFrame, then TickRegistry for as long as DoStep returns true, then EndFrame. The
 * length and count of the steps lie in the static Dt, which simulation code can read and which a
 * second manager can reuse. The list of objects is gathered once per frame, so one that joins the
 * registry during a step first ticks in the next frame.
 */
namespace Game.Battle;

/// Cuts each frame into equal simulation steps, and lets the objects of its scene take part in them.
public sealed partial class TickManager(ILevelScene levelScene)
{
    public const float NominalTickRate = 1 / 35f;      // seconds
    private const int MostSteps = 6;
    private const float MostScaleToCap = 2;      // faster games may take as many steps as they need

    private readonly ILevelScene _levelScene = levelScene;
    private readonly List<ITickable> _ticks = new(512);
    private readonly NumericSampleStats _stepCountStat = new(), _dtStat = new();      // the second in milliseconds
    /// <summary>
    /// Matches no running time scale, so the first sample starts with cleared statistics.
    /// </summary>
    private float _timeScaleForCurrentStats = -1;
    private readonly bool _capSteps = true;

    /// A client beside its server runs the steps that the server's scene has cut.
    public void BeginFrame(bool recalculateDt)
    {
        if (recalculateDt) PrepareDt();
        else Dt.SubStep = 0;
        PrepareRegistry();
    }

    public bool DoStep()
    {
        // Returns false at once when PrepareDt has set no steps, as in a stopped game.
        if (Dt.SubStep >= Dt.NumSubSteps) return false;
        Dt.SubStep++;
        return true;
    }

    public void TickRegistry()
    {
        // Asked again before each tick, since an earlier step or object may have changed the
        // answer after the list was gathered.
        for (int i = 0; i < _ticks.Count; i++)
            if (_ticks[i].ShouldTick()) _ticks[i].Tick();
    }

    public void EndFrame()
    {
        if (Clock.Scale > 0)
        {
            // Step counts at different game speeds can't be compared, so a new speed starts the
            // statistics afresh.
            if (Clock.Scale != _timeScaleForCurrentStats)
            {
                _stepCountStat.Clear();
                _dtStat.Clear();
                _timeScaleForCurrentStats = Clock.Scale;
            }
            _stepCountStat.AddSample(Dt.NumSubSteps);
            _dtStat.AddSample(Dt.Fixed * 1000);
        }
        // Lets go of the objects, so that the list doesn't keep deleted ones alive until the next
        // frame.
        _ticks.Clear();
    }

    public void PrintDebugStats()
    {
        Log.Ticker?.Log($"Step count stat [{_stepCountStat.GetDebugString()}]");
        Log.Ticker?.Log($"dT stat [{_dtStat.GetDebugString()}]");
    }

    private void PrepareDt()
    {
        float delta = Clock.Delta;
        Dt.SubStep = 0;
        if (Clock.Scale <= 0 || delta <= 0) (Dt.Fixed, Dt.NumSubSteps) = (0, 0);
        else if (delta <= NominalTickRate) (Dt.Fixed, Dt.NumSubSteps) = (delta, 1);
        else
        {
            // Rounding keeps steps near the nominal length of about 0.0286 s, above or below it. A
            // frame of 0.05 s is 1.75 of them and becomes 2 steps of 0.025 s; one of 0.04 s is 1.4
            // and stays a single step.
            float steps = MathF.Round(delta / NominalTickRate);
            Dt.NumSubSteps = float.IsInfinity(steps) ? 1 : Math.Max(1, (int)steps);
            Dt.Fixed = delta / Dt.NumSubSteps;
        }

        if (!_capSteps || Clock.Scale > MostScaleToCap || Dt.NumSubSteps <= MostSteps) return;
        Log.Ticker?.Log($"The frame needs {Dt.NumSubSteps} steps and gets {MostSteps}: frame time {delta} s, time scale {Clock.Scale}, missed {delta - MostSteps * Dt.Fixed} s");
        // Dt.Fixed stays as it was, so the game falls behind instead of taking longer steps: a
        // frame of 0.4 s needs 14 steps, gets 6, and moves the battle on by only about 0.17 s.
        Dt.NumSubSteps = MostSteps;
    }

    private void PrepareRegistry()
    {
        _ticks.Clear();
        var registry = _levelScene.Registry;
        // Tick order within a step: control objects and the level first, cameras last, when
        // players, characters and magic have already moved.
        Add(registry.CheatManager);
        Add(registry.Director);
        Add(registry.Level);
        AddAll(registry.AllPlayers);
        AddAll(registry.AllCharacters);
        AddAll(registry.AllMagic);
        AddAll(registry.AllCameras);
    }

    private void Add(ITickable? tickable)
    {
        if (tickable is not null && tickable.ShouldTick()) _ticks.Add(tickable);
    }

    private void AddAll<T>(List<T> tickables) where T : ITickable
    {
        for (int i = 0; i < tickables.Count; i++) Add(tickables[i]);
    }
}
