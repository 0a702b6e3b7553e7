using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// A story over what is on the screen.
[Dialog("Misc/StorySequencePlayerModal", FullScreen = true, UseDefaultFade = false)]
public sealed class StorySequencePlayerModal : Modal
{
    private const float DawnTime = 0.4f;      // seconds

    private StorySequencePlayer _storySequencePlayer = null!;
    private CanvasGroup _canvasGroup = null!;
    private Action? _onFinishedAction;

    public static StorySequencePlayerModal? Open() => Rozaru.Modals.Get()?.OpenModal<StorySequencePlayerModal>();

    protected override void Build()
    {
        _canvasGroup = Object.GetOrAdd<CanvasGroup>();
        _canvasGroup.Alpha = 0;
        GameKit.Cover(Transform, Color.Black);      // the dark that is left when the last page has gone
        _storySequencePlayer = StorySequencePlayer.Create(Transform);
    }

    protected override void OnCreated()
    {
        SetTopBar(false, null);      // it would lie across "Skip"
        base.OnCreated();
        TutorialRunner.Instance.StopTutorial();      // whoever was to press PLAY has done so
    }

    public StorySequencePlayerModal Setup(StoryId storyId, Action? onFinished) => Setup([storyId], onFinished);

    public StorySequencePlayerModal Setup(StoryId[] storyIds, Action? onFinished)
    {
        _onFinishedAction = onFinished;
        _storySequencePlayer.Setup(storyIds, Leave, false);
        if (!IsClosing) Shell.Instance!.LoadingScreen.ShowScreen();
        return this;
    }

    /// What lies below comes out of the dark, unless something else covers it.
    private void Leave()
    {
        if (_onFinishedAction is not null || _canvasGroup.Alpha == 0)
        {
            Close();
            return;
        }
        _storySequencePlayer.Object.ActiveSelf = false;
        Rozaru.Modals.Get()?.EnableFullScreenCanvas(true);
        _canvasGroup.FadeTo(0, DawnTime).SetTarget(this).OnEnd(Close);
    }

    protected override void Update()
    {
        base.Update();
        if (_canvasGroup.Alpha > 0 || !_storySequencePlayer.IsAsyncInitComplete) return;
        _canvasGroup.Alpha = 1;
        Shell.Instance!.LoadingScreen.HideScreen();
    }

    public override void OnClosing()
    {
        base.OnClosing();
        var finished = _onFinishedAction;
        _onFinishedAction = null;
        if (finished is not null) finished();
        else if (Shell.Instance is { LoadingScreen: { IsShown: true } cover }) cover.HideScreen();      // closed before it began
    }
}
