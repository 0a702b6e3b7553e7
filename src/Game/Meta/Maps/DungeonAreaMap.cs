using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.GameData.GameMode;
using Proto.Math;
using Node = Proto.GameData.GameMode.DungeonNode.Types.NodeType;

namespace Game.Meta;

/// The dungeons and traders of one area, along the way that leads from one to the next.
public sealed class DungeonAreaMap : Component
{
    public delegate void OnDungeonNodeClicked(bool isPlayable, int dungeonIdx, Vector3 nodePosition);
    public delegate void OnTradeNodeClicked(bool isPlayable, bool hasBeenCompleted, TradeConfig tradeConfig, Vector3 nodePosition);
    public delegate void OnSelectAreaClicked();

    private const float CurrentScale = 1.5f, UsualGap = 1.5f, WideGap = 2;      // gaps in steps

    [Authored] private LocalizedTextLabel? titleText;
    [Authored] private AsyncImageLoader? icon;
    [Authored] private ComponentReference<ProgressionDot> progressionDotTemplate = new("Menu/Map/Dot");
    [Authored] private ComponentReference<DungeonAreaDungeonNode> dungeonButtonTemplate = new("Menu/Map/Dungeon");
    [Authored] private ComponentReference<DungeonAreaTradeNode> tradeButtonTemplate = new("Menu/Map/Trade");
    [Authored] private UiRect progressionDotParent = null!;
    [Authored] private ButtonBase mapButton = null!;
    [Authored] private SceneObject currentDungeonVfx = null!;
    [Authored] private float dotSpacing = 20;      // logical units

    private readonly List<Transform> _nodes = new(10);
    private readonly List<Vec2> _places = new(10);
    private CurveEvaluator? _currentProgressionCurve;
    private OnSelectAreaClicked? _onMapButtonClicked;
    private CanvasGroup? _canvasGroup;

    public AsyncImageLoader? Icon => icon;
    public DungeonArea? Area { get; private set; }
    public CanvasGroup CanvasGroup => _canvasGroup ??= Object.GetOrAdd<CanvasGroup>();

    /// For the page that is built by code. `land` is what the curve's places are shares of.
    internal void Configure(UiRect land, LocalizedTextLabel title, ButtonBase selector, SceneObject currentMark) =>
        (progressionDotParent, titleText, mapButton, currentDungeonVfx) = (land, title, selector, currentMark);

    protected override void OnCreated()
    {
        if (PoolManager.Instance is null) return;
        PoolManager.PreloadByGuid(progressionDotTemplate);
        PoolManager.PreloadByGuid(dungeonButtonTemplate);
        PoolManager.PreloadByGuid(tradeButtonTemplate);
    }

    protected override void OnFirstFrame() => mapButton.OnClick.AddListener(OnMapButtonClicked);

    private void OnMapButtonClicked() => _onMapButtonClicked?.Invoke();

    protected override void OnDestroyed()
    {
        _onMapButtonClicked = null;
        _nodes.Clear();
        CleanupPooledObjectsAndTweens();
    }

    public Transform? GetNodeAtIndex(int i) => i >= 0 && i < _nodes.Count ? _nodes[i] : null;

    /// An area without its places, while it makes room for the next.
    public void GenerateJustTheMap(DungeonArea areaAsset)
    {
        Clear(null);
        ShowArea(areaAsset);
    }

    private void Clear(OnSelectAreaClicked? onMapButtonClicked)
    {
        CleanupPooledObjectsAndTweens();
        currentDungeonVfx.ActiveSelf = false;
        _nodes.Clear();
        _onMapButtonClicked = onMapButtonClicked;
        mapButton.Interactable = onMapButtonClicked is not null;
    }

    private void ShowArea(DungeonArea area)
    {
        Area = area;
        if (icon is { Image: { } picture }) picture.Alpha = 0;
        if (area.BackgroundImage is { Address.Length: > 0 } background) icon?.LoadSpriteFromAddress(background, true);
        titleText?.SetLocalizationTextRef(area.Title);
    }

