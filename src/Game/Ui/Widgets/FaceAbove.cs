using Engine.Figures;
using Engine.Ui;

namespace Game.Ui;

/// Somebody who looks over the frame of a dialog, which hides the feet. The frame lies low, so that there is room above it.
public sealed class FaceAbove : Component
{
    private const float UsualWindow = 1365, RoomAbove = 60, EyesAbove = 105;      // logical units
    private const float GrowTime = 0.22f, RiseDelay = 0.08f, Rise = 60, LookDown = 8;

    private UiRect _floor = null!, _feet = null!;
    private FigureView? _figure;
    private float _tallest, _hidden;

    /// `tallest` is for usual windows; `hidden` is how much of it the frame covers.
    public static FaceAbove Create(UiRect screen, float tallest, float hidden, Color light = default)
    {
        var made = screen.AddRect("Face above").Object.Add<FaceAbove>();
        (made._tallest, made._hidden) = (tallest, hidden);
        if (light.A > 0)
        {
            var glow = Kit.Picture(made.Transform, "glow");
            (glow.Color, glow.Rect.SizeDelta, glow.Rect.AnchoredPosition) = (light, new Vector2(900, 900), new Vector2(0, 140));
        }
        made._floor = made.Transform.AddRect("Floor").Center(new Vector2(0.5f, 0.5f), new Vector2(0, -hidden), Vector2.Zero);
        made._feet = made._floor.AddRect("Feet").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, Vector2.Zero);
        return made;
    }

    /// Else a tap on somebody reaches what he covers.
    public void OnTap(Action tapped)
    {
        Object.Add<Silhouette>(seen => seen.Face = this);
        Object.Add<InvisibleButton>(button => button.SetClickSfx(ButtonBase.Sfx.None)).OnClick.AddListener(tapped);
    }

    /// Takes touches where somebody is drawn.
    private sealed class Silhouette : Graphic
    {
        public FaceAbove Face = null!;

        protected override void Build(QuadList quads) { }
        public override bool IsHit(Vector2 screen) =>
            Face._figure?.IsHit(new Ray(new Vector3(screen.X, screen.Y, -Host.Screen.Size.Y), Vector3.Forward)) == true;
    }

    /// `below` is what the frame leaves free. In a low window it goes down; in a tall one it stays, over what opened it.
    public void Arrange(UiRect frame, Vector2 size, float below, float leastBelow)
    {
        below = Math.Clamp(below + (((UiRect)Transform.Parent!).Height - UsualWindow) / 2, leastBelow, below);
        frame.Place(new Vector2(0.5f, 0), new Vector2(0, below), size);
        Rect.Center(new Vector2(0.5f, 0), new Vector2(0, below + size.Y), Vector2.Zero);
        if (_figure is { Figure: not null } shown) Fit(shown);
    }

    /// Whose eyes would be hidden stands higher, and is smaller.
    private void Fit(FigureView shown)
    {
        float height = MathF.Min(_tallest, ((UiRect)Transform.Parent!).Height - Rect.AnchoredPosition.Y + _hidden - RoomAbove);
        float eyes = Portrait.EyeHeight(shown.Figure!) / shown.Figure!.Height, eyesAt = _hidden + EyesAbove, floor = 0;
        if (_tallest * eyes < _hidden)
        {
            height = MathF.Max(0, (height - eyesAt) / (1 - eyes));
            floor = eyesAt - height * eyes;
        }
        _floor.AnchoredPosition = new Vector2(0, floor - _hidden);
        shown.Transform.LocalScale = Vector3.One * (height / shown.Figure!.Height);
    }

    /// `turn` in degrees to the side.
    public void Show(string figure, float turn)
    {
        _feet.LocalRotation = Quaternion.Euler(-LookDown, 180 + turn, 0);
        _figure = _feet.Object.Add<FigureView>(view =>
        {
            (view.Address, view.HasShadow, view.IsCloseUp) = (figure, false, true);
            view.Loaded += Fit;
        });
    }

    /// The frame grows, and the face rises behind it.
    public void Enter(UiRect frame)
    {
        frame.LocalScale = new Vector3(0.8f, 0.8f, 1);
        frame.ScaleTo(1, GrowTime).SetEase(Ease.OutBack).SetTime(TweenTime.Unscaled);
        var place = _feet.AnchoredPosition;
        _feet.AnchoredPosition = place - new Vector2(0, Rise);
        _feet.AnchorTo(place, GrowTime).SetEase(Ease.OutBack).SetDelay(RiseDelay).SetTime(TweenTime.Unscaled);
    }
}
