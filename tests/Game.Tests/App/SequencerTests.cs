/*
 * Tests the queue of game actions frame by frame. Step writes its name into _ran when it starts,
 * and Update runs one frame of the sequencer and returns the names from that frame alone, so each
 * assertion shows what ran and in which order. Call stands for a request to the server whose end
 * the test decides, which lets the waiting actions be tried without a network.
 */
using System.Collections;
using Engine;
using Game.Backend;
using Game.Floor;
using Google.Protobuf;
using Proto.Api.Game;

public sealed class SequencerTests : IDisposable
{
    private readonly Host _host = new();
    private readonly GameActionSequencer _actions = new();
    private readonly List<string> _ran = [];

    public void Dispose() => _host.Dispose();

    /// Writes down its start and its ticks; `tick` may queue more, and says whether it goes on.
    private sealed class Step(SequencerTests test, string name, Func<GameActionBase, int, bool>? tick = null) : GameActionBase
    {
        private int _ticks;
        public override void OnStart() => test._ran.Add(name);
        /// <summary>
        /// Ticks count from 1, as the number is raised before it is handed over. Without a tick
        /// function the answer is false, and the action ends in the frame it began.
        /// </summary>
        public override bool OnTick() => tick?.Invoke(this, ++_ticks) ?? false;
    }

    private string Update()
    {
        _ran.Clear();
        _actions.Update();
        return string.Join(' ', _ran);
    }

    [Fact]
    public void What_ends_at_once_runs_in_one_frame()
    {
        _actions.Start(false);
        // Starting an empty queue does not leave it running, so actions queued later wait for
        // another Start, and the first Update below runs nothing.
        Assert.False(_actions.IsRunning);      // there was nothing to run
        foreach (string name in new[] { "a", "b", "c" }) _actions.Queue(new Step(this, name));
        Assert.Equal("", Update());
        _actions.Start(false);
        Assert.Equal(("a b c", false), (Update(), _actions.IsRunning));
    }

    [Fact]
    public void Actions_put_others_before_and_behind_themselves()
    {
        // In tick 1 it puts "before" ahead of itself and stays. In the next frame "before" runs
        // first, then tick 2 puts "behind" right after it and ends, so "behind" comes ahead of
        // "last", which was queued long before.
        _actions.Queue(new Step(this, "first", (action, tick) =>
        {
            if (tick == 1) action.QueueFront(new Step(this, "before"));
            if (tick == 2) action.QueueAfter(new Step(this, "behind"));
            return tick == 1;
        }));
        _actions.Queue(new Step(this, "last"));
        _actions.Start(false);
        Assert.Equal("first", Update());
        Assert.Equal("before behind last", Update());      // the first one went on without a second start
    }

    [Fact]
    public void Long_queues_are_named_in_part()
    {
        // Eleven actions are all named and the bracket is closed. With twelve, the text stops
        // after the eleventh name and its separator, with no bracket.
        for (int i = 0; i < 11; i++) _actions.Queue(new GameActionTimeout(1));
        Assert.EndsWith("Timeout ]", _actions.ToString());
        _actions.Queue(new GameActionTimeout(1));
        Assert.Equal("[ " + string.Concat(Enumerable.Repeat("Timeout | ", 11)), _actions.ToString());
    }

    private sealed class Call() : ApiCallBase("TST", new Uri("http://127.0.0.1/api/test?a=1"), new EmptyRequest())
    {
        /// <summary>
        /// Sets state and error together, as RunAsync does nothing and would never change them.
        /// </summary>
        public void End(Session.State state, Session.Error error = Session.Error.Ok) => (State, Error) = (state, error);
        public override OnFailureResult CallOnFailure() => default;
        public override void CallOnSuccess() { }
        public override IMessage NewResponse() => new EmptyRequest();
        public override IEnumerator RunAsync() { yield break; }
    }

    /// <summary>
    /// The third case is still Running but has the error Aborted: neither handler is called, and
    /// yet the wait ends.
    /// </summary>
    [Theory]
    [InlineData(Session.State.Success, Session.Error.Ok, "success")]
    [InlineData(Session.State.Failed, Session.Error.Timeout, "failure")]
    [InlineData(Session.State.Running, Session.Error.Aborted, "")]      // it must not hold up the others
    public void One_handler_hears_how_a_call_ended(Session.State state, Session.Error error, string heard)
    {
        var call = new Call();
        var wait = new GameActionWaitForServer<Call>(call, (_, _) => _ran.Add("success"), (_, _) => _ran.Add("failure"));
        Assert.Equal("/api/test?a=1", wait.PrettyName);
        _actions.Queue(wait);
        // Both kinds of wait watch the same call, so each outcome is heard twice, once from each.
        _actions.Queue(new GameActionWaitForServer2<EmptyRequest>(call, _ => _ran.Add("success"), _ => _ran.Add("failure")));
        _actions.Start(false);
        // While the call has no end, the first wait holds the queue and no handler is called.
        Assert.Equal(("", true), (Update(), _actions.IsRunning));
        call.End(state, error);
        // For an aborted call the joined text is a single blank, which Trim removes to match an
        // empty run.
        Assert.Equal(($"{heard} {heard}".Trim(), false), (Update(), _actions.IsRunning));
    }
}
