/*
 * Declares the static channel fields and fills them through the current ChannelCollection. The
 * static constructor runs StartQuietly before the first use of Log, so the fields are set even
 * when InitLogger has not run. InitLogger later swaps in a new collection and calls CreateChannels
 * again, which replaces every channel object. Whatever is configured on a channel must therefore
 * be configured in CreateChannels, or it is lost with the old object.
 */
namespace Core;

public static partial class Log
{
#pragma warning disable CS8618      // StartQuietly makes them all
    /// <summary>
    /// The three StdChannel blocks follow the groups System, Gameplay and Network. A field added
    /// here needs a line in CreateChannels as well: with the warning disabled the compiler does not
    /// report a missing one, and its first use would fail on null.
    /// </summary>
    public static StdChannel
        Init, Player, Legacy, GameActions, EffectPool, SessionClient, SceneStack, MatchMaking, Shop, Notifications,
        MapPak, ServerLevelScene, Orrish, OrrishComm, Chat, Loadout, MainMenu, AssetAddresses, LevelLoader, Tutorials,
        Audio, Ad, Onboarding, GameData, Doobers, BattleFlow, HomeBase;

    public static StdChannel
        Characters, LevelTrigger, Director, Pathfinder, MiniCut, Combat, GameMode, Input, MapLoader, Squad, Cheats,
        SmokeTest, Ticker, Magic, Bot, Camera, StagedFight, Level, LevelPhase, GameTime, Queries, Projectiles, Boosts,
        Signposting, Slingshot;

    public static StdChannel
        NetServer, NetClient, LocalTransportServer, LocalTransportClient, UdpTransportServer, UdpTransportClient,
        Quorvel, QuorvelTransportServer, QuorvelTransportClient;

    /// One for each developer who wants a channel for a while.
    public static DebugChannel Developer1, Developer2, Developer3, Developer4;

    static Log() => StartQuietly();
#pragma warning restore CS8618

    /// <summary>
    /// _channels must hold a fresh collection before this runs; with the old one, a second set of
    /// channels would join the first in the same groups. The order of the lines is the order in
    /// which GetAllGroups and GetAllChannels return things.
    /// </summary>
    private static void CreateChannels()
    {
        Init = System("Init");
        Player = System("Player");
        Legacy = System("Legacy");
        Characters = Gameplay("Characters");
        LevelTrigger = Gameplay("Level Triggers");
        Director = Gameplay("Director");
        Pathfinder = Gameplay("Pathfinder");
        GameActions = System("GameActions");
        EffectPool = System("Effect Pool");
        SessionClient = System("Session Client");
        MiniCut = Gameplay("MiniCut");
        Combat = Gameplay("Combat");
        GameMode = Gameplay("GameMode");
        Input = Gameplay("Input");
        MapLoader = Gameplay("Map");
        SceneStack = System("SceneStack");
        Squad = Gameplay("Squad");
        MatchMaking = System("MM");
        Shop = System("Shop");
        // InitLogger puts this object into _serverSensitiveChannels, so that set has to be rebuilt
        // after each run of this method; it would otherwise hold channels nobody uses any more.
        NetServer = Network("NetSrv");
        NetClient = Network("NetCli");
        LocalTransportServer = Network("LocalTxSrv");
        LocalTransportClient = Network("LocalTxCli");
        UdpTransportServer = Network("UdpTxSrv");
        UdpTransportClient = Network("UdpTxCli");
        Quorvel = Network("Quorvel");
        // The channel's name can differ from its field, so a search for one may miss the other.
        QuorvelTransportServer = Network("TcpTxSrv");
        QuorvelTransportClient = Network("TcpTxCli");
        Notifications = System("Notifications");
        MapPak = System("MapPak");
        Cheats = Gameplay("Cheats");
        ServerLevelScene = System("ServerLevelScene");
        SmokeTest = Gameplay("SmokeTest");
        // Grouped with gameplay, yet LimitServerVerbosity passes over it once InitLogger has
        // listed it as server-sensitive.
        Ticker = Gameplay("Ticker");
        Magic = Gameplay("Magic");
        Bot = Gameplay("Bot");
        Camera = Gameplay("Camera");
        Orrish = System("Orrish");
        OrrishComm = System("OrrishComm");
        Chat = System("Chat");
        Loadout = System("Loadout");
        StagedFight = Gameplay("StagedFight");
        MainMenu = System("MainMenu");
        AssetAddresses = System("AssetAddresses");
        Level = Gameplay("Level");
        LevelPhase = Gameplay("LevelPhase");
        LevelLoader = System("LevelLoader");
        // Belongs to the channel object, so it is repeated for each new LevelLoader.
        LevelLoader.IncludeDeltatime();
        GameTime = Gameplay("GameTime");
        Queries = Gameplay("Queries");
        Tutorials = System("Tutorials");
        Audio = System("Audio");
        Ad = System("Ad");
        Projectiles = Gameplay("Projectiles");
        Onboarding = System("Onboarding");
        Boosts = Gameplay("Boosts");
        GameData = System("GameData");
        Doobers = System("Doobers");
        BattleFlow = System("BattleFlow");
        Signposting = Gameplay("Signposting");
        Slingshot = Gameplay("Slingshot");
        HomeBase = System("HomeBase");
        Developer1 = _channels.CreateDebugChannel("Developer 1", GroupDebug);
        Developer2 = _channels.CreateDebugChannel("Developer 2", GroupDebug);
        Developer3 = _channels.CreateDebugChannel("Developer 3", GroupDebug);
        Developer4 = _channels.CreateDebugChannel("Developer 4", GroupDebug);

        static StdChannel System(string name) => _channels.CreateChannel(name, GroupSystem);
        static StdChannel Gameplay(string name) => _channels.CreateChannel(name, GroupGameplay);
        static StdChannel Network(string name) => _channels.CreateChannel(name, GroupNetwork);
    }
}
