/*
 * Draws the current lesson for a forced spell or hero ability: a message box, a spot and a hand
 * animation. Each Present overload picks one of two stages: pointing at the card or portrait, or,
 * during a drag, at the target in the world. The world stage pushes on a deadline that both
 * overloads read, so the target stays up for a moment after the finger lets go. The finders turn
 * an id into a rectangle on the HUD; when there is none, the spot, drag or click is not asked for.
 */
using Game.Battle;
using Proto;

namespace Game.Client;

public sealed partial class LevelTutorialRunner
{
    // Lessons with the bar of battles in real time

    private const float StaysOnTarget = 0.5f, DragDuration = 1;      // seconds
    private const float AroundCards = 15, AroundPortraits = 25;      // pixels more than the thing itself
    /// <summary>
    /// Measured on the unscaled clock, and shared by spell and hero lessons.
    /// </summary>
    private double _targetStaysUntil;      // after a drag

    public bool HasStep => _tutorialStep is not null;

    private BottomLayoutDef? Layout => _assignedPlayer?.ClientLevelScene?.GetBottomLayoutDef;

    public void Present(ForcedSpell step)
    {
        // Without a layout the comparison gives false, so the lesson stays at the card.
        bool drags = Layout?.IsDraggingSpell == true;
        if (drags || Clock.UnscaledTime < _targetStaysUntil)
        {
            PresentTarget(step, step.MsgBox2 ?? step.MsgBox, step.TargetCenter, step.TargetRadius, drags);
            return;
        }
        ShowTutorialStepMsgBox(step, step.MsgBox, null);
        if (step.ShowSpot) ShowTutorialSpotOnSpellCard(step.SpellId);
        if (step.ShowAction) ShowTutorialDragFromSpellCardToWorld(step.SpellId, step.TargetCenter, step.ShowActionInitialDelay, step.ShowActionRepeatDelay);
    }

    public void Present(ForcedHeroAbility step)
    {
        // An ability without a target is used by a tap, so dragging its portrait does not count as
        // a drag here.
        bool drags = Layout?.IsDraggingFromPortrait == true && step.HasTarget;
        if (drags || Clock.UnscaledTime < _targetStaysUntil)
        {
            PresentTarget(step, step.MsgBox2 ?? step.MsgBox, step.TargetCenter, step.TargetRadius, drags);
            return;
        }
        ShowTutorialStepMsgBox(step, step.MsgBox, null);
        if (step.ShowSpot) ShowTutorialSpotOnHero(step.HeroId);
        if (!step.ShowAction) return;
        if (step.HasTarget) ShowTutorialDragFromHeroToWorld(step.HeroId, step.TargetCenter, step.ShowActionInitialDelay, step.ShowActionRepeatDelay);
        else ShowTutorialClickOnHero(step.HeroId);
    }

    private void PresentTarget(TutorialStep step, MsgBox? box, Vector2 center, float radius, bool drags)
    {
        ShowTutorialStepMsgBox(step, box, null);
        if (step.ShowSpot) ShowSpotOnWorld(center, radius);
        // The player is already dragging or has just let go, so the hand that showed the gesture
        // must go.
        Overlay.HideHandAnim();
        // Only a live drag moves the deadline; calls made after it leave it alone, or the target
        // would never give way to the card. If a drag was last seen at 10.0, a call at 10.4 still
        // shows the target and one at 10.5 does not.
        if (drags) _targetStaysUntil = Clock.UnscaledTime + StaysOnTarget;
    }

    public void ShowTutorialSpotOnSpellCard(SpellTypeId spell)
    {
        if (FindCard(spell) is { } card) ShowSpotOn(card, AroundCards);
    }

    public void ShowTutorialDragFromSpellCardToWorld(SpellTypeId spell, Vector2 worldPosition, float initialDelay, float repeatDelay) =>
        ShowDrag(FindCard(spell), worldPosition, initialDelay, repeatDelay);

    public void ShowTutorialSpotOnHero(CharacterTypeId hero)
    {
        if (FindPortrait(hero) is { } portrait) ShowSpotOn(portrait, AroundPortraits);
    }

    public void ShowTutorialDragFromHeroToWorld(CharacterTypeId hero, Vector2 worldPosition, float initialDelay, float repeatDelay) =>
        ShowDrag(FindPortrait(hero), worldPosition, initialDelay, repeatDelay);

    public void ShowTutorialClickOnHero(CharacterTypeId hero)
    {
        if (FindPortrait(hero) is { } portrait) Overlay.ShowHandClick(portrait.GetWorldAABox().Center, ClickDelay);
    }

    private void ShowDrag(UiRect? from, Vector2 worldPosition, float initialDelay, float repeatDelay)
    {
        if (from is not null && _gameCamera is not null)
            Overlay.ShowHandDrag(from.GetWorldAABox().Center, (Vector2)_gameCamera.WorldToScreen(worldPosition), initialDelay, DragDuration, repeatDelay);
    }

    private void ShowSpotOnWorld(Vector2 center, float radius)
    {
        if (_gameCamera is null) return;
        // Projects both ends of the circle's horizontal diameter, as the camera decides how many
        // pixels the radius takes. Ends at x 300 and 420 give a centre at 360 and a size of 120 by
        // 120.
        Vector2 left = (Vector2)_gameCamera.WorldToScreen(center - new Vector2(radius, 0)),
            right = (Vector2)_gameCamera.WorldToScreen(center + new Vector2(radius, 0));
        Overlay.MoveSpotTo((left + right) / 2, Vector2.One * MathF.Abs(right.X - left.X), SpotAlpha, Round);
    }

    /// <summary>
    /// A missing layout and a negative index both fail the pattern, so either gives null.
    /// </summary>
    private UiRect? FindCard(SpellTypeId spell) =>
        Layout?.GetAssignedSpellIndexWithSpellId(spell) is >= 0 and var index ? Layout.SpellCardSlots[index].Rect : null;

    private UiRect? FindPortrait(CharacterTypeId hero)
    {
        foreach (var portrait in Layout?.LevelHeroPortraits ?? [])
            if (portrait.Hero?.TypeId == hero) return portrait.Rect;
        return null;
    }
}
