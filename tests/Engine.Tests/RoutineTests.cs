/*
 * Checks in which frame, and in what order, the pieces of a routine run. The tests start iterators
 * on _owner that write words into _steps, step _host by hand and compare the words. Starting a
 * routine runs it up to its first wait at once, and each step then moves it on by one piece at
 * most, whether it waits for a frame, a time, another routine or the end of the frame.
 */
using System.Collections;
using Engine;

public class RoutineTests
{
    /// <summary>
    /// Runs First from within the frame, where a routine could wrongly be moved on twice.
    /// </summary>
    private sealed class Owner : Component
    {
        [NotAuthored] public Action? First;
        protected override void OnFirstFrame() => First?.Invoke();
    }

    /// <summary>
    /// Field initialisers run from top to bottom, so the host stands before the owner is made.
    /// </summary>
    private readonly Host _host = new();
    private readonly Owner _owner = new SceneObject("owner").Add<Owner>();
    private readonly List<string> _steps = [];

    [Fact]
    public void A_nested_routine_hands_back_in_the_same_frame()
    {
        _owner.StartRoutine(Outer());
        // No frame has passed: the start alone goes down into the nested routine, up to its first
        // yield.
        Assert.Equal(["outer", "inner"], _steps);
        _host.Step(0.1f);
        Assert.Equal(["outer", "inner", "inner end", "outer end"], _steps);

        IEnumerator Outer() { _steps.Add("outer"); yield return Inner(); _steps.Add("outer end"); }
        IEnumerator Inner() { _steps.Add("inner"); yield return null; _steps.Add("inner end"); }
    }

    [Fact]
    public void One_step_a_frame_also_in_the_first()
    {
        _owner.First = () => _owner.StartRoutine(Steps());
        _host.Step(0.1f);
        Assert.Equal(["one"], _steps);
        _host.Step(0.1f);
        Assert.Equal(["one", "two"], _steps);

        IEnumerator Steps() { _steps.Add("one"); yield return null; _steps.Add("two"); }
    }

    [Fact]
    public void Who_waits_for_a_routine_goes_on_when_it_ends_and_still_steps_once_a_frame()
    {
        _owner.StartRoutine(Outer());
        // The words are compared before each step, the first time with no frame passed. In the
        // third round "inner end" and "b" share a frame, yet "c" has to wait for the next one.
        foreach (var expected in new[] { "a", "a inner", "a inner inner end b", "a inner inner end b c" })
        {
            Assert.Equal(expected, string.Join(' ', _steps));
            _host.Step(0.1f);
        }

        IEnumerator Outer()
        {
            _steps.Add("a");
            yield return null;
            yield return _owner.StartRoutine(Inner());
            _steps.Add("b");
            yield return null;
            _steps.Add("c");
        }
        IEnumerator Inner() { _steps.Add("inner"); yield return null; _steps.Add("inner end"); }
    }

    /// <summary>
    /// Frames needed at 0.1 seconds each and half speed. 0.19 scaled seconds take 4 frames of 0.05,
    /// 0.19 unscaled ones take 2 of 0.1. The condition holds when asked for the third time, and the
    /// inner routine yields twice.
    /// </summary>
    public static TheoryData<string, int> Waits => new() { { "nothing", 1 }, { "scaled", 4 }, { "unscaled", 2 }, { "condition", 3 }, { "routine", 2 } };

    [Theory, MemberData(nameof(Waits))]
    public void Waits_end_after_their_time(string what, int frames)
    {
        Clock.Scale = 0.5f;
        int asked = 0;
        _owner.StartRoutine(Steps());
        int passed = 0;
        // The limit of 20 turns a wait that never ends into a failed comparison.
        while (_steps.Count == 0 && passed < 20) { _host.Step(0.1f); passed++; }
        Assert.Equal(frames, passed);

        IEnumerator Steps()
        {
            yield return what switch
            {
                "scaled" => Wait.Seconds(0.19f),
                "unscaled" => Wait.UnscaledSeconds(0.19f),
                "condition" => Wait.Until(() => ++asked == 3),
                "routine" => _owner.StartRoutine(Two()),
                _ => null,
            };
            _steps.Add("done");
        }
        static IEnumerator Two() { yield return null; yield return null; }
    }

    [Fact]
    public void The_end_of_the_frame_comes_after_drawing()
    {
        _host.At(FramePhase.Draw, () => _steps.Add("draw"));
        _owner.StartRoutine(Steps());
        _host.Step(0.1f);
        _host.Step(0.1f);
        Assert.Equal(["draw", "end", "draw", "end"], _steps);

        IEnumerator Steps() { while (true) { yield return Wait.EndOfFrame; _steps.Add("end"); } }
    }

    [Theory]
    [InlineData("stop")]
    [InlineData("stop from within")]
    [InlineData("destroy")]
    [InlineData("deactivate")]
    [InlineData("throw")]
    public void Ending_runs_the_clean_up_of_every_level(string how)
    {
        // Declared apart from the start, because Inner uses it. Inner does so after its first
        // yield, when StartRoutine has already returned.
        Routine? routine = null;
        routine = _owner.StartRoutine(Outer());
        if (how == "stop") routine.Stop();
        if (how == "destroy") _owner.Object.Destroy();
        if (how == "deactivate") _owner.Object.ActiveSelf = false;
        // The first step brings Inner to its throw or its own Stop; the second would show a
        // routine that goes on regardless.
        _host.Step(0.1f);
        _host.Step(0.1f);
        // From the inside out, and each clean-up once.
        Assert.Equal(["inner clean", "outer clean"], _steps);
        Assert.True(routine.IsDone);

        IEnumerator Outer() { try { yield return Inner(); } finally { _steps.Add("outer clean"); } }
        IEnumerator Inner()
        {
            try
            {
                yield return null;
                if (how == "throw") throw new InvalidOperationException("on purpose");
                // Stop returns here and Inner runs on to its next yield; what comes after that
                // must not run.
                routine!.Stop();
                yield return null;
                _steps.Add("went on");
            }
            finally { _steps.Add("inner clean"); }
        }
    }

    [Fact]
    public void Awaited_tasks_go_on_on_the_main_thread()
    {
        int thread = 0;
        async void Run()
        {
            await Task.Run(() => { });
            thread = Environment.CurrentManagedThreadId;
        }
        Run();
        // The task ends in real time, not after a number of frames. If it never came back, thread
        // would still be 0 and the comparison would fail.
        _host.RunUntil(() => thread != 0);
        Assert.Equal(Environment.CurrentManagedThreadId, thread);
    }
}
