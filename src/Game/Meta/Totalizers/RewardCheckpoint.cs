using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// One reward on a bar of points: how many it takes, what it is, and whether it waits, can be collected or is gone. A tap is its owner's.
public sealed partial class RewardCheckpoint : Component, IApplyRewardHandler
{
    [Authored] private UIGenericButton _button = null!;
    [Authored] private Image _collectedCheckMark = null!;
    [Authored] private SceneObject _pointRequirementParent = null!;
    [Authored] private Label _pointsRequirementText = null!;
    [Authored] private LocalizedTextLabel? _requirementText, _tapToCollectText;
    [Authored] private SceneObject _collectionGlowImage = null!, _collectBadge = null!;
    [Authored] private CardBasic _rewardCard = null!;
    [Authored] private Image? _multipleItemsRewardImage;
    [Authored] private CardSpriteSettings? _cardSpriteSettings;
    [Authored] private TweenTarget? _readyToCollectTween;
    [Authored] private Vector3 _readyToCollectExtraScale;

    private bool _isReached, _canCollect, _alreadyCollected;
    private long _requirement;
    private Prize _prize = new();
    private Action<RewardCheckpoint>? _onCollectAction;
    private Vector3 _readyToCollectStartingScale;

    public long Requirement => _requirement;

    public Vector3 RewardWorldPoint => _rewardCard.Transform.Position;
    public Vector3 RewardFallbackCollectWorldPoint => new(0, 0, 100);

    protected override void OnCreated()
    {
        if (_readyToCollectTween is { } tween) _readyToCollectStartingScale = tween.Transform.LocalScale;
    }

    public void Setup(long requirement, LocalizedKey requirementType, Prize? prize, Action<RewardCheckpoint>? onCollect)
    {
        (_requirement, _prize) = (requirement, prize ?? new Prize());
        _requirementText?.SetLocalizationReference(requirementType, null);
        var cards = new List<CardSetup>();
        CardUtils.GenerateCardsFromPrize(prize, _cardSpriteSettings, cards);
        if (cards.Count == 0) return;

        _rewardCard.Object.ActiveSelf = true;
        _rewardCard.ResetLayoutOptions();
        _rewardCard.Setup(cards[0], CardLayoutOption.ShowAmount(true), CardLayoutOption.AmountFormatType(CardSetup.FormatType.Plain));
        if (_multipleItemsRewardImage is { } more) more.Enabled = cards.Count > 1;
        _pointsRequirementText.Text = ShortScaleFormatting.IntToShortScaleFormattedString(requirement, "0.#", 1);
        _onCollectAction = onCollect;
        _button.OnClick.RemoveAllListeners();
        _button.OnClick.AddListener(() => _onCollectAction?.Invoke(this));
    }

    public void UpdateCanCollectState(bool canCollect) => UpdateState(canCollect, _alreadyCollected);

    /// It may turn out that it wasn't: then it can still be collected.
    public void UpdateAlreadyCollectedState(bool alreadyCollected) => UpdateState(_isReached, alreadyCollected);

    public void UpdateState(bool canCollect, bool alreadyCollected)
    {
        (_isReached, _alreadyCollected) = (canCollect, alreadyCollected);
        _canCollect = canCollect && !alreadyCollected;
        _collectedCheckMark.Enabled = alreadyCollected;
        _pointRequirementParent.ActiveSelf = !_canCollect;
        _tapToCollectText?.Object.ActiveSelf = _canCollect;
        (_collectionGlowImage.ActiveSelf, _collectBadge.ActiveSelf) = (_canCollect, _canCollect);
        _button.Interactable = _canCollect;
        _rewardCard.Object.ActiveSelf = !alreadyCollected;
        Jump();
    }

    private void Jump()
    {
        if (_readyToCollectTween is not { } tween) return;
        if (_canCollect)
        {
            if (tween.IsPlaying) return;
            tween.Transform.LocalScale = _readyToCollectStartingScale + _readyToCollectExtraScale;
            tween.Play();
        }
        else if (tween.IsPlaying)
        {
            tween.Rewind();
            tween.Transform.LocalScale = _readyToCollectStartingScale;
        }
    }

    public void UpdateGlow(float scale)
    {
        if (_canCollect) _collectionGlowImage.Transform.LocalScale = new Vector3(scale, scale, scale);
    }
}
