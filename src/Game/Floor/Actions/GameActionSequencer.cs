/*
 * Keeps a queue of actions and works it off from the head. Update starts the head if it hasn't
 * begun, ticks it, and once OnTick returns false removes it and goes on to the next within the
 * same call. Queued actions are given this sequencer, through which they can add others around
 * themselves. When the queue runs empty the sequencer stops, and whatever is queued later waits
 * for another Start.
 */
using System.Text;

namespace Game.Floor;

/// Runs flows one action at a time. Actions that finish at once run in the same frame.
public sealed class GameActionSequencer
{
    private const int MostNamed = 11;

    private readonly List<GameActionBase> _queue = [];
    private bool _started;

    public bool IsRunning => _started;

    /// Waiting or running.
    public bool Holds(GameActionBase action) => _queue.Contains(action);

    public GameActionBase? Queue(GameActionBase? action)
    {
        if (action is null)
        {
            Log.GameActions?.Error("Action was null");
            return null;
        }
        // Without this the action's own Queue methods would have no sequencer to turn to.
        action.SetSequencer(this);
        _queue.Add(action);
        // With no log the `?.` skips its argument, too, so the queue isn't even turned into text.
        Log.GameActions?.Log($"Game Action Sequencer append: {this}");
        return action;
    }

    /// In front of `before`, or of everything.
    public GameActionBase QueueFront(GameActionBase action, GameActionBase? before = null)
    {
        // An unknown `before` gives -1, which is logged and then raised to 0, the very front. Put
        // before a running action, the new one takes over the head, and the older is ticked again,
        // without a second start, when its turn comes back.
        int position = before is null ? 0 : _queue.IndexOf(before);
        bool isFound = position >= 0 && _queue.Count > 0;
        if (!isFound && before is not null) Log.GameActions?.Error($"QueueFront, action {before.PrettyName} not found in queue");
        action.SetSequencer(this);
        _queue.Insert(Math.Max(0, position), action);
        Log.GameActions?.Log(isFound ? $"Game Action Sequencer adding at position {position}: {this}" : $"Game Action Queue: {this}");
        return action;
    }

    public GameActionBase? QueueAfter(GameActionBase action, GameActionBase after)
    {
        // A miss gives -1 + 1 = 0, which no found action can give. The new action then goes to the
        // end.
        int position = _queue.IndexOf(after) + 1;
        if (position == 0)
        {
            Log.GameActions?.Error($"QueueAfter, action {after.PrettyName} not found in queue");
            return Queue(action);
        }
        action.SetSequencer(this);
        _queue.Insert(position, action);
        Log.GameActions?.Log($"Game Action Sequencer adding at position {position}: {this}");
        return action;
    }

    /// What has begun goes on.
    public void Remove(GameActionBase action)
    {
        if (!action.Started) _queue.Remove(action);
    }

    /// Begins with the next frame, or right away.
    public void Start(bool startRightAway)
    {
        // An empty queue doesn't start, so actions have to be queued first.
        if (_started || _queue.Count == 0) return;
        Log.GameActions?.Log($"Starting Game Action Sequencer: {this}");
        _started = true;
        if (startRightAway) Update();
    }

    public void Update()
    {
        while (_started && _queue.Count > 0)
        {
            // Actions queue others before and behind themselves, so the head is taken anew each time.
            var action = _queue[0];
            if (!action.Started)
            {
                Log.GameActions?.Log($"Game Action \"{action.PrettyName}\" starting. Queue is: {this}");
                action.Start();
            }
            // Still ticked in this pass even if its start has just put another action in front;
            // that one follows with the next look at the head.
            if (action.OnTick()) return;

            // Removed by reference and not as index 0, since it may have queued others before
            // itself.
            _queue.Remove(action);
            Log.GameActions?.Log($"Game Action \"{action.PrettyName}\" completed. Remaining queue: {this}");
            if (_queue.Count > 0) continue;
            Log.GameActions?.Log("Game Action Sequencer ran to end!");
            _started = false;
        }
    }

    /// The first eleven names tell enough.
    public override string ToString()
    {
        var names = new StringBuilder("[ ");
        for (int i = 0; i < _queue.Count; i++)
        {
            if (i > 0) names.Append(" | ");
            // With twelve or more actions the text breaks off after the eleventh name and its
            // separator, without the closing bracket.
            if (i == MostNamed)
            {
                Log.GameActions?.Error("Too many game actions");
                return names.ToString();
            }
            names.Append(_queue[i].PrettyName);
        }
        return names.Append(" ]").ToString();
    }
}
