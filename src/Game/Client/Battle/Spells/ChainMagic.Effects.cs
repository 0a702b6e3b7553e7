/*
 * Shows on the client how a chain spell goes from one target to the next, with an effect between
 * two points and a sound for each target. ShowFirstTarget draws from the caster, ShowQueuedJumps
 * empties the queue of jumps, and ShowJump remembers each target as the start of the next chain.
 */
using Game.Client;
using static Game.Battle.ChainMagicDef;

namespace Game.Battle;

/// Draws the chain from one target to the next.
public sealed partial class ChainMagic
{
    private const string CasterAttachmentPoint = "ap_weapontip";

    private void ShowFirstTarget(CharacterGo first)
    {
        if (_magicInstance.Source is { } caster && caster.Exists()
            && _chainMagicDef.ShowChainEffectOn is ChainEffectType.FirstTargetOnly or ChainEffectType.FirstTargetAndJumps)
            DrawChain(_magicInstance.SourcePos + (caster.Renderer?.GetSpriteAttachmentPointOffset(CasterAttachmentPoint) ?? Vector2.Zero), first.Position);
        PostCharacterSound();
    }

    private void ShowQueuedJumps()
    {
        _hasStartedOnClient = true;
        while (_characterEffectsQueue.TryDequeue(out var jump)) ShowJump(jump.Character, jump.Position);
    }

    /// <summary>
    /// Prefers where the characters are now; the given position serves when the id is invalid or
    /// the character no longer exists.
    /// </summary>
    private void ShowJump(SyncedObjectId id, Vector2 position)
    {
        var character = id == SyncedObjectId.Invalid ? null : _magicInstance.FindSyncedObjectWithId<CharacterGo>(id);
        if (_chainMagicDef.ShowChainEffectOn is ChainEffectType.JumpsOnly or ChainEffectType.FirstTargetAndJumps)
            DrawChain(_lastTarget.Exists() ? _lastTarget.Position : _lastTargetPosition, character.Exists() ? character.Position : position);
        // Sounds even if the definition shows no chain for jumps. The last target is replaced only
        // after drawing, which starts from the old one.
        PostCharacterSound();
        (_lastTarget, _lastTargetPosition) = (character, position);
    }

    private void DrawChain(Vector2 from, Vector2 to)
    {
        var reference = _chainMagicDef.ChainEffectName;
        if (_magicInstance.Source is { VisualTweaks: { } tweaks }) reference = tweaks.TweakVfx(reference);
        // A spell without a chain effect is normal and stays silent; one whose effect cannot be
        // borrowed is logged below.
        if (!reference.IsSet || _magicInstance.ClientLevelScene?.Effects is not { } effects) return;
        if (effects.BorrowEffect(reference) is not { } effect)
        {
            Log.Magic?.Error($"Chain magic {_magicInstance.Object.Name} is missing VFX '{reference}'. VFX is disabled.");
            return;
        }
        effect.Transform.SetParent(_magicInstance.Transform, false);
        effect.Play();
        // A quad is stretched between both ends; any other effect is put at the target.
        if (effect.GetFirstComponentInChildrenCached<QuadVfx>() is { } quad) quad.SetEnds(from, to);
        else effect.SetPos(to + _magicInstance.SceneOffset);
    }

    private void PostCharacterSound() => _magicInstance.PostSound(ref _magicInstance.SpellDef.CharacterEffectSound, "_spellAsset.Def.CharacterEffectSound");

    public override void Update()
    {
        if (IsClient && _magicInstance.GetRunningVfx() is { } running) running.SetPos(_magicInstance.Position + _magicInstance.SceneOffset);
    }
}
