using Google.Protobuf;
using Proto;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;
using Proto.GameData;
using Proto.GameData.HomeBase;
using Proto.Player.PlayerHomeBase;
using Payout = Proto.Api.Game.Payout;

namespace Game.Meta;

/// The player's city as the backend keeps it, and everything that can be asked of it. One request at a time: a second tap is not paid for.
public sealed class HomeBaseRepository
{
    private bool _isAsking;

    private static Player Player => Rozaru.Player.Get()!;

    public City? City => Player.HomeBase?.Cities.FirstOrDefault();
    public CityMetaData? MetaData => City is { } city ? Player.HomeBaseMetadata?.CitiesMetadata.GetValueOrDefault(city.Uid) : null;
    public CityElementMetaData? MetaDataOf(CityElement element) => MetaData?.ElementsMetadata.GetValueOrDefault(element.Uid);
    public CityElement? Find(uint uid) => City?.CityElements.FirstOrDefault(element => element.Uid == uid);

    public static HomeBaseObject? ObjectOf(ulong objectId) =>
        Rozaru.GameData.Get() is { } data && data.GetAssetRaw<HomeBaseObject>(GameDataEnums.Types.EnumType.HomeBaseObject, objectId, out var found) ? found : null;

    public static long SecondsLeft(Proto.DurationTimer.Client? timer) => timer is null ? 0 : Math.Max(0, timer.FinishAt - Player.ServerTimeRaw);

    public void Collect(CityElement element, IApplyRewardHandler sender)
    {
        var call = Player.APIClient.CollectHomeBaseObject(new() { CityUid = City!.Uid, ElementUid = element.Uid });
        Ask(call, () => (call.Response?.Error, call.Response?.SnapshotUpdate), () => Give(call.Response?.Payout, sender));
    }

    /// What was built, raised or cleared away is done: the player looks at it.
    public void Open(CityElement element, IApplyRewardHandler sender)
    {
        var call = Player.APIClient.ReadyToOpenHomeBaseObject(new() { CityUid = City!.Uid, ElementUid = element.Uid });
        Ask(call, () => (call.Response?.Error, call.Response?.SnapshotUpdate), () => Give(call.Response?.Payout, sender));
    }

    public void Upgrade(CityElement element, Action done)
    {
        var call = Player.APIClient.UpgradeHomeBaseObject(new() { CityUid = City!.Uid, ElementUid = element.Uid });
        Ask(call, () => (call.Response?.Error, call.Response?.SnapshotUpdate), done);
    }

    public void Clean(CityElement element, Action done)
    {
        var call = Player.APIClient.CleanHomeBaseObject(new() { CityUid = City!.Uid, ElementUid = element.Uid });
        Ask(call, () => (call.Response?.Error, call.Response?.SnapshotUpdate), done);
    }

    public void Buy(HomeBaseObject kind, Proto.Math.Vec2Int place, Action done)
    {
        var call = Player.APIClient.BuyHomeBaseObject(new() { CityUid = City!.Uid, ObjectId = kind.Header.Id, Position = place });
        Ask(call, () => (call.Response?.Error, call.Response?.SnapshotUpdate), done);
    }

    /// The free place that is nearest to the middle of the grid.
    public Proto.Math.Vec2Int? FreePlaceFor(HomeBaseObject kind)
    {
        var (grid, width, height) = (Rozaru.GameData.Get()?.HomeBaseSettings?.Data?.GridSize, kind.Size?.X ?? 1, kind.Size?.Y ?? 1);
        int half = (grid?.X ?? 24) / 2;
        var places =
            from x in Enumerable.Range(-half, 2 * half - width + 1)
            from y in Enumerable.Range(-half, 2 * half - height + 1)
            where !City!.CityElements.Any(other => ObjectOf(other.ObjectId)?.Size is { } size && other.Position is var at
                && x <= (at?.X ?? 0) + size.X && (at?.X ?? 0) <= x + width && y <= (at?.Y ?? 0) + size.Y && (at?.Y ?? 0) <= y + height)      // with a way between them
            orderby x * x + y * y
            select new Proto.Math.Vec2Int { X = x, Y = y };
        return places.FirstOrDefault();
    }

    private static void Give(Payout? payout, IApplyRewardHandler sender) => RewardManager.Instance?.ApplyPayout(payout, sender, false);

    private void Ask<TReq, TResp>(ApiCall<TReq, TResp> call, Func<(ResponseError? Error, SnapshotUpdate? Update)> reply, Action done) where TReq : class, IMessage where TResp : class, IMessage, new()
    {
        _isAsking = true;
        Init.Instance!.GameActions.Queue(GameActionWaitForServer.New(call, action =>
        {
            _isAsking = false;
            var (fault, update) = reply();
            if (update is not null) Player.ClientStateSnapshotUpdate(update, "home base");
            if (fault is { Error: not Error.Ok }) action.QueueFront(new GameActionWaitForModal(ErrorBroker.ReportServerError(fault, call)));
            else done();
        }, _ => _isAsking = false));
        Init.Instance.GameActions.Start(false);
    }

    public bool IsAsking => _isAsking;
}
