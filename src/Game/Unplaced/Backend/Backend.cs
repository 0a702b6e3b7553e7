/*
 * Gathers small pieces of the client's server side, such as queue size, ad hooks, the level pack,
 * onboarding, pending updates, icons and socket sending. Each works on its own class's fields. Two
 * have rules to mind: onboarding filters encounters before it reports one, and the socket sender
 * turns a failed send into a call to Fail.
 */
using System.Net.WebSockets;
using Game.Backend.Sdk;
using Game.Floor;
using Google.Protobuf;
using Proto;
using Proto.GameData.PlayerIconFrame;
using Proto.Tutorial;
using static Proto.Tutorial.OnboardingStepId;
using PlayerIcon = Proto.GameData.PlayerIcon.PlayerIcon;

namespace Game.Backend;

public sealed partial class APIClient
{
    public Uri WebSocketUri => _apiWebSocketUri;

    /// <summary>
    /// Includes the call in progress, so three waiting and one running give 4.
    /// </summary>
    public int GetQueueSize() => _callQueue.Count + (_currentCall is null ? 0 : 1);
}

public sealed partial class ApiCall<TReq, TResp>
{
    public new TReq Request => (TReq)base.Request;
}

public partial interface IOrrishBase
{
    void AddAdStateCallback(string placement, Component parent, Action<Ads.State> cb, bool callbackWithInitialState);
    IReadOnlyList<string> AdPlacementIds { get; }
    /// <summary>
    /// Read the result only when this returns true.
    /// </summary>
    bool AdRewardResult(string placement, out Ads.RewardResult result);
    void InitPush(string deviceToken);
}

public sealed partial class MapPak
{
    /// <summary>
    /// Drops index, offset and digest together, so that none outlives the others. The file stays on
    /// disk.
    /// </summary>
    public void UnloadPack() => (_index, _mpakLevelDataOffset, _mpakDigest) = (null, 0, null);

    public void DevDeleteMapPak()
    {
        // A file already gone is no error to File.Delete, but if it does throw, the state below is
        // left uncleared.
        File.Delete(_mpakPath);
        DevClearPak();
    }
}

public sealed partial class OnboardingFunnel
{
    /// <summary>
    /// The position is the encounter number, so moving or inserting a step changes what gets
    /// reported.
    /// </summary>
    private static readonly OnboardingStepId[] SchoolLevelEncounters =
        [
            CompleteSchoolEncounter1, CompleteSchoolEncounter2, CompleteSchoolEncounter3, CompleteSchoolEncounter4, CompleteSchoolEncounter5,
            CompleteSchoolEncounter6,
        ];

    /// Counts on the school's level alone.
    public void OnEncounterComplete(string levelRef, string levelPath, int encounter)
    {
        // A missing player, setup or tutorial gives null here, which matches no path, so nothing
        // is reported.
        if (_completedOnboarding || levelPath.Length == 0 || Rozaru.Player.Get()?.MetaGameSetup?.Tutorial?.SchoolLevelPath != levelPath) return;
        // Encounters count from 0: 5 reports the sixth step, while 6 or a negative number reports
        // nothing.
        if (encounter >= 0 && encounter < SchoolLevelEncounters.Length) ReportEvent(SchoolLevelEncounters[encounter]);
    }

    public void OnGetCompleteLevelRewardButton(string levelRef) { }

    public bool IsOnboardingOngoing => !_completedOnboarding;
}

public sealed partial class PendingClientUpdates
{
    /// <summary>
    /// These are created with the object and readonly, so writers and readers meet the same
    /// instances and never null.
    /// </summary>
    public readonly PendingDataQueue<ChestReward> Chests = new();
    public readonly PendingDataQueue<Prize> Prizes = new();
    public readonly PendingDataFlag UnlockedNewArea = new(), UnlockedNewLevel = new(), CompletedSideQuest = new(), UnlockedNewDungeon = new();
    public readonly PendingDataQueue<ShopPlanReward> ShopPlanRewards = new();
    public readonly PendingDataQueue<ResponseError> ErrorsToShow = new();
    public readonly PendingDataCounter PromotionsConsecutiveCampaignWins = new();
    public readonly PendingDataFlag NeedDownloadExtraBundle = new();
}

public sealed partial class PlayerIconService
{
    /// <summary>
    /// Casts the reference and leaves the lookup to the enum overload.
    /// </summary>
    public PlayerIcon? GetPlayerIconDef(PlayerIconEnumRef playerIcon) => GetPlayerIconDef((PlayerIconEnum)playerIcon);
    public PlayerIconFrame? GetPlayerIconFrameDef(PlayerIconFrameEnumRef playerIconFrame) => GetPlayerIconFrameDef((PlayerIconFrameEnum)playerIconFrame);
}

public sealed partial class WebSocketClient
{
    public void SendAsync(IMessage msg) => SendAsync(msg.ToByteArray());

    /// <summary>
    /// Callers can't await this or catch what it throws, so the send runs as a task whose outcome
    /// is examined afterwards. A negative count sends the whole array.
    /// </summary>
    public async void SendAsync(byte[] data, int count = -1)
    {
        // Without a socket the data is dropped, with no log line.
        if (_socket is not { } socket) return;
        var send = Send();
        await EndOf(send);
        Log.SessionClient?.Log($"[websock] send complete. Uri={_uri} {StateOf(send)}");
        if (send.IsFaulted) Fail();

        // A socket that is not open raises at once instead of in its task.
        async Task Send() =>
            await socket.SendAsync(new ArraySegment<byte>(data, 0, count < 0 ? data.Length : count), WebSocketMessageType.Binary, true, CancellationToken.None);
    }
}
