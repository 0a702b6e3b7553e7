/*
 * Keeps a ledger of expected damage per target, so that attackers can leave those who will die
 * anyway. BookDamage hands out a ticket and RemoveBooking takes it back; each booking's net damage
 * is added to a sum per target and must leave it again by the same amount. Bookings that nobody
 * takes back are dropped by age in TickBookings, which needs to be called once for each fixed
 * step.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// Damage that is on its way. Who will die of it anyway needs no further attackers.
public partial class Combat
{
    public const uint INVALID_TICKET = 0, NO_POWER_CLUSTER = 0;
    public const float INCONSISTENCY_DAMAGE_BOOKING_THRESHOLD = 1;      // rounding leaves rests in the sums

    private const float PruneInterval = 1, MostAge = 3;                 // seconds

    /// <summary>
    /// Without an attacker, level and star rank count as 1.
    /// </summary>
    public uint BookDamage(CharacterGo? attacker, CharacterGo target, PowerDef power, PowerTags powerTags) =>
        BookDamageInternal(attacker, target, power, attacker?.Level ?? 1, attacker?.StarRank ?? 1, powerTags);

    public uint BookDamage(IDamageBookable? attacker, float level, float starRank, CharacterGo target, PowerDef power, PowerTags powerTags) =>
        BookDamageInternal(attacker, target, power, level, starRank, powerTags);

    private uint BookDamageInternal(IDamageBookable? attacker, CharacterGo target, PowerDef power, float level, float starRank, PowerTags powerTags)
    {
        _timeSinceLastCombatEvent = 0;
        // Callers get INVALID_TICKET when nothing is booked, and may hand it to RemoveBooking
        // without asking.
        if (!_enabled || !IsTeamInMask(target.Team, _scene.GameMode.DamageBookingTeamMask) || !PowerCanBeBooked(power)) return INVALID_TICKET;

        // Null for a spell, whose level and star rank therefore come as arguments.
        var source = attacker as CharacterGo;
        float damage = CalculateDamageReceived(BattleRules, source, level, starRank, target, power, powerTags, false).TotalDamage;
        float healing = CalculateFinalHealing(source, target, power, level, starRank, powerTags);
        if (damage <= 0 && healing <= 0) return INVALID_TICKET;

        // Has to be read before the sum changes, so that others are sent away only by the booking
        // that tips the balance.
        bool wasDoomed = IsBookedToDie(target);
        uint ticket = TakeTicket();
        var booking = _bookingPool.TakeWrapperless()!;
        booking.Setup(attacker, target, damage, healing);
        _damageBookings.Add(ticket, booking);
        _totalBookedDamages[target] = _totalBookedDamages.GetValueOrDefault(target) + booking.NetDamage;
        if (!wasDoomed && IsBookedToDie(target)) SendOthersElsewhere(target);
        return ticket;
    }

    /// Who was only about to attack the doomed one looks for somebody else.
    private void SendOthersElsewhere(CharacterGo doomed)
    {
        var characters = _scene.Registry.AllCharacters;
        for (int i = 0; i < characters.Count; i++)
        {
            if (!characters[i].IsActiveAndNotDead()) continue;
            var finder = characters[i].TargetFinder;
            // Those committed to the doomed one or with a booking on it stay. The new booking is
            // already listed, so its own attacker isn't sent away.
            if ((finder.CurrentTarget == doomed || finder.BestFoundTarget == doomed) && finder.CommittedTarget != doomed && !IsBookedBy(characters[i], doomed))
                finder.QueueTargetSweep();
        }
    }

    public bool PowerCanBeBooked(PowerDef power) => !power.IsAoe;

    /// <summary>
    /// With the threshold of 1 taken off, a target with 100 health and armor counts as doomed from
    /// a sum of 101.
    /// </summary>
    public float GetTotalBookedDamage(CharacterGo target) =>
        _totalBookedDamages.TryGetValue(target, out float sum) ? MathF.Max(sum - INCONSISTENCY_DAMAGE_BOOKING_THRESHOLD, 0) : 0;

    public bool IsBookedToDie(CharacterGo target) => GetTotalBookedDamage(target) >= target.TotalHealthAndArmor;

    public bool IsBookedBy(IDamageBookable attacker, CharacterGo target)
    {
        foreach (var booking in _damageBookings.Values)
            if (booking.Attacker == attacker && booking.Defender == target) return true;
        return false;
    }

    public uint TakeTicket() => _nextDamageBookingTicket++;

    /// Tells the hits of one attack from those of the next.
    public uint GetPowerClusterTicket() => _nextPowerClusterTicket++;

    public void RemoveBooking(uint ticket)
    {
        // An unknown ticket is ignored, so removing one twice does no harm.
        if (ticket == INVALID_TICKET || !_damageBookings.Remove(ticket, out var booking)) return;
        // The sum may be gone already while bookings remain, as TickBookings drops the sums of the
        // dead on its own.
        if (_totalBookedDamages.TryGetValue(booking.Defender!, out float sum)) _totalBookedDamages[booking.Defender!] = sum - booking.NetDamage;
        // Goes back to the pool last, because its defender and damage are read above.
        _bookingPool.ReturnWrapperless(booking);
    }

    public void RemoveAllBookingsBy(IDamageBookable attacker)
    {
        // Tickets are gathered first, as RemoveBooking changes the dictionary walked here.
        foreach (var (ticket, booking) in _damageBookings)
            if (booking.Attacker == attacker) _bookingRemovalList.Add(ticket);
        RemoveListedBookings();
    }

    public void RemoveAllBookingsOn(CharacterGo defender)
    {
        foreach (var (ticket, booking) in _damageBookings)
            if (booking.Defender == defender) _bookingRemovalList.Add(ticket);
        RemoveListedBookings();
        // Dropping the whole entry also clears what rounding left in the sum.
        _totalBookedDamages.Remove(defender);
    }

    private void RemoveListedBookings()
    {
        foreach (uint ticket in _bookingRemovalList) RemoveBooking(ticket);
        _bookingRemovalList.Clear();
    }

    private void TickBookings()
    {
        _pruneTimer += Dt.Fixed;
        if (_pruneTimer <= PruneInterval) return;

        foreach (var (ticket, booking) in _damageBookings)
            if ((booking.Age += _pruneTimer) > MostAge) _bookingRemovalList.Add(ticket);
        RemoveListedBookings();
        _pruneTimer = 0;

        foreach (var defender in _totalBookedDamages.Keys)
            if (!defender.IsActiveAndNotDead()) _bookedDamageRemovalList.Add(defender);
        foreach (var defender in _bookedDamageRemovalList) _totalBookedDamages.Remove(defender);
        _bookedDamageRemovalList.Clear();
    }
}
