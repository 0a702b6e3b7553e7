/*
 * Keeps the targets of a strike and the tickets for their booked damage in two queues that run in
 * step. Populate sets the power and then queues each target with its ticket, and Consume takes one
 * of each from the front. What isn't consumed has to go through ReleaseBookings, or its damage
 * stays booked.
 */
using static Game.Battle.Combat;

namespace Game.Battle;

/// The targets of a strike, with the damage booked on them, in the order in which they are hit.
public sealed partial class MultiTargetList(CharacterGo character)
{
    public const int INITIAL_QUEUE_CAPACITY = 4;

    private readonly CharacterGo _character = character;
    private PowerDef? _power;
    private PowerTags _powerTags;
    private readonly Queue<CharacterGo> _targets = new(INITIAL_QUEUE_CAPACITY);
    private readonly Queue<uint> _damageBookings = new(INITIAL_QUEUE_CAPACITY);

    /// <summary>
    /// The cast holds only on the server, as a client's scene would make it throw.
    /// </summary>
    private Combat Combat => ((ServerLevelScene)_character.LevelScene).Combat;

    public int Count => _targets.Count;

    public void Populate(CharacterGo target, PowerDef? power, PowerTags powerTags)
    {
        SetPower(power, powerTags);
        Add(target);
    }

    public void Populate(List<CharacterGo> targets, PowerDef? power, PowerTags powerTags)
    {
        SetPower(power, powerTags);
        foreach (var target in targets) Add(target);
    }

    /// <summary>
    /// Counts for targets added from now on; those already queued keep their tickets.
    /// </summary>
    public void SetPower(PowerDef? power, PowerTags powerTags)
    {
        _character.AssertIsServer();
        (_power, _powerTags) = (power, powerTags);
    }

    private void Add(CharacterGo target)
    {
        _targets.Enqueue(target);
        // A ticket is queued even when nothing is booked, which keeps both queues equally long.
        _damageBookings.Enqueue(_power is null || Combat.IsBookedToDie(_character)
            ? INVALID_TICKET : Combat.BookDamage(_character, target, _power, _powerTags));
    }

    /// False when the target has left the level meanwhile.
    public bool Consume(out CharacterGo target, out uint ticket)
    {
        _character.AssertIsServer();
        // Dequeue throws on an empty queue, so look at Count first.
        target = _targets.Dequeue();
        ticket = _damageBookings.Dequeue();
        if (target.Exists()) return true;
        // Damage booked on a target that is gone will never be dealt, so it is given back here.
        Combat.RemoveBooking(ticket);
        ticket = INVALID_TICKET;
        return false;
    }

    public void ReleaseBookings()
    {
        _character.AssertIsServer();
        foreach (uint ticket in _damageBookings) Combat.RemoveBooking(ticket);
        _targets.Clear();
        _damageBookings.Clear();
    }

    /// Forgets everything, and gives nothing back.
    public void Reset()
    {
        (_power, _powerTags) = (null, PowerTags.None);
        _targets.Clear();
        _damageBookings.Clear();
    }
}
