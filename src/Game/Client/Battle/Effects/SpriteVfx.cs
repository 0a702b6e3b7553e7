/*
 * Drives one sprite, or a bare transform where there is no SpriteRenderer, from a timer that
 * Update advances while _isShown holds. UpdateAnimation turns the timer's share of Duration into
 * size, rotation and colour, and Play, SetParameter and Update go through it. Diameters and alpha
 * given to SetParameter are kept in fields and applied at the next pass. The closing phase comes
 * from ScriptedVfx; here it fades the sprite by RunToEndProgress.
 */
using static Game.Client.RootVfx;

namespace Game.Client;

/// One picture that grows, turns and changes colour over its time, drawn as large as the caller asks.
public sealed partial class SpriteVfx : ScriptedVfx
{
    public bool Looping;
    public float Duration = 1;                      // seconds
    public bool AllowSetDiameter;
    public Vector2 BaseScale = Vector2.One;         // at the root's functional radius
    public bool AnimateSize;
    public Curve SizeAnim = Curve.Linear();
    public float SizeMin, SizeMax = 1;
    public bool AnimateColor;
    public ColorGradient? ColorAnim;
    public bool AnimateRotation;
    public Curve? RotationAnim;
    public float RotationMin, RotationMax = 360;    // degrees

    private float _requestedAlpha = -1, _timer, _requestedDiameterX, _requestedDiameterY;
    private bool _requestedDiameterSet, _isShown;
    private SpriteRenderer? _sprite;
    private Color _ownColor;
    private Vector2 _ownSize;

    public override bool IsPlaying() => _isShown;

    /// Starts over, also on its way to the end.
    public override void Play()
    {
        base.Play();
        (_timer, _isShown) = (0, true);
        UpdateAnimation(0);
    }

    /// Keeps its last look.
    public override void Stop()
    {
        base.Stop();
        _isShown = false;
    }

    public override void SetParameter(Parameter param, float value)
    {
        base.SetParameter(param, value);
        switch (param)
        {
            // The value is a radius here: 3 asks for a diameter of 6 both ways.
            case Parameter.General: (_requestedDiameterX, _requestedDiameterY) = (2 * value, 2 * value); break;
            case Parameter.Width: _requestedDiameterX = value; break;
            case Parameter.Length: _requestedDiameterY = value; break;
            case Parameter.Alpha: _requestedAlpha = value; break;
        }
        _requestedDiameterSet = _requestedDiameterX >= 0 && _requestedDiameterY >= 0;
        // A stopped sprite gets no pass from Update, so the new values are applied at once, at the
        // start of its animation.
        if (!_isShown) UpdateAnimation(0);
    }

    protected override void Update()
    {
        base.Update();
        if (!_isShown) return;
        if ((AnimateSize || AnimateColor || AnimateRotation) && Duration <= 0)
        {
            EngineConsole.Warning($"Invalid Duration: {this}");
            return;
        }
        _timer += Clock.Delta;
        // A loop keeps what it overshot: 1.03 of 1 second goes on from 0.03. Otherwise Stop comes
        // first, and the pass below still draws the last pose.
        if (_timer >= Duration)
        {
            if (Looping) _timer -= Duration;
            else Stop();
        }
        UpdateAnimation(Duration > 0 ? _timer / Duration : 1);
    }

    private void UpdateAnimation(float a)
    {
        // Taken once, before anything here is written to the sprite. Later passes start from these
        // values; starting from the current ones would multiply the fade and the stretched size
        // anew each frame.
        if (_sprite is null && (_sprite = Object.Get<SpriteRenderer>()) is not null) (_ownColor, _ownSize) = (_sprite.Color, _sprite.Size);
        if (AllowSetDiameter || AnimateSize) UpdateSize(a);
        if (AnimateRotation && RotationAnim is not null)
            Transform.SetLocalRotation(RotationMin + (RotationMax - RotationMin) * Maths.Clamp01(RotationAnim.Evaluate(a)));
        if (_sprite is null) return;

        var color = AnimateColor ? ColorAnim?.Evaluate(a) ?? Color.White : _sprite.Color with { A = _ownColor.A };      // callers may paint it
        // Replaces the alpha, whereas the fade below multiplies it: 0.8 at a quarter of the way
        // gives 0.6.
        if (_requestedAlpha >= 0) color.A = _requestedAlpha;
        if (IsRunningToEnd()) color.A *= 1 - MathF.Min(RunToEndProgress, 1);
        _sprite.Color = color;
    }

    private void UpdateSize(float a)
    {
        var scale = BaseScale;
        // The animated size takes the place of BaseScale and is not multiplied by it.
        if (AnimateSize)
        {
            float size = SizeMin + (SizeMax - SizeMin) * Maths.Clamp01(SizeAnim.Evaluate(a));
            scale = new Vector2(size, size);
        }
        // The request is measured against the diameter of the functional radius: with a radius of
        // 2, a requested 6 gives 6 / 4 = 1.5 times the scale.
        if (AllowSetDiameter && _requestedDiameterSet && _requestedDiameterX >= 0)
            scale = new Vector2(scale.X * _requestedDiameterX, scale.Y * _requestedDiameterY) / (2 * _functionalRadius);
        if (_sprite is not { Mode: SpriteMode.Stretched }) Transform.LocalScale = new Vector3(scale.X, scale.Y, 1);
        else _sprite.Size = new Vector2(_ownSize.X * scale.X, _ownSize.Y * scale.Y);      // its borders keep their width
    }
}
