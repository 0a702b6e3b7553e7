/*
 * Builds the table through which a character's animations are found by id. The fixed poses go in
 * first, so an entry of Animations that has the id of a filled pose is reported and left out.
 */
namespace Game.Battle;

public sealed partial class CharacterDef
{
    /// Puts the fixed poses and the further animations into one table. Everybody can stand.
    public void TransferAnimDefsNotThreadsafe()
    {
        AnimationTable = [];
        Add(AnimationId.Stand, StandAnim);
        Add(AnimationId.Walk, WalkAnim);
        Add(AnimationId.Attack, AttackAnim);
        Add(AnimationId.Special, SpecialAnim);
        Add(AnimationId.Death, DeathAnim);
        Add(AnimationId.CombatStand, CombatStandAnim);
        Add(AnimationId.CombatRun, CombatRunAnim);

        foreach (var animation in Animations ?? [])
            if (animation is null) EngineConsole.Error($"Character type {CharTypeId} has null animation");
            else if (string.IsNullOrWhiteSpace(animation.Id)) EngineConsole.Error($"Character type {CharTypeId} has animation with missing ID");
            else if (!AnimationTable.TryAdd(animation.Id, animation))
                EngineConsole.Error($"Character type {CharTypeId} has duplicate animation with ID {animation.Id}");

        // Comes last, because Animations may have brought a Stand of its own; only without one
        // does an empty definition fill the place.
        if (!AnimationTable.ContainsKey(AnimationId.Stand)) Add(AnimationId.Stand, new AnimationDef());
    }

    private void Add(AnimationId pose, AnimationDef? animation)
    {
        if (animation is null) return;
        // The id is written into the definition itself, so whatever the author put there for a
        // fixed pose is lost.
        animation.Id = pose;
        AnimationTable![pose] = animation;
    }
}
