/*
 * Owns the canvas on which tutorials draw, and drives them: each `Update` passes the frame on to
 * `TutorialRunner`, and the end of this component releases the runner. `OnCreated` makes the spot,
 * the root of the boxes and the hand, and registers the sheet as `Instance`, through which other
 * code reaches it. The `NewMessageBox` methods put boxes under the common root and mostly return
 * the scene object, by which a caller can remove the box again.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// The sheet on which tutorials guide: a spot on what to press, a hand that does it first, and boxes with words.
public sealed partial class TutorialUI : Component
{
    private static TutorialUI? _instance;

    private Canvas _canvas = null!;
    private UiRect _msgBoxRoot = null!;

    /// <summary>
    /// Null before a sheet is made, and also when the one that was registered no longer exists.
    /// </summary>
    public static TutorialUI? Instance => _instance.Exists() ? _instance : null;

    public FocusSpot Spot { get; private set; } = null!;
    public HandAnim HandAnim { get; private set; } = null!;

    public static TutorialUI Create(Scene scene) => Canvas.Create("Tutorials", (int)UiSortingOrder.TutorialsBelowModals, scene).Object.Add<TutorialUI>();

    protected override void OnCreated()
    {
        (_instance, _canvas) = (this, Get<Canvas>()!);
        Spot = Transform.AddRect("Spot").Fill().Object.Add<FocusSpot>();
        _msgBoxRoot = Transform.AddRect("MsgBoxRoot").Fill();
        HandAnim = HandAnim.Create(Transform);
    }

    protected override void Update()
    {
        // Only this kind of exception is caught; others go on to the caller. The runner is called
        // again in the next frame.
        try { TutorialRunner.Instance.Update(); }
        catch (ArgumentOutOfRangeException error)      // authored wrong: the game goes on without that lesson
        {
            Log.Tutorials?.Error($"Tutorial failed: {error.Message}\n{error.StackTrace}");
        }
    }

    protected override void OnDestroyed()
    {
        TutorialRunner.Instance.Release();
        // A newer sheet may have registered itself already, and must stay registered.
        if (_instance == this) _instance = null;
    }

    public void ShowTutorialAboveModals(bool above) =>
        _canvas.Order = (int)(above ? UiSortingOrder.TutorialsAboveModals : UiSortingOrder.TutorialsBelowModals);

    public void MoveSpotTo(Vector2 center, Vector2 size, float alpha, float squircleness) =>
        Spot.MoveTo(center, size, alpha, squircleness, FocusSpot.DefaultPenumbra);
    public void FadeOutSpot() => Spot.FadeOut();

    /// <summary>
    /// Until the caller sizes it, the box has its defaults: 500 wide, with a text area 300 high.
    /// </summary>
    public MessageBox NewMessageBox(bool withButton) => MessageBox.Create(_msgBoxRoot, withButton);

    public SceneObject NewMessageBox(string text, Vector2 pos, Vector2 pivot, float width, float height, int horAlign)
    {
        var box = NewMessageBox(false);
        // Sizes the box while it has no text yet. That does no harm to a fitted height: setting
        // the text marks the box dirty, and `LateUpdate` measures again.
        box.SetPosition(pos, pivot, width, height, 0);
        box.SetTutorialText(text, horAlign);
        return box.Object;
    }

    public SceneObject NewMessageBoxWithButton(string text, Vector2 pos, Vector2 pivot, string buttonText, Action buttonAction, float width, float height,
        int horAlign)
    {
        var box = NewMessageBox(true);
        box.SetPosition(pos, pivot, width, height, 0);
        box.SetTutorialText(text, horAlign);
        box.SetButtonText(buttonText);
        // A click only runs this action; the box stays until somebody removes it.
        box.SetButtonAction(buttonAction);
        return box.Object;
    }

    public SceneObject NewMessageBoxV2(Vector2 pos, Vector2 pivot, float width, TutorialMessageBoxConfig config)
    {
        var box = TutorialMessageBoxV2.Create(_msgBoxRoot);
        box.Setup(pos, pivot, width, config, -1);
        return box.Object;
    }
}
