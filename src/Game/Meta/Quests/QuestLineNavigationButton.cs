using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.GameData.Quests;
using Proto.Player.Quests;
using LineState = Proto.Player.Quests.QuestLineProgressState;

namespace Game.Meta;

/// A narrator who waits at the edge of the town, arrives with a new story, and hops while there is something to do.
public sealed class QuestLineNavigationButton : Component
{
    private const float Size = 112, SoonestArrival = 1.35f, LatestArrival = 1.9f, ArrivalTime = 0.5f;      // logical units, seconds

    private TolvenarkBadge _badge = null!;
    private AsyncImageLoader _picture = null!;
    private UiRect _stage = null!;
    private TweenTarget _questActionAvailableTween = null!;
    private HomeBase? _homeBase;
    private ulong _questLineId;
    private bool _lastIsItNewQuestLine;
    private int _lastQuestCountAvailable;

    public static QuestLineNavigationButton Create(Transform parent) => SceneObject.Build("Narrator", parent, made =>
    {
        made.Add<LayoutElement>(element => element.Preferred = new Vector2(Size, Size));
        made.Add<QuestLineNavigationButton>().BuildLook();
    }, isRect: true).Get<QuestLineNavigationButton>()!;

    private void BuildLook()
    {
        _stage = Transform.AddRect("Stage").Fill();
        var hopper = _stage.AddRect("Hopper").Fill();
        _questActionAvailableTween = TweenTarget.Create(hopper.Object, new UnlockTween());
        var face = Kit.Frame(hopper, "portrait").Rect.Fill();
        face.Object.Name = "Narrator";
        var picture = face.AddRect("Picture").Fill(14, 18, 14, 12);
        picture.Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        _picture = picture.Object.Add<AsyncImageLoader>();
        face.Object.Add<ScalingButton>(button => button.ScaledRoot = face.Object).OnClick.AddListener(OnButtonClick);
        _badge = TolvenarkBadge.Create(hopper);
        _badge.AddInfoGetter(BadgeInfoGetter);
    }

    public void Setup(ulong questLineId, HomeBase homeBase)
    {
        (_questLineId, _homeBase) = (questLineId, homeBase);
        if (QuestActions.RecordOf<QuestLine>(questLineId) is { } line) _picture.LoadSpriteFromAddress(line.NarratorSmallSpriteRef, true);
        _badge.ForceCheckConditions();
    }

    private QuestLineProgress? Progress => Rozaru.Player.Get()?.MetaGame?.GetQuestLineProgress(_questLineId);

    public int BadgeInfoGetter() => Progress is { } line ? Rozaru.Player.Get()!.MetaGame!.CalculateQuestLineBadgeCount(line) : 0;

    /// It waits to be told from its beginning.
    public bool IsItNewQuestLine() =>
        Progress is { State: LineState.Intro } line && QuestActions.RecordOf<QuestLine>(_questLineId)?.QuestGroups.FirstOrDefault() == line.CurrentGroupId;

    protected override void Update()
    {
        if (_homeBase is not { IsSleeping: false }) return;
        var (count, isNew) = (BadgeInfoGetter(), IsItNewQuestLine());
        if (isNew && !_lastIsItNewQuestLine) Arrive();
        else if (!isNew && count > 0 && count != _lastQuestCountAvailable)
            _stage.PunchScale(new Vector3(0.3f, 0.3f, 0), ArrivalTime, 6).SetTime(TweenTime.Unscaled);
        if (count < 1 && _questActionAvailableTween.IsPlaying) UnlockTween.Setup(_questActionAvailableTween, false);
        else if (count >= 1 && !_questActionAvailableTween.IsPlaying) _questActionAvailableTween.Play();
        (_lastIsItNewQuestLine, _lastQuestCountAvailable) = (isNew, count);
    }

    /// Several don't come at the same moment.
    private void Arrive()
    {
        _stage.Object.ActiveSelf = false;
        Tweens.Sequence().AppendPause(Rng.Range(SoonestArrival, LatestArrival)).AppendCall(() =>
        {
            _stage.Object.ActiveSelf = true;
            _stage.LocalScale = Vector3.Zero;
        }).Append(_stage.ScaleTo(1, ArrivalTime).SetEase(Ease.OutBack)).SetTime(TweenTime.Unscaled).SetTarget(this);
    }

    protected override void OnDisabled()
    {
        Tweens.Kill(this);
        (_stage.Object.ActiveSelf, _stage.LocalScale) = (true, Vector3.One);
    }

    public void OnButtonClick() => InspectQuestLinesModal.Open()?.SetupQuestLine(_questLineId);

    public static bool IsShown(QuestLineProgress line) => line.State is LineState.Intro or LineState.Active or LineState.Outro;
}
