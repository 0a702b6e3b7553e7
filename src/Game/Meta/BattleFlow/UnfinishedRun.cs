using System.Text.Json;
using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Google.Protobuf;
using Proto;
using Proto.Api.Game;
using Proto.Level.GameResult;

namespace Game.Meta;

/// A run through a dungeon of the campaign, as it was when its room was entered. What is still noted when the game opens was cut short, and can go on.
internal sealed record UnfinishedRun(string Player, string Match, string Build, int Room, int Rooms, int Hearts, byte[] Config, byte[] State, byte[] Result)
{
    public enum Fight { NotBegun, Begun, Lost }

    private const string Key = "unfinished_run";

    private static Host? _notedBy;

    public Fight LastFight { get; init; }

    /// Fights that were broken off before.
    public int BrokenOff { get; init; }

    /// A lost fight stays lost. One that was broken off begins anew, but only once a run: nobody escapes each defeat that way.
    public int HeartsToGoOn => LastFight == Fight.Lost || LastFight == Fight.Begun && BrokenOff > 0 ? 1 : 0;

    /// Another build of the game may have other rooms.
    public bool CanGoOn => Build == MirethalBuildInfo.BuildTag && Hearts > HeartsToGoOn;

    public static UnfinishedRun Of(GameModePlacementRpg run, string match, GameplayConfig config) =>
        new(Rozaru.Orrish.Get()?.GetPlayerId() ?? "", match, MirethalBuildInfo.BuildTag, run.CurrentRoomIndex + 1, run.NumRooms, run.LivesLeft,
            config.ToByteArray(), run.Keep(), run.GetResultSoFar().ToByteArray());

    public void Note()
    {
        _notedBy = Host.Current;
        Preferences.Set(Key, JsonSerializer.Serialize(this));
    }

    public static void Forget() => Preferences.Delete(Key);

    /// It stays noted until the player has decided. What has been noted since the game opened broke off in another way.
    public static UnfinishedRun? Find()
    {
        string note = _notedBy == Host.Current ? "" : Preferences.Get(Key);
        try { return note.Length > 0 && JsonSerializer.Deserialize<UnfinishedRun>(note) is { Config: not null } run
            && run.Player == Rozaru.Orrish.Get()?.GetPlayerId() ? run : null; }
        catch (JsonException) { return null; }
    }

    /// Where it lies on the map; none when the dungeon is gone.
    public (int Area, int Dungeon)? PlaceIn(ActiveGameModeWrapper campaign)
    {
        var run = GameplayConfig.Parser.ParseFrom(Config).ParamsPlacementRpg;
        int area = campaign.Asset.Selector?.DungeonAreaIds.IndexOf(run.DungeonAreaId) ?? -1;
        if (Rozaru.GameModes.Get()?.GetDungeonArea(campaign.SlotId, area) is not { } found) return null;
        int dungeon = found.Nodes.Select(node => node.NodeAssetId).ToList().IndexOf(run.DungeonId2);
        return dungeon < 0 ? null : (area, dungeon);
    }

    /// Back into the room.
    public void GoOn(BattleFlowService.BattleStartRequest request)
    {
        if (Rozaru.Player.Get() is { IsMapPakReady: false })
        {
            DownloadingMapPakModal.Open().OnClosedCallback = () => GoOn(request);
            return;
        }
        var actions = Shell.Instance!.GameActions;
        actions.Queue(new GameActionCallback(_ =>
        {
            var flow = new BattleClientLevelFlow(request) { KeptRun = new KeptRun(State, HeartsToGoOn),
                FightsBrokenOff = BrokenOff + (LastFight == Fight.Begun ? 1 : 0) };
            flow.OnStartLevel(GameplayConfig.Parser.ParseFrom(Config), null, Match);
            Shell.Instance!.LoadingScreen.ShowScreen();
            ClientLevelScene.LoadScene(flow, Match);
        }));
        actions.Start(false);
    }

    /// The player keeps what the rooms have brought so far.
    public void End()
    {
        Forget();
        Ask.Quietly(Rozaru.Player.Get()!.APIClient.Queue(Operations.GameModeEnd, new() { MatchId = Match, GameResult = GameResult.Parser.ParseFrom(Result) }));
    }
}
