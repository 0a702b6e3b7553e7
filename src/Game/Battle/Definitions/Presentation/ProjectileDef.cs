namespace Game.Battle;

/// A projectile of a character or spell; speeds in world units a second.
public sealed partial class ProjectileDef
{
    public string SpriteName = "test_arrow";
    public int Speed = 1000;
    public float Scale = 1;
    public VfxRefDef Effect, HitEffect, InFlightHitEffect;
    public bool EffectStaysAfterHit;
    public string StartAttachmentPoint = "";
    public float AngleOffsetDeg, CurveAmount, RotationSpeed;
    public float Frequency, Magnitude;      // the sideways wave of its effects
    public int NumOfProjectiles = 1;        // a shot
    public SoundDef ImpactSound;
}
