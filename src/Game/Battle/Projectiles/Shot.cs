namespace Game.Battle;

/// What is shot, by whom, and what it does. Without a power it is only seen.
public readonly struct Shot(string projectileId, CharacterGo? attacker)
{
    public string ProjectileId { get; } = projectileId;
    public CharacterGo? Attacker { get; } = attacker;

    public PowerDef? PowerDef { get; init; }
    public PowerDef? OnKillPowerDef { get; init; }
    public PowerDef? FlightPower { get; init; }           // for whoever it passes, as far as the path is wide
    public float FlightPathWidth { get; init; }
    public CombatMaths.TeamId TeamMask { get; init; }
    public Combat.PowerTags TagsToPassAlong { get; init; }

    public uint DamageBookingTicket { get; init; }
    public uint ClusterTicket { get; init; }
    public bool FireInstantly { get; init; }
}
