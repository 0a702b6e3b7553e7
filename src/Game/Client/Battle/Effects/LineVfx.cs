/*
 * Lays a line sprite between two points and puts an optional sprite at each of them. SetEnds does
 * the placing and SetEnabled the showing; neither calls the other, so a caller needs both, the
 * latter usually through Play and Stop. Points are local to the parent of the sprites.
 */
using static Game.Client.RootVfx;

namespace Game.Client;

/// A line between two points, with a picture at each end.
public sealed class LineVfx : ScriptedVfx
{
    public float Width = 10;
    public float StartCutAway, EndCutAway;      // of the line, at its ends
    public SpriteRenderer? Line, StartPoint, EndPoint;
    public bool AlignToDirection;

    private bool _hasBeenSetup, _isLineSpriteUsed, _isStartSpriteUsed, _isEndSpriteUsed, _isEnabled;
    private Vector2 _start, _end;

    protected override void OnCreated() => SetUp();

    /// A sprite that the template has switched off stays off.
    private void SetUp()
    {
        // The template's switches are read once only, because SetEnabled overwrites them: a second
        // reading after a Stop would take every sprite for one that is meant to stay off.
        if (_hasBeenSetup) return;
        _hasBeenSetup = true;
        (_isLineSpriteUsed, _isStartSpriteUsed, _isEndSpriteUsed) = (Line is { Enabled: true }, StartPoint is { Enabled: true }, EndPoint is { Enabled: true });
    }

    public override bool IsPlaying() => _isEnabled;

    public override void Play()
    {
        base.Play();
        SetEnabled(true);
    }

    public override void Stop()
    {
        base.Stop();
        SetEnabled(false);
    }

    public override void RunToEnd(StopMode stopMode, float runToEndDuration)
    {
        // Only a wait of 0 or more seconds before the kill goes to the base; any other way of
        // ending hides the line at once.
        if (stopMode == StopMode.WaitThenKill && runToEndDuration >= 0) base.RunToEnd(stopMode, runToEndDuration);
        else Stop();
    }

    public void SetEnabled(bool enabled)
    {
        // Callers may get here before OnCreated has run, and the switches must be read before they
        // are changed.
        SetUp();
        _isEnabled = enabled;
        if (_isLineSpriteUsed) Line!.Enabled = enabled;
        if (_isStartSpriteUsed) StartPoint!.Enabled = enabled;
        if (_isEndSpriteUsed) EndPoint!.Enabled = enabled;
    }

    public void SetEnds(Vector2 a, Vector2 b)
    {
        (_start, _end) = (a, b);
        UpdateGfx(a, b);
    }

    private void UpdateGfx(Vector2 a, Vector2 b)
    {
        float length = Vector2.Distance(a, b);
        // Two equal points give no direction and would divide by zero, so the sprites just gather
        // there and keep their size and rotation.
        if (length == 0)
        {
            Line?.Transform.SetLocalXY(a);
            StartPoint?.Transform.SetLocalXY(a);
            EndPoint?.Transform.SetLocalXY(a);
            return;
        }

        var ahead = (b - a) / length;
        // The end's cut grows with the scale of the end sprite, the start's does not. A length of
        // 100 with cuts of 10 and 5 and an end scale of 2 leaves 80. Cuts longer than the line
        // leave 0.
        float visible = MathF.Max(0, length - StartCutAway - EndCutAway * (EndPoint?.Transform.LocalScale.X ?? 1));
        if (Line is not null)
        {
            // The sprite is placed by its middle: in that example 10 + 80 / 2 = 50 along the way.
            Line.Transform.SetLocalXY(a + ahead * (StartCutAway + visible / 2));
            Line.StretchTo(visible, Width);
            Line.Transform.SetLocalRotationAlong(ahead);
        }
        PlaceEnd(StartPoint, a, ahead);
        // The cuts shorten only the line; the end pictures sit on the full points.
        PlaceEnd(EndPoint, a + ahead * length, ahead);
    }

    private void PlaceEnd(SpriteRenderer? end, Vector2 at, Vector2 ahead)
    {
        if (end is null) return;
        end.Transform.SetLocalXY(at);
        if (AlignToDirection) end.Transform.SetLocalRotationAlong(ahead);
    }
}

internal static class StretchedSprites
{
    /// Tiled ones show more of their picture instead, and keep their width.
    public static void StretchTo(this SpriteRenderer renderer, float length, float width)
    {
        // A tiled size is multiplied by the scale when drawn, hence the division. Others are
        // scaled by the sprite's own size: a 50 by 20 sprite asked for 200 by 10 gets a scale of 4
        // by 0.5.
        if (renderer.Mode == SpriteMode.Tiled) renderer.Size = renderer.Size with { X = length / renderer.Transform.LocalScale.X };
        else if (renderer.Sprite is { } sprite) renderer.Transform.LocalScale = new Vector3(length / sprite.Size.X, width / sprite.Size.Y, 1);
    }
}
