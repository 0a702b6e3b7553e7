using Engine.Ui;
using Game.Client;
using Game.Ui;
using Item = Proto.Config.TrophyProgress.Types.Item;

namespace Game.Meta;

/// One reward of the trophy road, and the piece of road beside it.
public sealed partial class TrophyProgressEntry : Component, IApplyRewardHandler
{
    public enum State { Consumed, Available, Locked }

    [Authored] private TrophyProgressRequirement _requirement = null!;
    [Authored] private ScalingButton _button = null!;
    [Authored] private Image _rewardBox = null!, _checkmark = null!;
    [Authored] private UiRect _lineImage = null!, _collectionAnimationStartTransform = null!;
    [Authored] private CardBasic _rewardVisual = null!;
    [Authored] private Sprite? _collectedBoxSprite, _collectableBoxSprite, _lockedBoxSprite;
    [Authored] private CardSpriteSettings? _cardSpriteSettings;

    private State _state;
    private CardSetup? _prizeSetup;

    public uint Id { get; private set; }
    public ScalingButton Button => _button;
    public UiRect LineImage => _lineImage;
    public State CollectionState => _state;

    public Vector3 RewardWorldPoint => _collectionAnimationStartTransform.Position;
    public Vector3 RewardFallbackCollectWorldPoint => new(0, 0, 100);
    public void OnRewardApplyFinished() => SetState(State.Consumed);

    public void Setup(Item item)
    {
        Id = item.Id;
        Object.ActiveSelf = true;
        _requirement.SetMode((int)item.RequiredTrophies, item.RequirementIcon, (int)item.RequirementLevel);
        var cards = new List<CardSetup>();
        CardUtils.GenerateCardsFromPrize(item.Reward, _cardSpriteSettings, cards);
        _rewardVisual.Object.ActiveSelf = cards.Count > 0;
        if (cards.Count == 0) return;
        _prizeSetup = cards[0];
        _rewardVisual.Setup(_prizeSetup);
        DescribeReward(cards);
    }

    public void SetState(State state)
    {
        _state = state;
        _rewardBox.Sprite = state switch
        {
            State.Consumed => _collectedBoxSprite,
            State.Available => _collectableBoxSprite,
            State.Locked => _lockedBoxSprite,
            _ => throw new ArgumentOutOfRangeException(nameof(state), state, null),
        };
        if (state == State.Consumed) _checkmark.Object.ActiveSelf = true;
        ShowState();
    }

    public void InspectPrize()
    {
        if (_prizeSetup is not null && _prizeSetup.OpenInspectModalInExamineMode() is null) _rewardVisual.ShowToast();
    }

    public void DisableAllRewardImages() => _checkmark.Object.ActiveSelf = false;
}
