namespace Game.Battle;

/// Where to cast a spell, and whom it will catch there.
public struct SpellAimResultWrapper
{
    public static readonly SpellAimResultWrapper Invalid = default;

    public bool IsValid;
    public AimResult AimResult;
    public List<CharacterGo>? PredictedTargets;
}
