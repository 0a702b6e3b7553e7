/*
 * Keeps the target marks in step with the player's aim. SetTargetedCharacters takes the complete
 * list of current targets and compares it with _selectionEffectSet, which remembers who carries
 * the effect, so only the differences are started or stopped. ClearTargetedCharacters takes all
 * marks down. Darkening the others is a development option from the save game and isn't tracked in
 * the set.
 */
using Game.Floor;

namespace Game.Battle;

/// Marks whom the player's aim would hit.
public sealed partial class PlayerGo
{
    private readonly HashSet<CharacterGo> _selectionEffectSet = [];

    private static bool DarkensNonTargets => Rozaru.SaveGame.Get()?.Load().Dev?.DarkenNonTargets == true;

    public void SetTargetedCharacters(List<CharacterGo> targets)
    {
        bool darkens = DarkensNonTargets;
        if (darkens)
            foreach (var character in LevelScene.Registry.AllCharacters)
                if (!targets.Contains(character)) character.SetNotTargeted();

        foreach (var target in targets)
        {
            // Add returns false for somebody already marked, so a target held over several calls
            // keeps its running effect.
            if (!_selectionEffectSet.Add(target)) continue;
            target.SetTargetVfx();
            if (darkens) target.ClearNotTargeted();
        }
        _selectionEffectSet.RemoveWhere(marked =>
        {
            if (targets.Contains(marked)) return false;
            // Whoever no longer exists leaves the set too, but without a call on it.
            if (marked.Exists()) marked.ClearTargetVfx();
            return true;
        });
    }

    public void ClearTargetedCharacters()
    {
        LightenEverybody();
        foreach (var marked in _selectionEffectSet)
            if (marked.Exists()) marked.ClearTargetVfx();
        _selectionEffectSet.Clear();
    }

    private void LightenEverybody()
    {
        if (!DarkensNonTargets) return;
        foreach (var character in LevelScene.Registry.AllCharacters) character.ClearNotTargeted();
    }

    public void CleanupAfterGameplayContinue() => CancelSpellInteraction();
}
