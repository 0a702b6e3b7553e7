/*
 * Holds position, level, hit points and blackboard as plain properties, and derives the health
 * share and the missing health on each read.
 */
namespace Game.Battle;

/// What target searches rank characters by.
public partial class CharacterGo
{
    public Vector2 Position { get; set; }
    public float Level { get; set; } = 1;
    public float Hitpoints { get; set; }
    public float MaxHitpoints { get; set; }
    /// <summary>
    /// Without a maximum the share is 0, which avoids dividing by zero.
    /// </summary>
    public float HealthNormalised => MaxHitpoints <= 0 ? 0 : Hitpoints / MaxHitpoints;
    public float HealthMissing => MaxHitpoints - Hitpoints;
    public Blackboard Blackboard { get; } = new();
}

public partial class Blackboard
{
    public int SpecialAbilityLevel { get; set; }
}
