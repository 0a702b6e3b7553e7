namespace Game.Battle;

/// The one source of chance in the rules, so that a battle repeats from its seed.
public static class Dice
{
    private static readonly RandomSource Rules = new(Random.Shared.Next()), Copies = new(Random.Shared.Next());
    private static RandomSource _source = Rules;

    /// Two numbers that say where the sequence stands.
    public static (ulong, ulong) State { get => Rules.State; set => Rules.State = value; }
    public static void Seed(int seed) => Rules.Seed(seed);

    /// What a player's client draws meanwhile changes nothing in the battle: its copies run through the same code.
    public static void ForCopies(Action step)
    {
        _source = Copies;
        try { step(); }
        finally { _source = Rules; }
    }

    /// From 0 to 1, both possible.
    public static float Value => _source.Value;

    /// Both ends possible.
    public static float Range(float min, float max) => _source.Range(min, max);

    /// Without `max`.
    public static int Range(int min, int max) => _source.Range(min, max);

    public static Vector2 InsideUnitCircle => _source.InsideUnitCircle;
    public static Vector3 OnUnitSphere => _source.OnUnitSphere;

    public static Vector2 UnitVector
    {
        get
        {
            while (true)
                if (_source.InsideUnitCircle is var point && point.SqrLength > 0.01f) return point.Normalized;
        }
    }

    public static void Shuffle<T>(IList<T> list)
    {
        for (int i = list.Count - 1; i > 0; i--)
        {
            int other = _source.Range(0, i + 1);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }

    /// One of a list that is not empty.
    public static T Pick<T>(IReadOnlyList<T> list) => list[_source.Range(0, list.Count)];

    /// An index, the likelier the greater its weight; all alike without any weight.
    public static int PickIndex(IReadOnlyList<float> weights)
    {
        float total = 0;
        for (int i = 0; i < weights.Count; i++) total += MathF.Max(weights[i], 0);
        if (total <= 0) return _source.Range(0, weights.Count);

        float left = _source.Range(0, total);
        for (int i = 0; i < weights.Count; i++)
            if ((left -= MathF.Max(weights[i], 0)) < 0) return i;
        return weights.Count - 1;
    }
}
