using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.Api.Game;
using static Game.Floor.LocalizationEntries;
using Spell = Proto.Player.Inventory.Types.Spell;

namespace Game.Meta;

/// The spell practises, unless a boost would be lost by it and the player thinks better of it.
public sealed partial class InspectSpellModal
{
    public void OnClickUpgrade()
    {
        if (!Rules.CanSpellLevelUp(_stats)) return;
        if (WillLoseBoostIfSpellLevelUp(_stats))
        {
            AskForBoost();
            return;
        }
        foreach (string sound in (string[])["play_ui_resource_shop_purchase", "play_ui_resource_shop_purchase_coin", "play_ui_progress_spell_levelup"])
            AudioWrapper.Instance?.PostEvent(sound);
        PerformUpgradeAction();
    }

    private void AskForBoost()
    {
        var offer = ProductFinder.GetUnlockBoostProductInfo(_stats.TypeId);
        var box = MessageBoxSmallModal.Open();
        box.SetLocalizedTitle(MSG_LOSE_BOOST_TITLE).SetLocalizedMessage(MSG_LOSE_SPELL_BOOST_INFO);
        box.OKButton.OnClick.AddListener(PerformUpgradeAction);
        box.OKButton.OnlyWhenMeant = true;
        box.SetLocalizedButtonText(BTN_LOSE_BOOST_YES).SetLocalizedButton2Text(BTN_LOSE_BOOST_NO).SetClickButton2Handler(() =>
        {
            if (offer.product is not null) offer.redirectToProductAction?.Invoke();
            box.Close();
        });
    }

    /// This level is the one at which boosts end.
    public bool WillLoseBoostIfSpellLevelUp(Spell spell)
    {
        if (Player.Inventory?.GetUnlockSpellBoost(spell.TypeId) is null && ProductFinder.GetUnlockBoostProductInfo(spell.TypeId).product is null) return false;
        int end = Player.MetaGameSetup?.UnlockSpellBoost?.DisabledAtSpellLevel ?? 0;
        return spell.Level < end && spell.Level + 1 >= end;
    }

    public void PerformUpgradeAction()
    {
        InputEnabled = false;
        Ask.Backend(Player.APIClient.Queue(Operations.SpellLevelUp, new() { Spell = _stats }), HandleRequestEndSuccess, failed: HandleRequestEndFailure);
    }

    private void HandleRequestEndSuccess(SpellLevelUpResonse reply)
    {
        var spell = reply.Spell ?? Player.Inventory.FindSpell(_stats.TypeId) ?? _stats;
        int consumed = Rules.CalcSpellCardRequirementForNextLevel(spell.Level - 1);
        Rozaru.SaveGame.Get()?.Save();
        var actions = Shell.Instance!.GameActions;
        actions.Queue(new GameActionCreateModal(() => CardLevelUpModal.Open()
            .Setup(CardSetup.CreateSpellCardFromInventory(spell.TypeId, -consumed, CardSetup.FormatType.Cross, null)), true));
        actions.Queue(new GameActionPlayerLevelUpAll());
        actions.Start(false);
        if (!this.Exists()) return;
        InputEnabled = true;
        SetSpell(spell, _viewMode);
    }

    private void HandleRequestEndFailure()
    {
        if (this.Exists()) InputEnabled = true;
    }
}
