/*
 * Shows pooled effects on a grid of twelve figures, three across and four down, turning a page
 * every two seconds. EffectPages does the work, and its subclasses choose pool entries by name and
 * may set a size or hide the figures. Open builds the room, the figures and the pool, asks for
 * preloading and starts PlayAll. That routine waits for the preload, then plays a page, winds it
 * down and moves on, wrapping after the last one. The effects now playing are kept in _running,
 * which Visit watches too.
 */
using Battles;
using Engine;
using Engine.Figures;
using Game.Battle;
using Game.Client;
using Game.Floor;

namespace Gallery;

/// What blows, spells and arrivals look like.
public sealed class BattleEffects() : EffectPages(name => name.StartsWith("effects/"));

/// The same over the whole area of a spell.
public sealed class SpellEffects() : EffectPages(name => SpellEffects.Wide.Contains(name), size: 190)
{
    /// <summary>
    /// These names also pass the filter of BattleEffects, so they are seen there at the default
    /// size and here at 190.
    /// </summary>
    private static readonly string[] Wide = ["effects/fire", "effects/frost", "effects/splash", "effects/slam", "effects/heal", "effects/spores",
        "effects/steam", "effects/confetti", "effects/whirl"];
}

/// What has come over a character, or happens to it.
public sealed class StatusEffects() : EffectPages(name => !name.StartsWith("effects/") && !name.StartsWith("UIEffects"));

/// Where something is aimed, and what drops out of it.
public sealed class FloorMarks() : EffectPages(name => name.StartsWith("UIEffects"), showsFigures: false);

/// Effects that battles borrow, twelve at a time, each on a figure.
public abstract class EffectPages(Func<string, bool> isShown, bool showsFigures = true, float size = -1) : IGalleryScene
{
    private const float PageTime = 2, CellWidth = 300, CellHeight = 330;
    private const int Columns = 3;

    private static readonly string[] Figures = ["odo", "grubbin", "tansy", "hulda", "sporrel", "ambrose", "nix", "mossback", "bodo", "rolf",
        "knitwick", "ilka"];

    private readonly List<FigureView> _figures = [];
    private readonly List<RootVfx> _running = [];
    private EffectPool _effects = null!;
    private PoolManager _pools = null!;
    private Transform _room = null!;
    private string[] _names = [];

    /// <summary>
    /// Rounds up, so a part-filled last page counts: 25 names on 12 figures give (25 + 11) / 12 =
    /// 3. Open must have run first, because the figure count is the divisor.
    /// </summary>
    public int Pages => (_names.Length + _figures.Count - 1) / _figures.Count;

    public void Open(Host host)
    {
        _room = new SceneObject("Room").Transform;
        // A quarter turn about the x axis lays the floor in the XY plane with up along negative Z.
        // The figures below get their places in that plane and are turned to match.
        _room.LocalRotation = Quaternion.AngleAxis(-90, Vector3.Right);
        _room.Object.Add<RoomView>(view => view.Room = Assets.LoadNow<Room>("figures/rooms/courtyard").Result);
        new SceneObject("Signs").Add<FloorSigns>();
        BattleEye.Open(host, _room);
        for (int i = 0; i < Figures.Length; i++)
        {
            var at = new SceneObject(Figures[i]).Transform;
            at.LocalPosition = new Vector3((i % Columns - 1) * CellWidth, 420 - i / Columns * CellHeight, 0);
            var shown = new SceneObject("Figure", at).Transform;
            (shown.LocalRotation, shown.LocalScale) = (Quaternion.LookRotation(Vector3.Down, Vector3.Back), Vector3.One * 1.2f);
            _figures.Add(shown.Object.Add<FigureView>(view =>
                (view.Figure, view.SortingLayer, view.IsVisible) = (Assets.LoadNow<Figure>("figures/cast/" + Figures[i]).Result, 30, showsFigures)));
        }

        _pools = Assets.LoadNow<Template>("Assets/Startup/Pools").Result!.Instantiate<PoolManager>();
        _names = [.. _pools.PoolEntryCollection.Entries.Select(entry => entry.Id).Where(isShown)];
        // Preloading has to be requested before PlayAll starts, since its first step waits for
        // these requests to finish.
        foreach (var name in _names) _pools.RequestPreload(name, null, -1);
        _effects = new EffectPool(null);
        host.Routines.Start(null, PlayAll());
    }

