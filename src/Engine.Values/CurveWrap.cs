namespace Engine;

/// What a curve does before its first and after its last point.
public enum CurveWrap { Clamp, Loop, PingPong }
