
namespace Game.Battle;

/// What a bot chooses from: the spells in hand, and after them those that the player brought into the run.
public sealed partial class PlayerGo
{
    public int SpellChoices => SPELL_SLOTS + PlayerSpells.Spells.Count;
    public NewSpellAsset? GetSpellChoice(int place) =>
        place < SPELL_SLOTS ? _assignedSpells[place] : FindSpell(PlayerSpells.Spells[place - SPELL_SLOTS].PlayerSpell.Spell);

    public int FindSpellChoice(NewSpellAsset spell)
    {
        for (int place = 0; place < SpellChoices; place++)
            if (GetSpellChoice(place)?.Def.Id == spell.Def.Id) return place;
        return -1;
    }

    /// Also after so much was spent on others: all are paid out of one purse.
    public bool CanCastChoice(NewSpellAsset spell, int spent = 0) => FindSpellChoice(spell) is >= SPELL_SLOTS and var place
        ? PlayerSpells.IsReady(PlayerSpells.Spells[place - SPELL_SLOTS], spent) : MathF.Floor(_manaCharge) >= spent + spell.Def.ManaCost;

    /// What a cast takes. Spells in hand cost the player's own mana, those of a run what its players' record says.
    public int PriceOfChoice(NewSpellAsset spell) => FindSpellChoice(spell) is >= SPELL_SLOTS and var place
        ? PlayerSpells.Spells[place - SPELL_SLOTS].PlayerSpell.Price?.Items is [var first, ..] ? first.Amount : 0 : spell.Def.ManaCost;

    /// False for a spell in hand, which is played as a card.
    internal bool TryCastBroughtSpell(int place, Vector2 target)
    {
        if (place < SPELL_SLOTS) return false;
        if (IsClient) PlayerSpells.TryTriggerPlayerSpell(place - SPELL_SLOTS, target);
        else PlayerSpells.TryExecutePlayerSpell(place - SPELL_SLOTS, target, 0);
        return true;
    }
}
