namespace Game.Backend;

public static class GameService
{
    public static IGameService GetDefaultGameService() => new AndroidGameService();
}
