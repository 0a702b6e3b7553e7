using Engine.Ui;
using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using PassEntry = Proto.GameData.SeasonPass.SeasonPass.Types.PassEntry;

namespace Game.Meta;

/// One step of the season: what everybody gets at the left, what the pass adds at the right.
public sealed class SeasonPassEntry : Component, IApplyRewardHandler
{
    public enum EntryCollectionState { NotReached, NotPaid, CanCollect, Collected }

    public const float Height = 164;

    private const float SideX = 0.22f;      // shares of the width
    private const float Taken = 0.5f, Waiting = 0.75f;      // how much is seen of a card that can't be collected
    private const float FallTime = 0.5f, BetweenLocks = 0.06f;      // seconds

    /// Everything of a side stands and falls with its state.
    private sealed record Side(CardBasic Card, ScalingButton Button, SceneObject Checkmark, SceneObject Badge, SceneObject? Lock);

    private readonly Dictionary<SeasonPassReward, EntryCollectionState> _states = new() { [SeasonPassReward.Free] = EntryCollectionState.NotReached,
        [SeasonPassReward.Paid] = EntryCollectionState.NotReached };
    private Side _free = null!, _paid = null!;
    private Label _rankText = null!;
    private LocalizedTextLabel _amountText = null!;
    private PassEntry _entry = new();
    private Action? _onCollectCallback;

    public UiRect LineImage { get; private set; } = null!;

    public Vector3 RewardWorldPoint => Transform.Position;
    public Vector3 RewardFallbackCollectWorldPoint => new(0, 0, 100);

    public static SeasonPassEntry Create(Transform parent) => SceneObject.Build("Step", parent, made =>
    {
        made.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, Height));
        made.Add<SeasonPassEntry>().BuildLook();
    }, isRect: true).Get<SeasonPassEntry>()!;

    private void BuildLook()
    {
        Transform.AddRect("Line").Bottom(4).Object.Add<Image>(image => (image.Color, image.TakesHits) = (Palette.SecondText.WithAlpha(0.3f), false));
        var sign = Kit.Picture(Transform, "level", 1.5f);
        sign.Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(0, 10), new Vector2(84, 92));
        LineImage = sign.Rect;
        _rankText = Kit.Text(sign.Transform, "", 40);
        _amountText = GameKit.Text(Transform, 26);
        _amountText.Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(0, -56), new Vector2(170, 34));
        _amountText.Wraps = false;
        _free = BuildSide(SideX, SeasonPassReward.Free);
        _paid = BuildSide(1 - SideX, SeasonPassReward.Paid);
    }

    private Side BuildSide(float x, SeasonPassReward reward)
    {
        var place = Transform.AddRect(reward == SeasonPassReward.Free ? "Free reward" : "Pass reward")
            .Center(new Vector2(x, 0.5f), Vector2.Zero, new Vector2(140, 150));
        var card = EventPage.AddCard(place, new Vector2(0.5f, 0.5f), Vector2.Zero, 1.02f);
        place.Object.Add<HitArea>();
        var button = place.Object.Add<ScalingButton>(made => made.ScaledRoot = card.Object);
        place.AddRect("Cover").Fill().Object.Add<HitArea>();      // the card doesn't answer by itself
        button.OnClick.AddListener(() => CollectReward(reward));
        var check = Kit.Picture(place, "check");
        check.Rect.Center(new Vector2(1, 0), new Vector2(-18, 34), check.Rect.Size);
        var badge = Kit.Picture(place, "badge");
        badge.Rect.Center(Vector2.One, new Vector2(-16, -14), new Vector2(46, 46));
        Kit.Text(badge.Transform, "!", 30);
        SceneObject? locked = null;
        if (reward == SeasonPassReward.Paid)
        {
            var picture = Kit.Picture(place, "lock", 0.8f);
            picture.Rect.Center(Vector2.One, new Vector2(-16, -14), picture.Rect.Size);
            locked = picture.Object;
        }
        return new(card, button, check.Object, badge.Object, locked);
    }

    public void Setup(PassEntry entry, uint amount, int rank, CardSpriteSettings? settings, EntryCollectionState freeState, EntryCollectionState paidState,
        Action? onCollectCallback)
    {
        (_entry, _onCollectCallback) = (entry, onCollectCallback);
        _rankText.Text = $"{rank}";
        _amountText.SetLocalizationReference(LocalizationEntries.EVENTS_ROOMS, amount);
        EventPage.ShowPrize(_free.Card, GiftOf(entry.FreeReward, freeState));
        EventPage.ShowPrize(_paid.Card, GiftOf(entry.PaidReward, paidState));
        SetState(SeasonPassReward.Free, freeState);
        SetState(SeasonPassReward.Paid, paidState);
    }

    /// What was taken here stays as it was.
    private static Prize? GiftOf(Prize? reward, EntryCollectionState state) =>
        state == EntryCollectionState.Collected ? reward : SeasonPassModal.GiftFor(reward);

    private void SetState(SeasonPassReward reward, EntryCollectionState state)
    {
        bool wasLocked = _states[reward] == EntryCollectionState.NotPaid;
        _states[reward] = state;
        var side = reward == SeasonPassReward.Free ? _free : _paid;
        side.Badge.ActiveSelf = state == EntryCollectionState.CanCollect;
        side.Checkmark.ActiveSelf = state == EntryCollectionState.Collected;
        if (wasLocked && state != EntryCollectionState.NotPaid) DropLock(side.Lock!);
        else side.Lock?.ActiveSelf = state == EntryCollectionState.NotPaid;
        side.Button.Interactable = state == EntryCollectionState.CanCollect;
        side.Card.Object.GetOrAdd<CanvasGroup>().Alpha =
            state switch { EntryCollectionState.CanCollect => 1, EntryCollectionState.Collected => Taken, _ => Waiting };
    }

    /// One after the other, from the top.
    private void DropLock(SceneObject fallen)
    {
        var place = ((UiRect)fallen.Transform).AnchoredPosition;
        ((UiRect)fallen.Transform).AnchorTo(place + new Vector2(30, -120), FallTime).SetEase(Ease.InBack).SetDelay(Transform.SiblingIndex * BetweenLocks);
        fallen.Transform.ScaleTo(0, FallTime).SetDelay(Transform.SiblingIndex * BetweenLocks);
    }

    public void CollectReward(SeasonPassReward rewardType)
    {
        if (_states[rewardType] != EntryCollectionState.CanCollect || Rozaru.Player.Get() is not { } player || Shell.Instance!.GameActions.IsRunning) return;
        var request = new CollectSeasonPassRewardRequest { SeasonId = player.GameConfiguration.CurrentSeason?.Season?.Id ?? "",
            Entries = { new Proto.Api.Game.SeasonPassEntry { Id = _entry.Id, RewardType = rewardType } } };
        Ask.Backend(player.APIClient.Queue(Operations.CollectSeasonPassReward, request), reply =>
        {
            RewardManager.Instance?.ApplyPayout(reply.Payout, this.Exists() ? this : null, false);
            if (!this.Exists()) return;
            SetState(rewardType, EntryCollectionState.Collected);
            _onCollectCallback?.Invoke();
        });
    }
}
