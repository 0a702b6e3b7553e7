using Game.Backend;
using Game.Floor;
using Game.Ui;
using Google.Protobuf;
using Proto.Api.Game;
using Proto.Extensions;
using Payout = Proto.Api.Game.Payout;

namespace Game.Meta;

/// One request at a time: a second tap is not paid for. Whoever asks hears of a refusal too, and puts things back.
public sealed partial class HomeBaseServerRepository
{
    private const int MostFlyingGoods = 2;      // more are shown one after another
    private const float RewardTime = 1.8f;      // seconds

    private uint CityUid => GetCity()?.Uid ?? 0;

    public bool IsAsking { get; private set; }

    public bool UpdateCityElement(HomeBaseBuilding building, Vector2Int cell, float yaw, Action? onSuccess, Action? onFailure)
    {
        if (building.IsLocalObject || IsAsking) return false;
        var call = Player.APIClient.Queue(Operations.HomeBaseObjectUpdate,
            new() { CityUid = CityUid, ElementUid = building.Uid, Position = new() { X = cell.X, Y = cell.Y }, Yaw = yaw });
        return Send(call, onSuccess, onFailure);
    }

    public bool BuyObject(HomeBaseBuilding building, Vector2Int cell, float yaw, Action<uint>? onSuccess, Action? onFailure)
    {
        if (IsAsking) return false;
        var call = Player.APIClient.Queue(Operations.HomeBaseObjectBuy,
            new() { CityUid = CityUid, ObjectId = building.ObjectId, Position = new() { X = cell.X, Y = cell.Y }, Yaw = yaw });
        return Send(call, () => onSuccess?.Invoke(call.Reply.ElementUid), onFailure);
    }

    public bool DeleteCityElement(HomeBaseBuilding building, Action? onSuccess, Action? onFailure)
    {
        if (building.IsLocalObject || IsAsking) return false;
        var call = Player.APIClient.Queue(Operations.HomeBaseObjectDelete, new() { CityUid = CityUid, ElementUid = building.Uid });
        return Send(call, onSuccess, onFailure);
    }

    public bool CleanCityElement(HomeBaseBuilding building, Action? onSuccess)
    {
        if (building.IsLocalObject || IsAsking) return false;
        var call = Player.APIClient.Queue(Operations.HomeBaseObjectClean, new() { CityUid = CityUid, ElementUid = building.Uid });
        return Send(call, onSuccess);
    }

    /// What was built, raised or cleared away is done: the player looks at it.
    public bool ReadyToOpenCityElement(HomeBaseBuilding building, IApplyRewardHandler sender, Action? onSuccess = null)
    {
        if (building.IsLocalObject || IsAsking) return false;
        var call = Player.APIClient.Queue(Operations.HomeBaseObjectReadyToOpen, new() { CityUid = CityUid, ElementUid = building.Uid });
        return Send(call, () =>
        {
            onSuccess?.Invoke();
            building.OnceInView(() =>
            {
                Give(call.Reply.Payout, sender);
                RaisePlayer();
            });
        });
    }

    /// When there was no room for any of it, everything stays where it is.
    public bool CollectCityElement(HomeBaseBuilding building, IApplyRewardHandler sender, Action? onSuccess = null, Action? onNoRoom = null)
    {
        if (building.IsLocalObject || IsAsking) return false;
        var call = Player.APIClient.Queue(Operations.HomeBaseObjectCollect, new() { CityUid = CityUid, ElementUid = building.Uid });
        return Send(call, () =>
        {
            Give(call.Reply.Payout, sender, call.Reply.Payout?.Prize?.GameCurrencies.Count > MostFlyingGoods);
            if (call.Reply.NotStored.Count > 0) TolvenarkFloatingTextManager.ShowToastText("storage_full", LocalizationEntries.MENU_HOME_STORAGE_FULL);
            onSuccess?.Invoke();
            if ((call.Reply.Payout?.Prize).IsEmpty()) onNoRoom?.Invoke();
        });
    }

    public bool UpgradeCityElement(HomeBaseBuilding building, Action? onSuccess = null)
    {
        if (building.IsLocalObject || IsAsking) return false;
        var call = Player.APIClient.Queue(Operations.HomeBaseObjectUpgrade, new() { CityUid = CityUid, ElementUid = building.Uid });
        return Send(call, onSuccess);
    }

    public bool StartProductionRecipe(HomeBaseBuilding building, ulong recipeId, Action<int>? onSuccess)
    {
        if (building.IsLocalObject || IsAsking) return false;
        var call = Player.APIClient.Queue(Operations.HomeBaseObjectStart, new() { CityUid = CityUid, ElementUid = building.Uid, RecipeId = recipeId });
        return Send(call, () => onSuccess?.Invoke(call.Reply.UsedQueueSlotIndex));
    }

    public bool FulfillRequest(HomeBaseBuilding building, IApplyRewardHandler sender, int slot, Action<int>? onSuccess)
    {
        if (building.IsLocalObject || IsAsking) return false;
        var call = Player.APIClient.Queue(Operations.HomeBaseObjectFulfill, new() { CityUid = CityUid, ElementUid = building.Uid, RequestSlotId = slot });
        return Send(call, () =>
        {
            onSuccess?.Invoke(slot);
            Give(call.Reply.Payout, sender);
            RaisePlayer();
        });
    }

    public bool RefillRequest(HomeBaseBuilding building, int slot, Action<int>? onSuccess)
    {
        if (building.IsLocalObject || IsAsking) return false;
        var call = Player.APIClient.Queue(Operations.HomeBaseObjectRefill, new() { CityUid = CityUid, ElementUid = building.Uid, RequestSlotId = slot });
        return Send(call, () => onSuccess?.Invoke(slot));
    }

    public bool CollectTotalizerCheckpoint(HomeBaseBuilding building, ulong totalizerId, long points, Action<Payout?>? onSuccess)
    {
        if (building.IsLocalObject || IsAsking) return false;
        var call = Player.APIClient.Queue(Operations.HomeBaseObjectTotalizerCollect,
            new() { CityUid = CityUid, ElementUid = building.Uid, CheckpointPointer = new() { TotalizerId = totalizerId, PointsRequirement = points } });
        return Send(call, () => onSuccess?.Invoke(call.Reply.Payout));
    }

    private static void Give(Payout? payout, IApplyRewardHandler sender, bool inSequence = false) =>
        RewardManager.Instance?.ApplyPayout(payout, sender, inSequence);

    /// Once the new building was seen, and its experience has flown to the player.
    private static void RaisePlayer()
    {
        if (Player.MetaGame?.CanLevelUp() != true) return;
        Shell.Instance!.GameActions.Queue(new GameActionTimeout(RewardTime));
        Shell.Instance.GameActions.Queue(new GameActionPlayerLevelUpAll());
        Shell.Instance.GameActions.Start(false);
    }

    private bool Send<TReq, TResp>(ApiCall<TReq, TResp> call, Action? onSuccess, Action? onFailure = null)
        where TReq : class, IMessage where TResp : class, IMessage, new()
    {
        IsAsking = true;
        Ask.Backend(call, _ =>
        {
            IsAsking = false;
            onSuccess?.Invoke();
        }, failed: () =>
        {
            IsAsking = false;
            onFailure?.Invoke();
        });
        return true;
    }
}
