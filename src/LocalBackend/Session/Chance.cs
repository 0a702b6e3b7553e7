
namespace LocalBackend;

/// Draws whose state is saved with what they decided: killing the game never draws anew.
internal sealed class Chance(Session session)
{
    private const ulong Step = 0x9E3779B97F4A7C15;

    private ulong Draw()
    {
        session.Local.Generator += Step;
        return Mixed(session.Local.Generator);
    }

    /// Both ends can come.
    public int Draw(int from, int to) => to <= from ? from : from + (int)(Draw() % (ulong)((long)to - from + 1));

    public bool Happens(float chance) => chance > 0 && (Draw() >> 40) < chance * (1 << 24);

    public T Pick<T>(IReadOnlyList<T> among) => among[Draw(0, among.Count - 1)];

    /// What weighs more comes more often.
    public T Pick<T>(IReadOnlyList<T> among, Func<T, float> weightOf)
    {
        double luck = (Draw() >> 40) / (double)(1 << 24) * among.Sum(one => (double)weightOf(one));
        foreach (var one in among)
            if ((luck -= weightOf(one)) < 0) return one;
        return among[^1];
    }

    private static ulong Mixed(ulong z)
    {
        z = (z ^ z >> 30) * 0xBF58476D1CE4E5B9;
        z = (z ^ z >> 27) * 0x94D049BB133111EB;
        return z ^ z >> 31;
    }

    /// For what needs no draw: the same question has the same answer in this player's world, at any time.
    public ulong HashOf(params ReadOnlySpan<ulong> question)
    {
        ulong hash = session.Local.Seed;
        foreach (ulong part in question) hash = Mixed((hash ^ part) + Step);
        return hash;
    }
}

/// What is asked beside whom or when. Each has a number of its own: two with the same one would always come together.
internal static class Question
{
    public const ulong
        Talent = 1, Diligence = 2, FirstDay = 3, Hours = 4, Picture = 5, Heroes = 6, Talk = 7, Frame = 8, Spells = 9,
        SeatsTaken = 11, ClansGift = 21, WhatClansGiftHolds = 22, Newcomers = 31, WhoComes = 32, AnswerToRequest = 41,
        SaysSomething = 51, SaysItAfter = 52, FirstLine = 53, Occasion = 54, AnswersAfter = 55, WhoWelcomes = 56, WhoTells = 57,
        LeavesWord = 61, ProofOfInvitation = 62, Opponent = 63;
}
