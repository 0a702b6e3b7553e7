/*
 * Creates the battle's player objects and tells arriving clients which of them is theirs.
 * SetUpBattle calls CreatePlayer for each entry of the start arguments, with the entry's index as
 * client id; OnClientConnected later finds the entry whose cookie matches and returns that same
 * index. Both a connecting client and CacheGameResults look players up in the Registry, so they
 * find nothing before the players exist.
 */
using Game.Client;
using Game.Floor;
using Proto.Level.GameResult;
using Player = MatchServer.StartArgs.Types.Player;

namespace Game.Battle;

/// Who plays, who may connect, and how it ended for each.
public sealed partial class ServerLevelScene
{
    private const int SharedGeohash = 3;      // characters: a wide area, not a place

    /// <summary>
    /// Throws for a bot without heroes, which IsAsyncInitComplete turns into HasFailed. Past that
    /// check a bot's Inventory can't be null, and the spell selection further down relies on it.
    /// </summary>
    public void CreatePlayer(ClientId clientId, Player player)
    {
        if (player.IsBot && player.Inventory?.Heroes.Count is null or 0) throw new InvalidDataException("bot creation error");
        Log.ServerLevelScene?.Log($"New player created: clientId:{clientId} player:{player.DisplayName}/{player.PlayerId} loadout:{player.BattleLoadout}");

        var cameraOperator = Add<CameraOperatorGo>(SyncedObjectTypes.Type.CameraOperator, clientId);
        var go = Add<PlayerGo>(SyncedObjectTypes.Type.Player, clientId);
        go.SetCameraOperator(cameraOperator);
        go.SetPlayerName(player.DisplayName);
        go.SetLocalizedPlayerName(player.DisplayNameLocKey);
        // Without an inventory the level, the icon and its frame are all 0.
        go.SetPlayerLevel(player.Inventory?.Player?.Level ?? 0);
        go.SetPlayerIcon((player.Inventory?.Player?.CurrentIconV2 ?? 0));
        go.SetPlayerIconFrame((player.Inventory?.Player?.CurrentIconFrameV2 ?? 0));
        if (player.ClanInfo is { } clan)
        {
            go.SetPlayerClanName(clan.Name);
            go.SetPlayerClanBanner(clan.BannerIcon);
        }
        go.SetPlayerHideClan(player.HideClan);
        go.SetInventory(player.Inventory ?? new Proto.Player.Inventory());
        go.SetAppGameConfiguration(player.AppGameConfiguration);
        go.SetUpHeroesAlwaysRun();
        go.IsBot = player.IsBot;
        // A developer may choose who plays against them.
        go.BotTemplate = DebugGlobals.HasTools && player.IsBot && Rozaru.Player.Get()?.GameProgress?.DevProgress?.DevBotTemplate2 is { } chosen
            ? chosen : player.BotTemplateRef;
        // The game mode picks the team, and the spawn point below is looked up by team, so this
        // has to come first.
        go.Team = GameMode.AddPlayer(go);
        go.StartArgs = player;
        go.SetInitialLoadout(player.BattleLoadout);

        var spawnPoint = LevelGo.ToPathFinderTile(GameMode.GetTeamSpawnPoint(go.Team));
        // IslandId is asked only about tiles on the grid; with a spawn point outside it,
        // MainPathfinderIsland keeps the value it had.
        if (Pathfinder.IsValidCoordinate(spawnPoint)) go.MainPathfinderIsland = Pathfinder.IslandId(spawnPoint);
        go.SetInitialSpellSelection(player.IsBot
            ? [.. player.Inventory!.Spells.Select(spell => spell.TypeId)] : null);      // whoever is there brings them otherwise
        bool isOwner = player.PlayerId == MatchServerStartArgsTools.OwnPlayerId;      // others' teams are not known here
        go.AssignBattleInteractions(isOwner ? LevelLoadoutHelpers.BuildPlayerSpells(Rozaru.Player.Get(), GameplayConfig) : null);
        if (!player.IsBot) return;
        go.SetUpBotObjects();
        // BotEmoter is read only after SetUpBotObjects, and a bot without one simply doesn't
        // listen for deaths.
        if (go.BotEmoter is { } emoter) _gameplayEvents.AddOnCharacterDied(emoter.OnCharacterDied);
    }

    /// <summary>
    /// Returns Nobody, with the out values at their defaults, unless a human entry has this cookie
    /// and its player already exists.
    /// </summary>
    public ClientId OnClientConnected(byte[] authCookie, out string playerId, out string displayName, out string countryCode, out string geohash)
    {
        (playerId, displayName, countryCode, geohash) = ("", "", "ZZ", "");
        Log.ServerLevelScene?.Log("A client connected");
        for (int i = 0; i < _startArgs.Players.Count; i++)
        {
            var player = _startArgs.Players[i];
            // Entries with an empty cookie are passed over, since an empty cookie from the client
            // would otherwise equal theirs.
            if (player.IsBot || player.AuthCookie.IsEmpty || !player.AuthCookie.Span.SequenceEqual(authCookie)) continue;

            Log.ServerLevelScene?.Log($"Player connected: clientId:{i} player:{player.DisplayName}/{player.PlayerId}");
            // The cookie fits, but until CreatePlayer has run for this entry there is no player to
            // take over.
            if (!Registry.AllPlayers.Exists(known => known.PlayerKey == player.PlayerId)) return ClientId.Nobody;
            Log.ServerLevelScene?.Log($"Player re-connected: clientId:{i} player:{player.DisplayName}/{player.PlayerId}");
            (playerId, displayName, countryCode) = (player.PlayerId, player.DisplayName, player.CountryCode);
            // Min keeps the range inside short hashes: nine characters are cut to 3, two stay 2.
            geohash = player.Geohash[..Math.Min(SharedGeohash, player.Geohash.Length)];
            return (ClientId)i;
        }
        return ClientId.Nobody;
    }

    public void OnCreatedSyncedGo(NetworkBehaviour go) => Registry.AddGo(go);
    public void OnDeletedSyncedGo(SyncedObjectId id) => Registry.RemoveGo(id);
    public int GetSyncedObjectType(NetworkBehaviour go) => (int)SyncedObjectTypes.Instance.GetType(go);

    /// <summary>
    /// Results whose player id isn't in the Registry are dropped. There is one place per team, so a
    /// later result for the same team replaces the earlier one.
    /// </summary>
    public void CacheGameResults(GameResults results)
    {
        foreach (var result in results.PlayerResults)
            if (Registry.AllPlayers.Find(player => player.PlayerKey == result.PlayerId) is { } player) _cachedGameResults[player.Team] = result;
    }

    public GameResult? GetCachedGameResult(CombatMaths.TeamId team) => _cachedGameResults.GetValueOrDefault(team);
}
