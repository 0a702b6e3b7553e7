/*
 * Keeps the damage and healing of a hit under way, with both sides as references and as ids. Setup
 * fills a booking and starts its age at 0; Reset empties it, so that one object can serve for many
 * hits.
 */
namespace Game.Battle;

public partial class Combat
{
    /// Characters and spells.
    public interface IDamageBookable
    {
        SyncedObjectId SyncedObjectId { get; }
        ILevelScene LevelScene { get; }
        void AssertIsServer();
    }
}

/// One hit that is on its way.
public sealed class DamageBooking
{
    public Combat.IDamageBookable? Attacker { get; private set; }
    /// <summary>
    /// Invalid when the hit has no attacker.
    /// </summary>
    public SyncedObjectId AttackerSid { get; private set; }
    public CharacterGo? Defender { get; private set; }
    public SyncedObjectId DefenderSid { get; private set; }
    public float DamageAmount { get; private set; }
    public float HealingAmount { get; private set; }
    public float Age { get; set; }          // seconds

    /// <summary>
    /// Below 0 when healing outweighs damage: 30 against 50 gives -20.
    /// </summary>
    public float NetDamage => DamageAmount - HealingAmount;

    public void Setup(Combat.IDamageBookable? attacker, CharacterGo defender, float damage, float healing)
    {
        (Attacker, AttackerSid) = (attacker, attacker?.SyncedObjectId ?? SyncedObjectId.Invalid);
        (Defender, DefenderSid) = (defender, defender.SyncedObjectId);
        (DamageAmount, HealingAmount, Age) = (damage, healing, 0);
    }

    /// <summary>
    /// Lets go of both references, so that an idle booking doesn't keep them in memory.
    /// </summary>
    public void Reset()
    {
        (Attacker, Defender) = (null, null);
        AttackerSid = DefenderSid = SyncedObjectId.Invalid;
        DamageAmount = HealingAmount = Age = 0;
    }
}
