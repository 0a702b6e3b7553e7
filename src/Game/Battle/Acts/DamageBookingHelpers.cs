/*
 * Books damage with Combat before an attack lands and keeps the tickets by target, power and tags.
 * Book obtains a ticket and hands it to Remember, RetrieveBooking takes it out again for the hit,
 * and Release returns those still left to Combat. The two helpers differ only in storage: one
 * ticket for each key, or a queue of them. Attacks should call Release when they end, or unused
 * bookings stay in Combat.
 */
using static Game.Battle.Combat;

namespace Game.Battle;

/// Remembers the damage that an attack has booked ahead of its hits. Whatever wasn't used is given back.
public interface IDamageBookingHelper
{
    void Book(CharacterGo target, PowerDef power, PowerTags powerTags);

    /// The ticket to settle with the hit; 0 for none.
    uint RetrieveBooking(CharacterGo target, PowerDef power, PowerTags powerTags);
    void Release();
}

/// What both helpers share.
public abstract class DamageBookingHelperBase : IDamageBookingHelper
{
    protected readonly IDamageBookable _attacker;
    protected readonly float _attackerLevel, _attackerStarRank;
    protected readonly bool _bookIfSelfBookedToDie;

    protected DamageBookingHelperBase(IDamageBookable attacker, float attackerLevel, float attackerStarRank, bool bookIfSelfBookedToDie)
    {
        // Bookings live in the server's Combat, so a helper can't be made on a client.
        attacker.AssertIsServer();
        (_attacker, _attackerLevel, _attackerStarRank, _bookIfSelfBookedToDie) = (attacker, attackerLevel, attackerStarRank, bookIfSelfBookedToDie);
    }

    protected Combat? Combat => (_attacker.LevelScene as ServerLevelScene)?.Combat;

    public void Book(CharacterGo target, PowerDef power, PowerTags powerTags)
    {
        // Books nothing if there is no server scene, or if the attacker is itself booked to die
        // and the flag doesn't allow that. The later retrieval then yields the invalid ticket,
        // which callers must expect.
        if (Combat is not { } combat || !_bookIfSelfBookedToDie && _attacker is CharacterGo attacker && combat.IsBookedToDie(attacker)) return;
        Remember((target, power, powerTags), combat.BookDamage(_attacker, _attackerLevel, _attackerStarRank, target, power, powerTags));
    }

    public abstract uint RetrieveBooking(CharacterGo target, PowerDef power, PowerTags powerTags);
    public abstract void Release();
    protected abstract void Remember((CharacterGo, PowerDef, PowerTags) key, uint ticket);
}

/// For attacks that hit each target once with each power.
public sealed class SingleDamageBookingHelper(IDamageBookable attacker, float attackerLevel, float attackerStarRank, bool bookIfSelfBookedToDie)
    : DamageBookingHelperBase(attacker, attackerLevel, attackerStarRank, bookIfSelfBookedToDie)
{
    private readonly Dictionary<(CharacterGo, PowerDef, PowerTags), uint> _bookings = [];

    protected override void Remember((CharacterGo, PowerDef, PowerTags) key, uint ticket)
    {
        if (_bookings.ContainsKey(key))
            Log.Combat?.Warning($"SingleDamageBookingHelper tried to book twice with the same keys, attacker '{_attacker}' SID {_attacker.SyncedObjectId}");
        _bookings[key] = ticket;
    }

    /// <summary>
    /// Taking the ticket out hands it to the caller, so Release won't remove a booking that a hit
    /// is about to settle.
    /// </summary>
    public override uint RetrieveBooking(CharacterGo target, PowerDef power, PowerTags powerTags) =>
        _bookings.Remove((target, power, powerTags), out uint ticket) ? ticket : INVALID_TICKET;

    public override void Release()
    {
        if (Combat is { } combat)
            foreach (uint ticket in _bookings.Values) combat.RemoveBooking(ticket);
        _bookings.Clear();
    }
}

/// For attacks that hit a target again and again with the same power. The oldest booking is used first.
public sealed class MultiDamageBookingHelper(IDamageBookable attacker, float attackerLevel, float attackerStarRank, bool bookIfSelfBookedToDie)
    : DamageBookingHelperBase(attacker, attackerLevel, attackerStarRank, bookIfSelfBookedToDie)
{
    public const int INITIAL_QUEUE_CAPACITY = 4;

    private readonly Dictionary<(CharacterGo, PowerDef, PowerTags), Queue<uint>> _bookings = [];

    protected override void Remember((CharacterGo, PowerDef, PowerTags) key, uint ticket)
    {
        // The queue for a key is made with its first ticket, so a queue in the dictionary is never
        // empty.
        if (!_bookings.TryGetValue(key, out var tickets)) _bookings[key] = tickets = new Queue<uint>(INITIAL_QUEUE_CAPACITY);
        tickets.Enqueue(ticket);
    }

    public override uint RetrieveBooking(CharacterGo target, PowerDef power, PowerTags powerTags)
    {
        if (!_bookings.TryGetValue((target, power, powerTags), out var tickets)) return INVALID_TICKET;
        // After bookings 7 and 8 for one key, the first hit gets 7, the second 8 and a third the
        // invalid ticket.
        uint ticket = tickets.Dequeue();
        // Drops the emptied queue at once; otherwise the next Dequeue for this key would throw.
        if (tickets.Count == 0) _bookings.Remove((target, power, powerTags));
        return ticket;
    }

    public override void Release()
    {
        // Without Combat there is nothing to give back to, but the tickets are forgotten all the
        // same.
        if (Combat is { } combat)
            foreach (var tickets in _bookings.Values)
                foreach (uint ticket in tickets) combat.RemoveBooking(ticket);
        _bookings.Clear();
    }
}
