namespace Game.Battle;

/// Psions don't use their special abilities on one target at the same time.
public sealed class PsionSquad : EnemySquad
{
    public PsionSquad() => _useSpecialAbilityCooldown = true;

    public override ISquad.SquadType Type => ISquad.SquadType.PsionSquad;
}
