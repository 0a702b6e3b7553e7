using Game.Battle;

namespace Game.Client;

/// How characters look when they are hit, and how scaffolds sway and break. Times in seconds.
[Authored]
public sealed class CharacterRendererTweaks
{
    public float hitFlashTime = 1.5f;
    public Color hitImpactFlashColor = new(1, 1, 1, 0.4f);
    public Curve hitImpactFlashIntensity = Curve.EaseInOut(0, 1, 1, 0);

    public float scaffoldExplosionForce = 1000, scaffoldExplosionRadius = 500;
    public float scaffoldFadeOutDuration = 1;

    public float scaffoldSwayPhaseMin, scaffoldSwayPhaseMax = MathF.Tau;
    public float scaffoldSwayFreqMin = 0.5f, scaffoldSwayFreqMax = 1;                       // a second
    public float scaffoldSwayAmplitudeMin = 0.005f, scaffoldSwayAmplitudeMax = 0.02f;       // shares of the height
    public float scaffoldSwayHitDuration = 0.5f, scaffoldSwayHitAmplitude = 0.2f;
    public Curve scaffoldSwayHitCurve = new(new Keyframe(0, 0), new Keyframe(1, 0));

    public List<ImpactAnimMultiplier> impactAnimMultipliers = [];

    private Dictionary<AnimationId, float>? _impactAnimMultiplierDict;

    /// How much of an impact shows while an animation plays.
    public float GetSkinnedModelImpactAnimMultiplier(AnimationId playingAnim)
    {
        if (_impactAnimMultiplierDict is null)
        {
            _impactAnimMultiplierDict = [];
            foreach (var entry in impactAnimMultipliers) _impactAnimMultiplierDict[entry.playingAnimationId] = entry.impactAnimationMultiplier;
        }
        return _impactAnimMultiplierDict.GetValueOrDefault(playingAnim, 1);
    }
}

[Authored]
public sealed class ImpactAnimMultiplier
{
    public string playingAnimationId = "";
    public float impactAnimationMultiplier = 1;
}
