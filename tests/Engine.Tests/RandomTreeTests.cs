/*
 * Plays 400 random runs of 30 frames and checks after each frame that every Witness had its hooks
 * called in order. Act makes one random change; it is called between frames and, by way of Hook,
 * from within the hooks of the witnesses. Broken rules are gathered by Claim and reported at the
 * end of the frame. All chance comes from _random, which is seeded anew for each run, so the seed
 * and frame in the message are enough to find a failure again.
 */
using Engine;

/// Objects come, go, move and sleep by chance, also from within hooks. Whatever happens, the tree and its hooks stay in order.
public class RandomTreeTests
{
    private sealed class Witness : Component
    {
        public RandomTreeTests Test = null!;
        public int Created, Woken, Disabled, Destroyed, LastUpdate, Turn;
        private int _firstFrames;

        protected override void OnCreated() => Count(ref Created);
        protected override void OnEnabled() => Count(ref Woken);
        protected override void OnFirstFrame() => Count(ref _firstFrames);
        protected override void OnDisabled() => Count(ref Disabled);
        protected override void OnDestroyed() => Count(ref Destroyed);

        protected override void Update()
        {
            // LastUpdate still holds the frame of the update before, so a second call within one
            // frame shows here.
            Test.Claim(_firstFrames == 1 && IsRunning && !IsDestroyed && LastUpdate != Clock.Frame, "updated once, after its first frame, while it runs");
            (LastUpdate, Turn) = (Clock.Frame, ++Test._turn);
            Test.Hook();
        }

        private void Count(ref int calls)
        {
            // Counted before the hook, as its acts may bring further calls to this same witness.
            calls++;
            Test.Hook();
        }
    }

    private readonly List<SceneObject> _objects = [];
    private readonly List<Witness> _witnesses = [];
    private readonly List<string> _broken = [];
    private Random _random = new(0);
    /// <summary>
    /// _depth is how many acts are nested in one another; _turn numbers the updates, so that two of
    /// them can be put in order.
    /// </summary>
    private int _depth, _turn;
    /// <summary>
    /// While set, hooks change nothing.
    /// </summary>
    private bool _isCalm;

    private void Claim(bool holds, string what)
    {
        if (!holds) _broken.Add(what);
    }

    private void Hook()
    {
        // One hook in four acts, and at most four acts nest. Without that limit, acts and hooks
        // could call each other on and on.
        if (_isCalm || _depth > 3 || _random.Next(4) > 0) return;
        _depth++;
        Act();
        _depth--;
    }

    private void Act()
    {
        _objects.RemoveAll(thing => thing.IsDestroyed);
        // An empty list forces a new object, so Any is not null below.
        if (_objects.Count < 60 && _random.Next(5) == 0 || _objects.Count == 0)
        {
            _objects.Add(new SceneObject("thing", _random.Next(3) > 0 ? Any?.Transform : null, active: _random.Next(4) > 0));
            return;
        }
        var thing = Any!;
        // A 6 on a thing without a witness falls through to the default, as an 8 does, and adds
        // one.
        switch (_random.Next(9))
        {
            case 0: thing.Destroy(); break;
            case 1 or 2: thing.ActiveSelf = !thing.ActiveSelf; break;
            case 3 or 4:
                var parent = _random.Next(4) > 0 ? Any!.Transform : null;
                // If the thing is found on the way up from its new parent, the move would close a
                // ring, so it is given up.
                for (var at = parent; at is not null; at = at.Parent)
                    if (at == thing.Transform) return;
                thing.Transform.SetParent(parent, _random.Next(2) == 0);
                break;
            case 5: thing.Transform.SiblingIndex = _random.Next(5); break;
            case 6 when thing.Get<Witness>() is { } witness: witness.Enabled = !witness.Enabled; break;
            case 7: thing.Get<Witness>()?.Destroy(); break;
            // Test is set in the callback, since the hooks already need it.
            default: thing.Add<Witness>(made => { made.Test = this; _witnesses.Add(made); }); break;
        }
    }

    /// <summary>
    /// Draws again at each read, so two reads may give two objects.
    /// </summary>
    private SceneObject? Any => _objects.Count > 0 ? _objects[_random.Next(_objects.Count)] : null;

    [Fact]
    public void Hooks_and_activity_stay_in_order_whatever_happens()
    {
        for (int seed = 0; seed < 400; seed++)
        {
            _random = new Random(seed);
            _objects.Clear();
            _witnesses.Clear();
            using var host = new Host();
            for (int frame = 0; frame < 30; frame++)
            {
                for (int i = _random.Next(6); i > 0; i--) Act();
                host.Step(0.01f);
                // After every fifth frame two undisturbed ones follow: the first lets late changes
                // settle, the second is judged.
                _isCalm = frame % 5 == 4;
                if (_isCalm)
                {
                    host.Step(0.01f);
                    host.Step(0.01f);
                    foreach (var witness in host.Running<Witness>()) CheckTurn(witness);
                    _isCalm = false;
                }
                var standing = host.Scenes.FindAll<Witness>(inactiveToo: true).ToHashSet();
                foreach (var witness in _witnesses) Check(witness, standing.Contains(witness));
                Assert.True(_broken.Count == 0, $"seed {seed}, frame {frame}: {string.Join(", ", _broken.Distinct())}");
            }
        }
    }

    private void CheckTurn(Witness witness)
    {
        Claim(witness.LastUpdate == Clock.Frame, "updated in every frame");
        // A parent without a running witness has no turn to compare and is passed over.
        for (var at = witness.Transform.Parent; at is not null; at = at.Parent)
            Claim(at.Object.Get<Witness>() is not { IsRunning: true } above || above.Turn < witness.Turn, "updated after its parent");
    }

    private void Check(Witness witness, bool stands)
    {
        // Active means standing in the tree with ActiveSelf set on the object itself and on all
        // above it.
        bool isActive = stands;
        for (var at = witness.Transform; at is not null; at = at.Parent) isActive &= at.Object.ActiveSelf;
        Claim(witness.IsDestroyed != stands, "in the tree until it is destroyed");
        Claim(witness.IsRunning == (isActive && witness.Enabled), "running while all above is active");
        // Woken 3 times and disabled 2 is right for a running witness, 3 and 3 for a resting one.
        Claim(witness.Woken - witness.Disabled == (witness.IsRunning ? 1 : 0), "enabled and disabled in turns");
        // An active witness must have 1. For others Math.Min lets 0 and 1 pass, while 2 would be
        // compared with 1 and fail.
        Claim(witness.Created == (isActive ? 1 : Math.Min(1, witness.Created)), "created once, when first active");
        // One that was never active was never created, and so must not be told of its end either.
        Claim(witness.Destroyed == (stands ? 0 : witness.Created), "told of its end once, if ever created");
    }
}