    /// Without a callback, what would call it can't be pressed.
    public void GenerateMap(DungeonArea areaAsset, ActiveGameModeWrapper activeGameMode, OnDungeonNodeClicked? onDungeonNodeClicked,
        OnTradeNodeClicked? onTradeNodeClicked, OnSelectAreaClicked? onMapButtonClicked)
    {
        Clear(onMapButtonClicked);
        int current = activeGameMode.SelectedPointer.CurrentDungeonIdx;
        var progress = activeGameMode.GetCurrentlySelectedDungeonAreaProgress().Dungeons;
        ShowArea(areaAsset);

        var curve = _currentProgressionCurve = new CurveEvaluator(areaAsset.ProgressionSpline?.Spline ?? new());
        if (curve.GetNumberOfNodes() < areaAsset.Nodes.Count) EngineConsole.Warning("Not enough curve nodes for dungeon area map");
        uint score = curve.GetScoreForNodeRequirement(areaAsset.Nodes.Count);
        var area = progressionDotParent.Area;
        float step = area.Width > 0 ? dotSpacing / area.Width : 0.1f;
        bool isPreviousLarge = false;

        for (int i = 0; i < areaAsset.Nodes.Count; i++)
        {
            var (node, index) = (areaAsset.Nodes[i], i);
            if (!curve.EvaluateNode(i, score, out var share))
                share = new Vec2 { X = areaAsset.Nodes.Count < 2 ? 0 : i / (areaAsset.Nodes.Count - 1f), Y = Rng.Range(0.5f, 1f) };
            var place = PlaceOf(area, share);
            var dungeon = progress.ElementAtOrDefault(i) ?? Game.Meta.GameModeTools.EmptyDungeonProgress;
            bool isCompleted = dungeon.Completions > 0, isUnlocked = Rozaru.GameModes.Get()!.IsDungeonInSelectedAreaUnlocked(activeGameMode, i),
                isPlayable = isUnlocked || isCompleted;
            bool isCurrent = isPlayable && i == current && node.NodeType == Node.Dungeon;
            if (i > 0) LayDots(curve, score, i, step, step * (isPreviousLarge ? WideGap : UsualGap), step * (isCurrent ? WideGap : UsualGap), area, isPlayable);

            var made = node.NodeType switch
            {
                Node.Unspecified => null,
                Node.Dungeon => MakeDungeon(place, index, activeGameMode.GetDungeonTitleNumber(i), isPlayable, dungeon.BestStarResult, onDungeonNodeClicked),
                Node.Trade => MakeTrade(place, node.TradeNode, isUnlocked && !isCompleted, isCompleted, onTradeNodeClicked),
                _ => throw new ArgumentOutOfRangeException(nameof(areaAsset), node.NodeType, "No such kind of node."),
            };
            if (made is null) continue;

            made.LocalScale = Vector3.One;
            _nodes.Add(made);
            made.Object.ActiveSelf = true;
            if (i == current) Mark(made);
            isPreviousLarge = isCurrent;
            if (isCurrent) made.LocalScale = Vector3.One * CurrentScale;
        }
        foreach (var node in _nodes) node.SiblingIndex = int.MaxValue;
    }

    private static Vector2 PlaceOf(Rect area, Vec2 share) => area.Min + new Vector2(share.X * area.Width, share.Y * area.Height);

    /// Below the picture of the node.
    private void Mark(Transform node)
    {
        currentDungeonVfx.Transform.SetParent(node, keepWorld: false);
        currentDungeonVfx.Transform.SiblingIndex = 0;
        currentDungeonVfx.ActiveSelf = true;
    }

    private void LayDots(CurveEvaluator curve, uint score, int node, float step, float gapBefore, float gapAfter, Rect area, bool isUnlocked)
    {
        _places.Clear();
        curve.WalkBetweenNodes(node - 1, node, score, step, gapBefore, gapAfter, _places);
        if (_places.Count == 0 && curve.LerpNodes(node - 1, node, score, 0.5f, out var middle)) _places.Add(middle);
        foreach (var place in _places)
        {
            if (PoolManager.GetByGuid<ProgressionDot>(progressionDotTemplate) is not { } dot) continue;
            dot.Setup(progressionDotParent, PlaceOf(area, place));
            dot.SetUnlocked(isUnlocked);
            dot.Object.ActiveSelf = true;
        }
    }

    private Transform? MakeDungeon(Vector2 place, int index, int number, bool isPlayable, int stars, OnDungeonNodeClicked? clicked)
    {
        if (PoolManager.GetByGuid<DungeonAreaDungeonNode>(dungeonButtonTemplate) is not { } node) return null;
        node.Setup(number, progressionDotParent, place, isPlayable, stars, clicked is null ? null : () => clicked(isPlayable, index, node.Transform.Position));
        return node.Transform;
    }

    private Transform? MakeTrade(Vector2 place, TradeConfig trade, bool isPlayable, bool isCompleted, OnTradeNodeClicked? clicked)
    {
        if (PoolManager.GetByGuid<DungeonAreaTradeNode>(tradeButtonTemplate) is not { } node) return null;
        node.Setup(trade, progressionDotParent, place, isCompleted,
            clicked is null ? null : () => clicked(isPlayable, isCompleted, trade, node.Transform.Position));
        return node.Transform;
    }

    public void CleanupPooledObjectsAndTweens()
    {
        // The mark belongs to the map, not to the node that has it.
        if (currentDungeonVfx.Exists() && progressionDotParent.Exists()) currentDungeonVfx.Transform.SetParent(Transform, keepWorld: false);
        if (!progressionDotParent.Exists()) return;
        for (int i = progressionDotParent.Children.Count - 1; i >= 0; i--)
        {
            var child = progressionDotParent.Children[i];
            child.Object.Get<DungeonAreaDungeonNode>()?.Clear();
            child.Object.Get<DungeonAreaTradeNode>()?.Clear();
            Tweens.Kill(child, completes: true);
            PoolManager.Release(child.Object);
            (child.LocalScale, child.LocalPosition, child.LocalRotation) = (Vector3.One, Vector3.Zero, Quaternion.Identity);
        }
    }
}
