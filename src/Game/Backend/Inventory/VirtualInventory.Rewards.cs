using Game.Floor;
using Proto;
using Proto.Extensions;
using Proto.Player;

namespace Game.Backend;

/// What rewards add.
public sealed partial class VirtualInventory
{
    public void ApplyPrize(Prize prize)
    {
        ApplyHeroCards(prize.HeroCards);
        ApplySpellCards(prize.SpellCards);
        ApplyKeys(prize.Keys);
        ApplyElementalTokens(prize.ElementalTokens);
        ApplyHeroSkins(prize.HeroSkins);
        ApplyPlayerIcons(prize.PlayerIconsV2);
        ApplyPlayerIconFrames(prize.PlayerIconFramesV2);
        ApplyGameCurrency(prize.GameCurrencies);
    }

    public void ApplyChestReward(ChestReward chestsRewards) => ApplyPrize(chestsRewards.Unboxed());

    public void ApplyHeroCards(IEnumerable<HeroCardStack> heroCards)
    {
        foreach (var stack in heroCards)
        {
            if (_inventory.FindHeroCards(stack.Id) is { } held)
            {
                held.CardsOwned += stack.Count;
                continue;
            }
            _inventory.HeroCards.Add(new Inventory.Types.HeroCards { Id = stack.Id, CardsOwned = stack.Count });
            _inventory.HeroesNotOwned.Remove(stack.Id);
        }
    }

    public void ApplySpellCards(IEnumerable<SpellCardStack> spellCards)
    {
        foreach (var stack in spellCards)
            if (_inventory.FindSpell(stack.TypeId) is { } held) held.CardsOwned += stack.Count;
            else _inventory.Spells.Add(new Inventory.Types.Spell { Level = 1, TypeId = stack.TypeId, CardsOwned = stack.Count });
    }

    public void ApplyKeys(int count)
    {
        if (count != 0) (_inventory.Rewards ??= new()).DailyModeKeys += count;
    }

    public void ApplyElementalTokens(IEnumerable<ElementalTokenStack> elementalTokens)
    {
        foreach (var stack in elementalTokens)
        {
            bool isHeld = false;
            foreach (var token in _inventory.ElementalTokens)
            {
                if (token.TokenType != stack.TokenType || token.ElementalType != stack.ElementalType) continue;
                token.NumberOwned += stack.Count;
                isHeld = true;
            }
            if (!isHeld)
                _inventory.ElementalTokens.Add(new Inventory.Types.ElementalToken { ElementalType = stack.ElementalType, TokenType = stack.TokenType,
                    NumberOwned = stack.Count });
        }
    }

    public void ApplyHeroSkins(IEnumerable<HeroSkinUnlock> heroSkins)
    {
        foreach (var skin in heroSkins)
            if (!_inventory.OwnsHeroSkin(skin.Id)) Customizations.HeroSkinIds.Add(skin.Id);
    }

    public void ApplyPlayerIcons(IEnumerable<ulong> playerIcons)
    {
        foreach (ulong icon in playerIcons)
            if (!_inventory.OwnsPlayerIcon(icon)) Customizations.PlayerIconsV2.Add(icon);
    }

    public void ApplyPlayerIconFrames(IEnumerable<ulong> playerIconFrames)
    {
        foreach (ulong frame in playerIconFrames)
            if (!_inventory.OwnsPlayerIconFrame(frame)) Customizations.PlayerIconFramesV2.Add(frame);
    }

    private Inventory.Types.Customizations Customizations => _inventory.Customizations ??= new();

    public void ApplyGameCurrency(IEnumerable<GameCurrencyStack> gameCurrencyStacks)
    {
        foreach (var stack in gameCurrencyStacks) ApplyGameCurrency(stack);
    }

    /// A negative count takes away, never below zero.
    public void ApplyGameCurrency(GameCurrencyStack stack)
    {
        if (_inventory.GetGameCurrency(stack.CurrencyEnumId) is { } held)
        {
            held.Count = (int)Math.Max(0, Math.Min((long)stack.Count + held.Count, held.Cap));
            return;
        }
        var definition = Rozaru.Currency.Get()?.GetGameCurrencyDef((CurrencyEnum)stack.CurrencyEnumId);
        if (definition is null) Log.Player?.Error($"Currency {stack.CurrencyEnumId:X} is not in the game's data: nothing caps it");
        _inventory.GameCurrencies.Add(new Inventory.Types.GameCurrency { CurrencyEnumId = stack.CurrencyEnumId, Count = stack.Count,
            Cap = definition?.InitialCap ?? int.MaxValue });
    }
}
