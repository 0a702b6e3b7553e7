namespace Game.Battle;

/// Whether a caller accepts a candidate. It must not search for targets itself.
public delegate bool TargetValidityFn(CharacterGo candidate);
