namespace LocalBackend;

/// Draws whose state is saved with what they decided: killing the game never draws anew.
public sealed partial class Backend
{
    private ulong Draw()
    {
        Local.Generator += Step;
        return Mixed(Local.Generator);
    }

    /// Both ends can come.
    private int Draw(int from, int to) => to <= from ? from : from + (int)(Draw() % (ulong)((long)to - from + 1));

    private bool Happens(float chance) => chance > 0 && (Draw() >> 40) < chance * (1 << 24);

    private T Pick<T>(IReadOnlyList<T> among) => among[Draw(0, among.Count - 1)];

    private const ulong Step = 0x9E3779B97F4A7C15;

    private static ulong Mixed(ulong z)
    {
        z = (z ^ z >> 30) * 0xBF58476D1CE4E5B9;
        z = (z ^ z >> 27) * 0x94D049BB133111EB;
        return z ^ z >> 31;
    }

    /// For what needs no draw: the same question has the same answer in this player's world, at any time.
    private ulong HashOf(params ReadOnlySpan<ulong> question)
    {
        ulong hash = Local.Seed;
        foreach (ulong part in question) hash = Mixed((hash ^ part) + Step);
        return hash;
    }
}
