using Engine.Ui;
using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using Proto.GameData.Features;

namespace Game.Meta;

/// Three closed boxes a day, each with a key or more for the chest beside them.
public sealed partial class ScratchBonusPanel : Component
{
    private const int Boxes = 3, NothingShown = -1;
    private const float KeyArrival = 0.4f;      // seconds

    private Label _scratchesLeftText = null!;
    private TolvenarkBadge _badge = null!;
    private List<ScratchBonusButton> _scratchBonusButtons = [];
    private ChestInfo? _missionChest;
    private ChestInfo _ownChest = null!;
    private int _scratchesLeft, _idxKeysInScratchBonus, _currentState = NothingShown;      // a bit for each opened box

    public bool AnyScratchesLeft => _scratchesLeft > 0;
    public int ScratchesLeft => _scratchesLeft;
    public TolvenarkBadge Badge => _badge;

    protected override void OnFirstFrame() => _badge.AddNewGetter(GetBadgeNewCount);

    public int GetBadgeNewCount() => _scratchesLeft == Boxes && Rozaru.Features.Get()?.IsFeatureUnlockedAndEnabled(FeatureId.DailyBonus) == true ? 1 : 0;

    public void Setup(ChestInfo missionChest)
    {
        (_missionChest, _currentState) = (missionChest, NothingShown);
        RefreshState();
    }

    public void RefreshState()
    {
        if (Rozaru.Player.Get()?.Inventory?.Rewards is not { } rewards || _currentState == rewards.ScratchBonusState) return;
        (_currentState, _scratchesLeft, _idxKeysInScratchBonus) = (rewards.ScratchBonusState, Boxes, rewards.ScratchBonusKeysCollected);
        for (int i = 0; i < _scratchBonusButtons.Count; i++)
        {
            _scratchBonusButtons[i].Setup(this, i, _currentState);
            if (_scratchBonusButtons[i].Completed) _scratchesLeft--;
        }
        ShowScratchesLeft();
    }

    private void ShowScratchesLeft()
    {
        _comeAgain.ActiveSelf = _scratchesLeft <= 0;
        if (_scratchesLeft > 0)
        {
            _scratchesLeftText.Text = LocalizationEntries.UI_PICK_BOXES.GetLocalizedString([_scratchesLeft]);
            return;
        }
        foreach (var box in _scratchBonusButtons) box.DisableButton();
        _scratchesLeftText.Text = LocalizationEntries.EMPTY.GetLocalizedString();
    }

    /// The keys are shown at once; the reply corrects them, and a refusal closes the box again.
    public void OnClickScratchButton(ScratchBonusButton button)
    {
        if (_scratchesLeft <= 0 || Rozaru.Player.Get() is not { } player || Shell.Instance is null) return;
        _scratchesLeft--;
        _currentState |= button.Slot;
        ShowScratchesLeft();
        button.DisableButton();
        Ask.Backend(player.APIClient.Queue(Operations.ScratchReward, new() { ScratchedSlot = button.Slot }), failed: () =>
        {
            if (!this.Exists()) return;
            RefreshState();
            _missionChest?.ShowHeldKeys();
        });
        button.Complete(true);
        int amount = GetNextKeysAmount();
        player.Pending.ScratchKeys.Add(amount);
        AddRewardForScratchBonus(button, amount);
    }

    public int GetNextKeysAmount()
    {
        var player = Rozaru.Player.Get();
        if (player?.MetaGameSetup?.KeyRewards?.KeysInScratchBonus is not { Count: > 0 } keys) return 0;
        int amount = keys[_idxKeysInScratchBonus++ % keys.Count];
        return player.MetaGame?.GetActiveModifierByType(ModifierType.KeysMultiplier, null) is { } modifier ? (int)(modifier.Value * amount) : amount;
    }

    public void AddRewardForScratchBonus(ScratchBonusButton button, int amount)
    {
        _missionChest?.AddKeyReward(amount, 0);
        button.SetUsed(false);
        if (_missionChest is not { } chest) return;
        Rozaru.Doobers.Get()?.PlayEffect(new DooberService.DooberConfig
        {
            sprite = Kit.Piece("key-wooden"),
            source = button.KeyRewardPosition,
            target = chest.RewardPosition,
            amount = amount,
        }, _ => { if (chest.Exists()) chest.KeyBlinking(KeyArrival); });
    }
}
