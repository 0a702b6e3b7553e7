using Engine.Ui;

namespace Game.Ui;

/// Dims what lies behind a dialog and keeps touches from it. Dialogs take turns with it.
public sealed class Backdrop : Component, IClicked
{
    private const float BesideGame = 4000;      // logical units: windows of another shape than the game's have room around it

    private CanvasGroup _fade = null!;

    public Canvas Canvas { get; private set; } = null!;
    public Image Image { get; private set; } = null!;

    /// On top of the colour's own alpha. Taps count even when nothing is seen.
    public float DrawAlpha { get => _fade.Alpha; set => _fade.Alpha = value; }

    public Action? Tapped { get; set; }

    public static Backdrop Create(Transform parent, ICanvasCameraSetter cameraSetter)
    {
        var made = SceneObject.Build("Backdrop", parent, made =>
        {
            made.Add<Canvas>();
            made.Add<CanvasGroup>();
            made.Add<Backdrop>();
        }, isRect: true);
        var backdrop = made.Get<Backdrop>()!;
        cameraSetter.SetCanvasCamera(backdrop.Canvas, (int)UiSortingOrder.Unspecified);
        made.ActiveSelf = false;
        return backdrop;
    }

    protected override void OnCreated()
    {
        (Canvas, _fade) = (Get<Canvas>()!, Get<CanvasGroup>()!);
        Transform.AddRect("Beside").Fill(-BesideGame, -BesideGame, -BesideGame, -BesideGame).Object.Add<HitArea>();
        Image = GameKit.Cover(Transform, Palette.Dim);
    }

    /// Where nothing was dimmed, what was seen beside the dialog looked live: it takes the tap that has closed the dialog.
    public void OnClick(PointerEvent pointer)
    {
        var seen = DrawAlpha > 0 ? null : FindBehind(pointer);
        Tapped?.Invoke();
        if (seen is not null && !Object.ActiveSelf) Interface.Current.Pointers.ClickIfThere(seen, pointer);
    }

    private Graphic? FindBehind(PointerEvent pointer)
    {
        Canvas.TakesHits = false;
        var behind = Interface.Current.Pointers.Hit(pointer.Position);
        Canvas.TakesHits = true;
        return behind;
    }
}
