/*
 * Passes battle events from the code that causes them to those who listen. Listeners join through
 * the Add methods, and the battle calls the Trigger methods, which run the handlers at once, in
 * the order they were added. A handler that throws stops those after it, and the exception reaches
 * the caller of the Trigger method. Without listeners nothing happens.
 */
using SpellTypeId = Proto.SpellTypeId;
using static Game.Battle.Combat;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// Where the server tells what happens in a battle.
public sealed partial class GameplayEvents
{
    public delegate void HealedHandler(CharacterGo? source, CharacterGo target, float amount, float healthPctBefore, float healthPctAfter, PowerTags powerTags);
    /// <summary>
    /// The parcel comes by reference, so a handler that needs it after the call must copy it; a
    /// lambda can't capture it. The shares before and after are passed along because the target
    /// can't show both.
    /// </summary>
    public delegate void TakeDamageHandler(in DamageParcel parcel, CharacterGo target, float actualDamageDone, float healthPctBefore, float healthPctAfter,
        float armorPctBefore, float armorPctAfter, bool killed);
    public delegate void SideEffectStartHandler(SideEffectId id, CharacterGo? source, CharacterGo target);
    public delegate void CharacterHandler(CharacterGo character);
    /// <summary>
    /// The team comes separately, so that the side is known even when the source is null.
    /// </summary>
    public delegate void DiedHandler(CharacterGo character, CharacterGo? source, TeamId sourceTeam);
    public delegate void SpellCastHandler(SpellTypeId spell, int level, int aspectLevel, SyncedObjectId player, AimResult aim);

    /// <summary>
    /// Private, so that outsiders can neither raise an event nor drop the handlers of others. A
    /// subscribed handler keeps its object in memory as long as this one lives.
    /// </summary>
    private event HealedHandler? OnHealed;
    private event TakeDamageHandler? OnTakeDamage;
    private event SideEffectStartHandler? OnSideEffectStart;
    /// <summary>
    /// These share a signature, so a handler used for several can't tell from its argument which
    /// one happened.
    /// </summary>
    private event CharacterHandler? CharacterSpawnedHandler, CharacterDiedAndGoneHandler, CharacterRevivedHandler;
    private event DiedHandler? CharacterDiedHandler;
    private event SpellCastHandler? OnSpellCast;

    /// <summary>
    /// A handler added twice runs twice.
    /// </summary>
    public void AddOnHealed(HealedHandler handler) => OnHealed += handler;
    public void AddOnTakeDamage(TakeDamageHandler handler) => OnTakeDamage += handler;
    public void AddOnSideEffectStart(SideEffectStartHandler handler) => OnSideEffectStart += handler;
    public void AddOnCharacterSpawned(CharacterHandler handler) => CharacterSpawnedHandler += handler;
    public void AddOnCharacterDied(DiedHandler handler) => CharacterDiedHandler += handler;
    public void AddOnCharacterDiedAndGone(CharacterHandler handler) => CharacterDiedAndGoneHandler += handler;
    public void AddOnCharacterRevived(CharacterHandler handler) => CharacterRevivedHandler += handler;

    /// <summary>
    /// Removal needs the same method on the same object; a newly written lambda doesn't match, and
    /// then nothing is removed.
    /// </summary>
    public void RemoveOnCharacterSpawned(CharacterHandler handler) => CharacterSpawnedHandler -= handler;
    public void RemoveOnCharacterDiedAndGone(CharacterHandler handler) => CharacterDiedAndGoneHandler -= handler;

    /// <summary>
    /// A handler may add or remove handlers meanwhile: the list being run stays as it was, and the
    /// change counts from the next call.
    /// </summary>
    public void TriggerOnHealed(CharacterGo? source, CharacterGo target, float amount, float healthPctBefore, float healthPctAfter, PowerTags powerTags) =>
        OnHealed?.Invoke(source, target, amount, healthPctBefore, healthPctAfter, powerTags);
    public void TriggerOnTakeDamage(in DamageParcel parcel, CharacterGo target, float actualDamageDone, float healthPctBefore, float healthPctAfter,
        float armorPctBefore, float armorPctAfter, bool killed) =>
        OnTakeDamage?.Invoke(parcel, target, actualDamageDone, healthPctBefore, healthPctAfter, armorPctBefore, armorPctAfter, killed);
    public void TriggerOnSideEffectStart(SideEffectId id, CharacterGo? source, CharacterGo target) => OnSideEffectStart?.Invoke(id, source, target);
    public void TriggerOnCharacterSpawned(CharacterGo character) => CharacterSpawnedHandler?.Invoke(character);
    public void TriggerOnCharacterDied(CharacterGo character, CharacterGo? source, TeamId sourceTeam) =>
        CharacterDiedHandler?.Invoke(character, source, sourceTeam);
    public void TriggerOnCharacterDiedAndGone(CharacterGo character) => CharacterDiedAndGoneHandler?.Invoke(character);
    public void TriggerOnCharacterRevived(CharacterGo character) => CharacterRevivedHandler?.Invoke(character);
    public void TriggerOnSpellCast(SpellTypeId spell, int level, int aspectLevel, SyncedObjectId player, AimResult aim) =>
        OnSpellCast?.Invoke(spell, level, aspectLevel, player, aim);
}
