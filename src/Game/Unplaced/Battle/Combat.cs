/*
 * Gives access to the bookkeeping of a fight: damage bookings, counters of what has been
 * triggered, comparison of attack reaches, event subscriptions and debug texts. BookDamage returns
 * a ticket and RemoveBooking takes one, so whoever books must keep the number for as long as the
 * booking may have to be removed. The Consume methods return what has gathered since the last call
 * and set the counter back to zero. Such a counter therefore serves one reader; a second one would
 * take counts away from the first.
 */
using System.Globalization;
using System.Text;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

public partial class Combat
{
    /// <summary>
    /// Finds the bookings aimed at this character and prints the attackers' ids;
    /// GetAllAttackerBookingsFor does the reverse.
    /// </summary>
    public string GetAllDefenderBookingsFor(SyncedObjectId sid) => List(booking => booking.DefenderSid == sid, booking => booking.AttackerSid);

    public string GetAllAttackerBookingsFor(SyncedObjectId sid) => List(booking => booking.AttackerSid == sid, booking => booking.DefenderSid);

    /// None for combinations that have no name of their own.
    public static Proto.PowerTags ToProtoPowerTags(PowerTags tags) => (Proto.PowerTags)Math.Max(0, Array.IndexOf(SchemaOrder, tags));

    /// <summary>
    /// The first function picks the bookings, the second says which id to print for each. Every
    /// entry ends in a comma and a space, the last one too, and without a match the text is empty.
    /// </summary>
    private string List(Func<DamageBooking, bool> isMeant, Func<DamageBooking, SyncedObjectId> otherSide)
    {
        var text = new StringBuilder();
        foreach (var booking in _damageBookings.Values)
            if (isMeant(booking))
                text.AppendFormat(CultureInfo.InvariantCulture, "{0} ({1:F1}s, {2:F}dmg, {3:F}heal), ", (uint)otherSide(booking), booking.Age,
                    booking.DamageAmount, booking.HealingAmount);
        return text.ToString();
    }

    public uint BookDamage(MagicInstanceGo attacker, CharacterGo target, PowerDef power, PowerTags powerTags) =>
        BookDamageInternal(attacker, target, power, attacker.SpellLevel, 1, powerTags);

    public void RemoveBooking(uint ticket, bool timeout) => RemoveBooking(ticket);
    public void RemoveBooking(uint ticket, float damageDealt) => RemoveBooking(ticket);
    public float TimeSinceLastCombatEvent => _timeSinceLastCombatEvent;
    public float TimeSinceLastDamageEvent => _timeSinceLastDamageEvent;

    /// How many powers were resolved since the last call.
    public int ConsumePowersTriggered()
    {
        int count = _powersTriggered;
        _powersTriggered = 0;
        return count;
    }

    public partial struct DamageStruct
    {
        public static DamageStruct Zero => default;
    }

    public partial struct ResolvePowerParcel
    {
        public readonly bool IsNone => _isNone;
    }
}

public static partial class AttackReachTools
{
    /// <summary>
    /// An invalid reach enters the comparison as -1, below any real distance, whatever its own
    /// distance field says. Two invalid reaches are thus compared as equals.
    /// </summary>
    public static int CompareReaches(AttackReach reach1, AttackReach reach2) =>
        CompareReaches(reach1.IsValid ? reach1.ReachDistance : -1, reach2.IsValid ? reach2.ReachDistance : -1);

    public static void CalculateAttackReachForAbility(AbilityDef ability, List<AttackReach> reaches) =>
        CalculateAttackReachForAbility(ability.AimFilters, AreaOf(ability), reaches);
}

public sealed partial class CombatCounterComponent
{
    public int GetRegularAttackCount() => _regularAttackCounter;
}

public sealed partial class GameplayEvents
{
    /// <summary>
    /// Adding the same handler twice makes it run twice for each cast. The event holds on to the
    /// subscriber until RemoveOnSpellCast is called with the same handler.
    /// </summary>
    public void AddOnSpellCast(SpellCastHandler handler) => OnSpellCast += handler;

    /// <summary>
    /// Removing a handler that is not subscribed does nothing, so cleanup code may call this more
    /// than once.
    /// </summary>
    public void RemoveOnCharacterDied(DiedHandler handler) => CharacterDiedHandler -= handler;

    public void RemoveOnSpellCast(SpellCastHandler handler) => OnSpellCast -= handler;
}

public sealed partial class PassiveBonuses
{
    /// How many passives acted since the last call.
    public int ConsumePassivesTriggered()
    {
        int count = _passivesTriggered;
        _passivesTriggered = 0;
        return count;
    }
}

public sealed partial class SideEffectComponent
{
    /// <summary>
    /// A client prints the ids alone. Elsewhere the timers of all instances follow in brackets,
    /// since one effect can have several at once, as in (2.0s, 0.5s).
    /// </summary>
    public string GetDebugString() => string.Concat(_sideEffectEntries.Values.Select(entry => _character.IsClient ? $"{entry.Id}, "
        : $"{entry.Id} ({string.Join(", ", entry.Instances.Select(instance => string.Format(CultureInfo.InvariantCulture, "{0:0.0}s", instance.Timer)))}), "));
}

public sealed partial class StatModifiers<ModifierType, SourceType>
{
    public void RegisterIncrement(ModifierType type) => Register(type, new StatModEntryAdd<SourceType>());
}
