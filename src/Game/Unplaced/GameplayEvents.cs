/*
 * Lets handlers be added and removed by method; to remove one, pass an equal delegate.
 */
namespace Game.Battle;

public sealed partial class GameplayEvents
{
    public void AddOnSpellCast(SpellCastHandler handler) => OnSpellCast += handler;

    public void RemoveOnCharacterDied(DiedHandler handler) => CharacterDiedHandler -= handler;

    public void RemoveOnSpellCast(SpellCastHandler handler) => OnSpellCast -= handler;
}
