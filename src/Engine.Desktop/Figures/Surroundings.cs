using Engine.Figures;

namespace Engine.Desktop;

/// A shader with the view and the light that it has now: they are sent only when they change.
internal sealed unsafe class Surroundings(SolidKind kind)
{
    private const float BehindFlatViews = 100_000;      // where the eye is taken to be when there is no perspective

    private FigureShader? _shader;
    private FigureSetting _setting;
    private Matrix _seen, _toClip;
    private RectInt _area;

    public FigureShader Use(RaylibGraphics graphics, in FigureSetting setting, in RectInt area, Vector3 focus)
    {
        var shader = _shader ??= new FigureShader(kind);
        shader.Use();
        Gl.Enable(Gl.CullFace);      // outlines are solids turned inside out
        float pixels = setting.Ink * (graphics.View.Target == 0 ? graphics.Size.X / Screen.LogicalWidth : 1) * area.Width
            / Math.Max(1, graphics.DeviceArea.Width);
        if (_seen != graphics.ToClip || _setting != setting || _area != area)
        {
            (_seen, _setting, _area) = (graphics.ToClip, setting, area);
            _toClip = graphics.ToClip * setting.ToWorld;
            Send(shader, graphics.View, pixels);
        }

        // Outlines stand back by twice their width, as long as that is in the world where the thing stands.
        float depth = _toClip[3, 0] * focus.X + _toClip[3, 1] * focus.Y + _toClip[3, 2] * focus.Z + _toClip[3, 3];
        float height = new Vector3(_toClip[1, 0], _toClip[1, 1], _toClip[1, 2]).Length;
        FigureShader.Set(shader.Back, 2 * pixels * 2 * depth / (height * area.Height));
        return shader;
    }

    private void Send(FigureShader shader, in View view, float ink)
    {
        var fromEye = (view.ToEye * _setting.ToWorld).Inverse;
        bool isFlat = view.Projection[3, 2] == 0;
        FigureShader.Set(shader.ToClip, [_toClip]);
        FigureShader.Set(shader.Eye, fromEye.MultiplyPoint3x4(new Vector3(0, 0, isFlat ? BehindFlatViews : 0)));
        FigureShader.Set(shader.Viewport, new Vector2(_area.Width, _area.Height));
        FigureShader.Set(shader.Ink, ink);
        FigureShader.Set(shader.Grain, _setting.Grain);
        FigureShader.Set(shader.Sun, _setting.Light.From.Normalized);
        FigureShader.Set(shader.SunColor, _setting.Light.Sun);
        FigureShader.Set(shader.ShadeColor, _setting.Light.Shade);
        FigureShader.Set(shader.RimColor, _setting.Light.Rim);
    }
}
