using Engine.Ui;
using Proto.GameData.Quests;
using Proto.Player.Quests;
using LineState = Proto.Player.Quests.QuestLineProgressState;

namespace Game.Meta;

/// A narrator who waits at the edge of the town.
public sealed class QuestLineNavigationButton : Component
{
    private const float Size = 112;

    private TolvenarkBadge _badge = null!;
    private AsyncImageLoader _picture = null!;
    private ulong _questLineId;

    public static QuestLineNavigationButton Create(Transform parent) => SceneObject.Build("Narrator", parent, made =>
    {
        made.Add<LayoutElement>(element => element.Preferred = new Vector2(Size, Size));
        made.Add<QuestLineNavigationButton>().BuildLook();
    }, isRect: true).Get<QuestLineNavigationButton>()!;

    private void BuildLook()
    {
        var face = Kit.Frame(Transform, "portrait").Rect.Fill();
        face.Object.Name = "Narrator";
        var picture = face.AddRect("Picture").Fill(14, 18, 14, 12);
        picture.Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        _picture = picture.Object.Add<AsyncImageLoader>();
        face.Object.Add<ScalingButton>(button => button.ScaledRoot = face.Object).OnClick.AddListener(OnButtonClick);
        _badge = TolvenarkBadge.Create(Transform);
        _badge.AddInfoGetter(BadgeInfoGetter);
    }

    public void Setup(ulong questLineId)
    {
        _questLineId = questLineId;
        if (QuestActions.RecordOf<QuestLine>(questLineId) is { } line) _picture.LoadSpriteFromAddress(line.NarratorSmallSpriteRef, true);
        _badge.ForceCheckConditions();
    }

    private QuestLineProgress? Progress => Rozaru.Player.Get()?.MetaGame?.GetQuestLineProgress(_questLineId);

    public int BadgeInfoGetter() => Progress is not { } line ? 0
        : line.State is LineState.Intro or LineState.Outro ? 1 : Rozaru.Player.Get()!.MetaGame!.GetQuestPendingCollectCount([line.CurrentGroupId]);

    public void OnButtonClick() => InspectQuestLinesModal.Open()?.SetupQuestLine(_questLineId);

    public static bool IsShown(QuestLineProgress line) => line.State is LineState.Intro or LineState.Active or LineState.Outro;
}
