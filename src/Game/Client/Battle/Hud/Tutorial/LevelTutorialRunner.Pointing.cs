using Proto;

namespace Game.Client;

/// Points at cards, portraits and places of the room. All places are pixels, as the interface's own.
public sealed partial class LevelTutorialRunner
{
    private const float SpotAlpha = 0.5f, Round = 0, Squarish = 2;
    private const float AroundCards = 15, AroundPortraits = 25;      // pixels more than the thing itself
    private const float ClickDelay = 1, DragDuration = 1;            // seconds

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
        if (from is not null && _gameCamera is not null) Overlay.ShowHandDrag(from.GetWorldAABox().Center, (Vector2)_gameCamera.WorldToScreen(worldPosition), initialDelay, DragDuration, repeatDelay);
    }

    private static void ShowSpotOn(UiRect thing, float around)
    {
        var box = thing.GetWorldAABox();
        Overlay.MoveSpotTo(box.Center, box.Size + Vector2.One * around, SpotAlpha, Squarish);
    }

    private void ShowSpotOnWorld(Vector2 center, float radius)
    {
        if (_gameCamera is null) return;
        Vector2 left = (Vector2)_gameCamera.WorldToScreen(center - new Vector2(radius, 0)), right = (Vector2)_gameCamera.WorldToScreen(center + new Vector2(radius, 0));
        Overlay.MoveSpotTo((left + right) / 2, Vector2.One * MathF.Abs(right.X - left.X), SpotAlpha, Round);
    }

    private UiRect? FindCard(SpellTypeId spell) =>
        _bottomLayout?.GetAssignedSpellIndexWithSpellId(spell) is >= 0 and var index ? _bottomLayout.SpellCardSlots[index].Rect : null;

    private UiRect? FindPortrait(CharacterTypeId hero)
    {
        foreach (var portrait in _bottomLayout?.LevelHeroPortraits ?? [])
            if (portrait.Hero?.TypeId == hero) return portrait.Rect;
        return null;
    }
}
