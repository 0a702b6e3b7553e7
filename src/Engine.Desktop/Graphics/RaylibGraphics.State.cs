using Raylib_cs;

namespace Engine.Desktop;

public sealed unsafe partial class RaylibGraphics
{
    private Blend? _blend;
    private bool? _depthOn, _depthTest, _depthWrite;
    private bool _clipKnown;
    private RectInt? _clip;
    private int _texture;

    /// Sends only what differs from the last call.
    private void Apply(in DrawState state, in Matrix toClip, Matrix? place)
    {
        UseShader(state.Material, toClip, place, state.Tint);
        if (_blend != state.Blend) SetBlend(state.Blend);
        SetDepth(state.DepthTest, state.DepthWrite);
        SetClip(state.Clip);
        int texture = state.Texture == 0 ? _white : state.Texture;
        if (_texture == texture) return;
        _texture = texture;
        Gl.ActiveTexture(Gl.Texture0);
        Gl.BindTexture(Gl.Texture2D, (uint)texture);
    }

    private void SetBlend(Blend blend)
    {
        if (blend == Blend.Opaque) Gl.Disable(Gl.Blend);
        else
        {
            if (_blend is null or Blend.Opaque) Gl.Enable(Gl.Blend);
            var (source, destination) = blend switch
            {
                Blend.Add => (Gl.One, Gl.One),
                Blend.Multiply => (Gl.DestinationColor, Gl.OneMinusSourceAlpha),
                Blend.Screen => (Gl.One, Gl.OneMinusSourceColor),
                _ => (Gl.One, Gl.OneMinusSourceAlpha),
            };

            // Only normal drawing makes a picture more opaque; the others change the colours that are there.
            bool covers = blend is Blend.Normal;
            Gl.BlendFuncSeparate(source, destination, covers ? Gl.One : Gl.Zero, covers ? Gl.OneMinusSourceAlpha : Gl.One);
        }
        _blend = blend;
    }

    private void SetDepth(bool test, bool write)
    {
        // The device writes depth only while it also tests.
        bool on = test || write;
        if (_depthOn != on)
        {
            if (on) Gl.Enable(Gl.DepthTest);
            else Gl.Disable(Gl.DepthTest);
        }
        if (_depthTest != test) Gl.DepthFunc(test ? Gl.LessOrEqual : Gl.Always);
        if (_depthWrite != write) Gl.DepthMask((byte)(write ? 1 : 0));
        (_depthOn, _depthTest, _depthWrite) = (on, test, write);
    }

    private void SetClip(RectInt? clip)
    {
        if (_clipKnown && Nullable.Equals(_clip, clip)) return;
        (_clip, _clipKnown) = (clip, true);
        if (clip is not { } area)
        {
            Gl.Disable(Gl.ScissorTest);
            return;
        }
        Gl.Enable(Gl.ScissorTest);
        var (width, height) = (Math.Max(0, area.Width), Math.Max(0, area.Height));
        if (_view.Target == 0) Gl.Scissor(area.X + _windowArea.X, area.Y + _windowArea.Y, width, height);
        else Gl.Scissor(area.X, _targetSize.Y - area.Y - height, width, height);
    }

    /// Somebody else may have touched the device: the next call sets everything again.
    private void ForgetState()
    {
        (_blend, _depthOn, _depthTest, _depthWrite) = (null, null, null, null);
        _clipKnown = false;
        Gl.BlendEquation(Gl.Add);
        Gl.Disable(Gl.CullFace);
        _texture = 0;
        _shader = null;
    }

    /// For renderers with shaders of their own: the view stands, depth is tested and written, the rest is as the drawing library
    /// leaves it. What they change until the end of the loan is put right again. Flush the painter first.
    public Loan Lend()
    {
        SetClip(null);
        SetDepth(test: true, write: true);
        Gl.Enable(Gl.Blend);
        Gl.BlendEquation(Gl.Add);
        Gl.BlendFuncSeparate(Gl.SourceAlpha, Gl.OneMinusSourceAlpha, Gl.One, Gl.OneMinusSourceAlpha);
        Gl.Disable(Gl.CullFace);
        Gl.ActiveTexture(Gl.Texture0);
        return new Loan(this);
    }

    public readonly struct Loan(RaylibGraphics graphics) : IDisposable
    {
        public void Dispose()
        {
            Rlgl.DrawRenderBatchActive();
            Gl.BindVertexArray(0);
            Gl.BindBuffer(Gl.ArrayBuffer, 0);
            Gl.ActiveTexture(Gl.Texture0);
            graphics.ForgetState();
        }
    }
}
