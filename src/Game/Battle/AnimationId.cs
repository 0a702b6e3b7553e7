/*
 * Wraps an animation's name together with a hash that is computed once, when the id is made. Ids
 * compare by hash and name, and strings convert both ways without a cast. Serialize writes the
 * hash alone, and Deserialize finds the id again in a table that it fills from AllAnimations on
 * first use. So an id has to be in that list to get across.
 */
namespace Game.Battle;

/// Names one animation of a character. The hash stands for the name where space is short.
public sealed partial class AnimationId : IEquatable<AnimationId>
{
    public static readonly AnimationId
        Stand = new("Stand"), Walk = new("Walk"), Attack = new("Attack"), Special = new("Special"), Death = new("Death"),
        CombatStand = new("CombatStand"), CombatRun = new("CombatRun"), Arrive = new("Arrive"), Victory = new("Victory"),
        PickUp = new("PickUp"), Landing = new("Landing"), Slingshot = new("Slingshot"), Taunt = new("Taunt");

    /// <summary>
    /// Must stay below the ids: static fields are set in the order of the text, and higher up this
    /// list would hold nulls.
    /// </summary>
    public static readonly IReadOnlyList<AnimationId> AllAnimations =
        [Stand, Walk, Attack, Special, Death, CombatStand, CombatRun, Arrive, Victory, PickUp, Landing, Slingshot, Taunt];

    private static readonly Dictionary<int, AnimationId> _animationIdHashLookup = [];

    private readonly string? _value;
    private readonly int _animatorStateHash;

    public AnimationId(string? value) => (_value, _animatorStateHash) = (value, HashOf(value));
    public AnimationId(AnimationId other) => (_value, _animatorStateHash) = (other._value, other._animatorStateHash);

    public int AnimatorStateHash => _animatorStateHash;
    public bool IsValid() => !string.IsNullOrEmpty(_value);

    /// <summary>
    /// A string variable that is null becomes an id that IsValid rejects, not a null reference.
    /// </summary>
    public static implicit operator AnimationId(string? name) => new(name);
    public static implicit operator string?(AnimationId? id) => id?._value;

    /// <summary>
    /// Two nulls are equal. The test with "is not null" matters, since == would call this operator
    /// again without end.
    /// </summary>
    public static bool operator ==(AnimationId? a, AnimationId? b) => ReferenceEquals(a, b) || a is not null && a.Equals(b);
    public static bool operator !=(AnimationId? a, AnimationId? b) => !(a == b);

    /// <summary>
    /// The hash settles most cases cheaply, and the name tells apart two that share a hash.
    /// </summary>
    public bool Equals(AnimationId? other) =>
        other is not null && _animatorStateHash == other._animatorStateHash && string.Equals(_value, other._value, StringComparison.Ordinal);
    public override bool Equals(object? other) => Equals(other as AnimationId);
    public override int GetHashCode() => _animatorStateHash;
    public override string ToString() => _value ?? "";

    /// The hash alone: only the named ids survive.
    public void Serialize(TypedBinaryWriter writer) => writer.WriteInt(_animatorStateHash);

    public static AnimationId Deserialize(TypedBinaryReader reader)
    {
        if (_animationIdHashLookup.Count == 0)
            foreach (var id in AllAnimations)
            {
                if (_animationIdHashLookup.TryGetValue(id._animatorStateHash, out var other))
                    EngineConsole.Error($"Clash detected in animator state hashes for '{id}' and '{other}' - both have hash {id._animatorStateHash}");
                // After a clash the later id keeps the place, and the earlier one is read back as
                // the later.
                _animationIdHashLookup[id._animatorStateHash] = id;
            }
        // A hash that isn't in the table gives Stand, so the caller never gets null.
        return _animationIdHashLookup.GetValueOrDefault(reader.ReadInt(), Stand);
    }

    /// FNV-1a: it must come out alike on every machine of a battle.
    private static int HashOf(string? name)
    {
        uint hash = 2166136261;
        // Takes in whole 16-bit chars and lets the product wrap at 32 bits. String's own
        // GetHashCode wouldn't do, because .NET seeds it anew for each process.
        foreach (char letter in name ?? "") hash = (hash ^ letter) * 16777619;
        return (int)hash;
    }
}