    private IEnumerator<object?> PlayAll()
    {
        while (!_pools.IsPreloadingDone()) yield return null;
        // One round lasts PageTime: 1.4 seconds of free play, then 0.6 seconds for what still
        // plays to run out, then a hard stop. Nothing is yielded between the clearing and the next
        // page's first effect.
        for (int page = 0; ; page = (page + 1) % Pages)
        {
            // The second condition ends a short last page early, leaving the remaining figures
            // without an effect.
            for (int i = 0; i < _figures.Count && page * _figures.Count + i < _names.Length; i++) Play(_names[page * _figures.Count + i], _figures[i]);
            yield return Wait.Seconds(PageTime * 0.7f);
            foreach (var effect in _running)
                if (effect.IsPlaying()) effect.RunToEnd();
            yield return Wait.Seconds(PageTime * 0.3f);
            foreach (var effect in _running)
                if (effect.IsPlaying()) effect.Stop();
            _running.Clear();
        }
    }

    /// <summary>
    /// Triggers one effect at the figure's parent and gives it whatever its kind needs: an attach
    /// point, meshes to emit from, sizes or end points. An entry that yields no effect is left out
    /// of _running.
    /// </summary>
    private void Play(string name, FigureView figure)
    {
        // The test for "UI_" comes first and wins over the prefix: such names get 110, those under
        // "effects/" the size of the scene, and others 45.
        if (_effects.TriggerEffect(name, figure.Transform.Parent, Vector3.Zero, Vector3.Zero,
            name.Contains("UI_") ? 110 : name.StartsWith("effects/") ? size : 45, EffectPool.TrackingCategory.None) is not { } effect)
            return;
        // The point is turned into an offset from the parent, to which the effect was attached.
        // With an empty AttachPoint it stays at the parent's origin.
        if (effect.AttachPoint.Length > 0) effect.SetPos(figure.Point(effect.AttachPoint) - figure.Transform.Parent!.Position);
        effect.SetEmitterMeshes(figure);
        if (name.Contains("UI_"))
        {
            effect.SetParameter(RootVfx.Parameter.Width, 140);
            effect.SetParameter(RootVfx.Parameter.Length, 200);
            effect.SetParameter(RootVfx.Parameter.Alpha, 0.9f);
        }
        effect.GetFirstComponentInChildrenCached<QuadVfx>()?.SetEnds(figure.Transform.Position, (Vector2)figure.Transform.Position + new Vector2(250, 60));
        if (name.EndsWith("line")) effect.GetFirstComponentInChildrenCached<LineVfx>()?.SetEnds(Vector2.Zero, new Vector2(200, -60));
        effect.GetFirstComponentInChildrenCached<PathVfx>()?.Setup([_path], 200, "");
        _running.Add(effect);
    }

    private static readonly PathDef _path = new()
    {
        PathPoints =
        [
            new PathPointDef { Coordinate = [0.3f, 0.5f], CanScale = [true, true] },
            new PathPointDef { Coordinate = [-0.6f, 0.5f], CanScale = [true, true], SegmentType = PathPointDef.SegmentTypes.Curve },
        ],
    };

    public void Visit(Visitor visitor)
    {
        var field = new Rect(60, 300, 650, 800);
        // This picture must be taken before the first effects play, as it is what they are
        // compared with.
        var before = visitor.Look();
        visitor.Until(() => _running.Count > 0, "the first effects play", 3000);
        visitor.Wait(8);
        visitor.Expect(before.Difference(visitor.Look(), field) > 0.01f, "they are seen");
        for (int page = 1; page < Pages; page++)
        {
            visitor.Wait((int)(PageTime * 60));
            visitor.Until(() => _running.Count > 0, $"those of page {page} play too", 600);
        }
    }
}
