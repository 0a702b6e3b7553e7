namespace Game.Meta;

/// Asks players what they think of the game. Nothing asks yet.
public static class RateTheGameModal
{
    public static bool ShouldOpen() => false;
    public static Modal? Open(ClientLevelFlow? flow, string matchId) => null;
}
