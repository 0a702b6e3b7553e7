/*
 * Turns the level's tutorial effects into steps for _tutorial, on the server only.
 * AddTutorialEffect handles a forced spell by itself, since that only needs mana and yields no
 * step. For the others CreateTutorialStep builds the step, and the effect's Queue flag decides
 * between QueueStep and SetStep.
 */
namespace Game.Battle;

/// Steps of the tutorial that the level asks of this player.
public sealed partial class PlayerGo
{
    public void AddTutorialEffect(TriggerEffect effect)
    {
        AssertIsServer();
        // Must come before CreateTutorialStep, which has no case for this type and would drop it
        // silently.
        if (effect.EffectType == EffectType.TutorialForcedSpell)
        {
            MakeSpellAffordable(effect);
            return;
        }
        if (effect.EffectType == EffectType.TutorialForcedHeroAbility && !ControlledCharacters.Characters.Any(hero => hero.TypeId == effect.HeroTypeId))
        {
            Log.Player?.ErrorFormat("TutorialForcedHeroAbility: hero {0} isn't in the team", effect.HeroTypeId);      // nobody could fulfil it
            return;
        }
        // Effect types without a step are ignored without a log entry.
        if (CreateTutorialStep(effect) is not { } step) return;
        if (effect.Queue) _tutorial.QueueStep(step);
        else _tutorial.SetStep(step);
    }

    /// <summary>
    /// EnableDisableUi takes the flags to enable first and those to disable second; each effect
    /// fills one side and passes 0 for the other.
    /// </summary>
    private static TutorialStep? CreateTutorialStep(TriggerEffect effect) => effect.EffectType switch
    {
        EffectType.TutorialDisableUi => new EnableDisableUi(effect.GameSpeed, 0, Union(effect.DisableUi)),
        EffectType.TutorialEnableUi => new EnableDisableUi(effect.GameSpeed, Union(effect.EnableUi), 0),
        EffectType.TutorialForcedAutoplay => new ForcedAutoplay(effect.GameSpeed, effect.MsgBox, effect.OnboardingStepIdStart, effect.OnboardingStepIdEnd),
        EffectType.TutorialForcedMsgBox => new ForcedMsgBox(effect.GameSpeed, effect.MsgBox, effect.ShowSpot, effect.SpotTutorialUiElement,
            effect.OnboardingStepIdStart, effect.OnboardingStepIdEnd),
        EffectType.TutorialForcedHeroAbility => new ForcedHeroAbility(effect.GameSpeed, effect.ShowSpot, effect.ShowAction, effect.ShowActionInitialDelay,
            effect.ShowActionRepeatDelay, effect.MsgBox, effect.MsgBox2, effect.HeroTypeId, effect.TargetCharacterTypeId, Vector2.Zero, 0,
            effect.OnboardingStepIdStart, effect.OnboardingStepIdEnd),
        _ => null,
    };

    /// <summary>
    /// Flags 1 and 4 become 5, and an empty array becomes 0.
    /// </summary>
    private static TutorialState.UiFlag Union(TutorialState.UiFlag[] flags) => flags.Aggregate((TutorialState.UiFlag)0, (all, flag) => all | flag);

    private void MakeSpellAffordable(TriggerEffect effect)
    {
        // Only the hand counts: a spell that is next or still queued is logged as not assigned.
        if (GetAssignedSpellWithId(effect.SpellId) is not { } spell)
        {
            Log.Player?.ErrorFormat("TutorialForcedSpell: spell {0} not assigned", effect.SpellId);
            return;
        }
        if (CanCastSpell(spell.Def)) return;
        Log.Player?.ErrorFormat("TutorialForcedSpell: adding mana to player to be able to affort spell {0} ", effect.SpellId);
        // Set to the price, not added to: with 2 mana and a price of 5 the player ends at 5. A
        // player who can already pay keeps the surplus.
        _manaCharge = spell.Def.ManaCost;
    }

    public void ShowTutorialMsgBox(string id, MsgBox msgBox)
    {
        AssertIsServer();
        _tutorial.ShowMsgBox(id, msgBox);
    }

    public void CloseTutorialMsgBox(string id)
    {
        AssertIsServer();
        _tutorial.CloseMsgBox(id);
    }
}
