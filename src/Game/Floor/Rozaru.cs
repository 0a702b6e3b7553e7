/*
 * Gives the application's services one static field each, through which other code reaches them,
 * and takes them all down in a fixed order. In a definition the first type argument is the service
 * and the others are the services it is initialized with, as SaveGameService with its TimeService
 * shows. The definitions are made when the class is first used; DestroyAll then walks
 * TeardownOrder, a list of the same fields. A new service therefore needs two entries, its field
 * and its place in that list.
 */
using Game.Backend;
using Game.Client;
using Game.DevTools;
using Game.Meta;
using Game.Ui;

namespace Game.Floor;

/// The application's services. Each field answers with its service once that is installed.
public static class Rozaru
{
    /// <summary>
    /// Dependencies are named by type and not by field, so a definition may stand above the one it
    /// needs: the save game's own definition comes only after this one.
    /// </summary>
    public static readonly ServiceDefinition<SunsetService, SaveGameService> Sunset = new();
    /// <summary>
    /// The arguments match the class: SaveGameService derives from Service&lt;TimeService&gt; and
    /// takes a ServiceRef&lt;TimeService&gt; in OnInitService. Change the one and the other has to
    /// follow.
    /// </summary>
    public static readonly ServiceDefinition<SaveGameService, TimeService> SaveGame = new();
    public static readonly ServiceDefinition<ChatService> Chat = new();
    public static readonly ServiceDefinition<DebugDrawService> DebugDraw = new();
    public static readonly ServiceDefinition<IOrrishBase, TimeService> Orrish = new();
    public static readonly ServiceDefinition<DebugInputService> DebugInput = new();
    public static readonly ServiceDefinition<TimeService> Time = new();
    public static readonly ServiceDefinition<SmokeTestService> SmokeTest = new();
    public static readonly ServiceDefinition<ConsoleService, TimeService> Console = new();
    public static readonly ServiceDefinition<GameDataService> GameData = new();
    public static readonly ServiceDefinition<GameTimeService> GameTime = new();
    /// <summary>
    /// The field has the same name as its service's type. Inside the angle brackets the name means
    /// the type, elsewhere in this class the field.
    /// </summary>
    public static readonly ServiceDefinition<Profiling, AnalyticsBase> Profiling = new();
    public static readonly ServiceDefinition<AnalyticsBase> Analytics = new();
    public static readonly ServiceDefinition<StringCacheService> StringCache = new();
    public static readonly ServiceDefinition<CurrencyService, GameDataService, Player> Currency = new();
    public static readonly ServiceDefinition<PlayerIconService, GameDataService> PlayerIcon = new();
    public static readonly ServiceDefinition<GameModeService, GameDataService, Player> GameModes = new();
    public static readonly ServiceDefinition<ShopService, IOrrishBase, Player> Shop = new();
    /// <summary>
    /// Has the longest list of dependencies here, five. Two of them, Player and GameModeService,
    /// have dependencies of their own, so much of the application has to be there for it.
    /// </summary>
    public static readonly ServiceDefinition<BattleFlowService, Player, SaveGameService, UIModalService, GameDataService, GameModeService> BattleFlow = new();
    /// <summary>
    /// Several other definitions name the type Player as a dependency; as a type argument it is the
    /// class, not this field.
    /// </summary>
    public static readonly ServiceDefinition<Player, IOrrishBase, SaveGameService, TimeService> Player = new();
    public static readonly ServiceDefinition<LocalInventoryService, Player> LocalInventory = new();
    public static readonly ServiceDefinition<UIModalService> Modals = new();
    public static readonly ServiceDefinition<TopBarService> TopBar = new();
    public static readonly ServiceDefinition<DooberService> Doobers = new();
    public static readonly ServiceDefinition<HeroesService, GameDataService, Player> Heroes = new();
    public static readonly ServiceDefinition<FeaturesService, GameDataService, Player> Features = new();
    /// <summary>
    /// A new definition belongs above TeardownOrder. Static fields are initialized from top to
    /// bottom, and the list copies the references as it is built, so a field declared below it
    /// would enter it as null.
    /// </summary>
    public static readonly ServiceDefinition<HomeBaseService, GameDataService, Player> HomeBase = new();

    /// Users go before what they use; the save game after everything that may still change it.
    private static readonly IServiceRef[] TeardownOrder =
    [
        LocalInventory, Player, Modals, BattleFlow, Doobers, TopBar,
        Shop, Currency, PlayerIcon, GameModes, Heroes, Features,
        HomeBase, Orrish, Sunset, Chat, SmokeTest, DebugDraw,
        DebugInput, SaveGame, Time, Console, GameData, GameTime,
        StringCache, Profiling, Analytics,
    ];

    /// <summary>
    /// Destroys each service that TeardownOrder lists, and only those; a definition that isn't in
    /// the list is not reached. The try stands inside the loop, so that one failing service is
    /// logged and the loop goes on.
    /// </summary>
    public static void DestroyAll()
    {
        // The place in the list matters for the save game: SaveGameService writes its file as it
        // is destroyed and asks the TimeService for the time of that save, so SaveGame has to come
        // before Time.
        foreach (var service in TeardownOrder)
            try { service.DestroyService(); }
            catch (Exception error) { EngineConsole.Exception(error, "Teardown"); }      // a full disk, say; the others go all the same
    }
}
