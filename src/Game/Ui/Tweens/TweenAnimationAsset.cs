namespace Game.Ui;

public enum TweenAnimationType
{
    None, Move, LocalMove, Rotate, LocalRotate, Scale, Color, Fade, Text, PunchPosition, PunchRotation, PunchScale, ShakePosition, ShakeRotation, ShakeScale,
    CameraAspect, CameraBackgroundColor, CameraFieldOfView, CameraOrthoSize, CameraPixelRect, CameraRect, UIWidthHeight,
}

/// How a turn reaches its angles: the shorter way, all the way round, or added to where it is.
public enum TweenRotationMode { Fast, FastBeyond360, WorldAxisAdd, LocalAxisAdd }

/// One movement with all that can be said about it.
public abstract partial class TweenAnimationAsset<T> : TweenAsset where T : class
{
    public TweenAnimationType animationType;
    public float delay, duration = 1;                       // seconds; a speed when speed-based
    public Ease easeType = Ease.OutQuad;
    public Curve? easeCurve;                                // goes before the named ease
    public TweenLoop loopType;
    public int loops = 1;
    public bool isRelative, isFrom, isIndependentUpdate, isSpeedBased, useTargetAsV3;
    public float endValueFloat;
    public Vector3 endValueV3;
    public T? endValueTransform;
    public bool optionalBool0;
    public float optionalFloat0;
    public int optionalInt0;
    public TweenRotationMode optionalRotationMode;

    public override Tween? CreateTween(Component target)
    {
        _target = target;
        return null;
    }
}
