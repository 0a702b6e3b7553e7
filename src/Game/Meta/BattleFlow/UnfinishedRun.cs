using System.Text.Json;
using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Google.Protobuf;
using Proto;
using Proto.Api.Game;
using Proto.Level.GameResult;

namespace Game.Meta;

/// What the player has of a battle, from the moment that it is asked for until the backend has its result. What is still noted in the menu was cut short.
/// `Match`: none until something of the battle was seen. `State`: none of what can't go on. `Result`: what it has brought so far.
internal sealed record UnfinishedRun(string Player, string Match, string Build, int Room, int Rooms, int Hearts, byte[] Config, byte[] State, byte[] Result)
{
    private const string Key = "unfinished_run";

    /// The fight for the room has begun.
    public bool IsFighting { get; init; }

    /// Fights that were broken off before.
    public int BrokenOff { get; init; }

    /// How many battles had begun by then, this one included.
    public int Battles { get; init; }

    /// The disk did not take the battle's beginning, or lost it: the backend has never heard of it, nor taken anything for it.
    public bool IsLost => CountBattles() < Battles;

    /// For hearts that are not yet counted among the others. Nobody knows whether it arrived.
    public SentPayment? Payment { get; init; }

    private int HeartsBought => Payment?.Hearts ?? 0;

    /// `Call`: its name, by which the backend takes it once.
    internal sealed record SentPayment(string Call, byte[] Request, ulong Offer, int Hearts);

    /// A fight that was broken off begins anew, but only once a run: nobody escapes each defeat that way.
    public int HeartsToGoOn => IsFighting && BrokenOff > 0 ? 1 : 0;

    /// Another build of the game may have other rooms.
    public bool IsRebuilt => Build != MirethalBuildInfo.BuildTag;

    public bool CanGoOn => !IsRebuilt && !IsLost && Hearts + HeartsBought > HeartsToGoOn;

    /// Lost, won, or never seen: the backend has to hear of it, and the player has nothing to decide.
    public bool IsOver => State.Length == 0;

    public static UnfinishedRun Of(GameModePlacementRpg run, string match, GameplayConfig config)
    {
        var note = Of(match, run.GetResultSoFar());
        return run.CurrentRoomIndex >= run.NumRooms ? note
            : note with { Room = run.CurrentRoomIndex + 1, Rooms = run.NumRooms, Hearts = run.LivesLeft, Config = config.ToByteArray(), State = run.Keep() };
    }

    /// Without a result, it is lost; without a match, it never was, and costs nothing.
    public static UnfinishedRun Of(string match = "", GameResult? result = null) =>
        new(Rozaru.Orrish.Get()?.GetPlayerId() ?? "", match, MirethalBuildInfo.BuildTag, 0, 0, 0, [], [], result?.ToByteArray() ?? [])
            { Battles = CountBattles() };

    private static int CountBattles() =>
        Rozaru.Player.Get()?.Inventory.Interactions.Where(begun => begun.Id != PlayerInteraction.ExpeditionStart).Sum(begun => begun.Count) ?? 0;

    /// On the disk before anything else happens.
    public void Note()
    {
        Preferences.Set(Key, JsonSerializer.Serialize(this));
        Preferences.Save();
    }

    /// None that can't be read: the player goes on without it.
    public static UnfinishedRun? Find()
    {
        try { return Read(Preferences.Get(Key)) is { } run && run.Player == Rozaru.Orrish.Get()?.GetPlayerId() ? run : null; }
        catch (Exception error) when (error is JsonException or InvalidProtocolBufferException) { return null; }
    }

    private static UnfinishedRun? Read(string note)
    {
        var run = note.Length > 0 ? JsonSerializer.Deserialize<UnfinishedRun>(note) : null;
        if (run is not { Match: not null, Config: not null, State: not null, Result: not null }) return null;
        _ = GameResult.Parser.ParseFrom(run.Result);
        return run.IsOver || GameplayConfig.Parser.ParseFrom(run.Config).ParamsPlacementRpg is not null ? run : null;
    }

    /// The backend has its result. Another battle may have begun meanwhile.
    public static void Forget(string match)
    {
        if (Find()?.Match == match) Preferences.Delete(Key);
    }

    /// None when its mode is over.
    public ActiveGameModeWrapper? Mode => Rozaru.GameModes.Get()?.GetActiveGameMode((GameModeSlotEnum)GameplayConfig.Parser.ParseFrom(Config).GameModeSlot);

    /// What it has brought so far, of the currencies that stay.
    public Prize Bag => new()
    {
        GameCurrencies = { GameResult.Parser.ParseFrom(Result).PlacementRpgParams?.NetCurrenciesGained.Where(stack => stack.Count > 0) ?? [] },
    };

    /// Where it lies on the map; none for what isn't there.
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
            DownloadingMapPakModal.Open().OnClosedCallback = () => GoOn(request);
        else if (Payment is null) Enter(request);
        else PayAgain(Payment, () => Enter(request));
    }

    private void PayAgain(SentPayment payment, Action done)
    {
        var call = Rozaru.Player.Get()!.APIClient.Queue(Operations.ConsumeGameoverContinue, ConsumeGameoverContinueRequest.Parser.ParseFrom(payment.Request));
        call.RequestHeaders["call"] = payment.Call;
        Ask.Backend(call, _ => done(), (_, _) =>
        {
            (this with { Payment = null }).Note();
            return false;
        });
    }

    private void Enter(BattleFlowService.BattleStartRequest request)
    {
        var actions = Shell.Instance!.GameActions;
        actions.Queue(new GameActionCallback(_ =>
        {
            var flow = new BattleClientLevelFlow(request) { KeptRun = new KeptRun(State, HeartsToGoOn - HeartsBought, Payment?.Offer ?? 0),
                FightsBrokenOff = BrokenOff + (IsFighting ? 1 : 0) };
            flow.OnStartLevel(GameplayConfig.Parser.ParseFrom(Config), null, Match);
            Shell.Instance!.LoadingScreen.ShowScreen();
            ClientLevelScene.LoadScene(flow, Match);
        }));
        actions.Start(false);
    }

    /// The player keeps what it has brought so far, and sees it come home, if nobody waits to do something else.
    public void End(Action? done = null)
    {
        var request = new GameModeEndRequest { MatchId = Match, GameResult = Result.Length > 0 ? GameResult.Parser.ParseFrom(Result) : null };
        Ask.Backend(Rozaru.Player.Get()!.APIClient.Queue(Operations.GameModeEnd, request), reply =>
        {
            Forget(Match);
            if (done is null) ShowBag(reply.ResolvedGameResult?.StarRewards);
            else done();
        }, (_, _) =>
        {
            Forget(Match);      // the backend knows nothing of it
            return true;
        });
    }

    public void ShowBag(IEnumerable<ChestReward>? stars = null) =>
        RewardManager.Instance?.ApplyPrizeAndChestReward(Bag, stars, null, forceChestSequence: false);
}
