/*
 * Listens to a battle's damage and healing events from construction on, and sums them by target
 * and source until Clear.
 */
using Game.Battle;

namespace Balance;

/// Who hurt and healed whom since a room began, in shares of the other's health: says why a fight doesn't end.
internal sealed class Ledger
{
    /// <summary>
    /// Keyed by name, so fighters of the same kind share an entry, and their shares can add up to
    /// more than 100%.
    /// </summary>
    private readonly Dictionary<(string Target, string Source), (float Hurt, float Healed)> _entries = [];

    public Ledger(GameplayEvents events)
    {
        events.AddOnTakeDamage((in Combat.DamageParcel parcel, CharacterGo target, float damage, float _, float _, float _, float _, bool _) => Add(target,
            parcel.SourceCharacter, damage, 0));
        events.AddOnHealed((source, target, amount, _, _, _) => Add(target, source, 0, amount));
    }

    public void Clear() => _entries.Clear();

    /// <summary>
    /// Sorted by hurt plus healed, so that a healer who undoes the damage still shows up. Printed
    /// is the difference: 0.8 hurt and 0.3 healed give -50%.
    /// </summary>
    public string Describe() => string.Join("\n", _entries.GroupBy(entry => entry.Key.Target).Select(target =>
        $"    {target.Key}: {string.Join(", ", target.OrderByDescending(entry => entry.Value.Hurt + entry.Value.Healed).Take(6).Select(entry => $"{entry.Value.Healed - entry.Value.Hurt:+0%;-0%} by {entry.Key.Source}"))}"));

    private void Add(CharacterGo target, CharacterGo? source, float hurt, float healed)
    {
        // Damage or healing without a source is booked under "nobody".
        var key = (Table.NameOf(target.TypeId), source is null ? "nobody" : Table.NameOf(source.TypeId));
        var (hurtSoFar, healedSoFar) = _entries.GetValueOrDefault(key);
        _entries[key] = (hurtSoFar + hurt / target.MaxHitpoints, healedSoFar + healed / target.MaxHitpoints);
    }
}
