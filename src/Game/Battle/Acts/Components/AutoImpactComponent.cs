/*
 * Gathers newly hit characters on the sending side and plays the impact effect for them on the
 * receiving side. Add queues a target, Tick keeps its position fresh, and PackUpdate sends the
 * queue and empties it. UnpackUpdate reads the entries and shows each one. Clear has to run
 * between runs, or targets already seen would get no effect.
 */
using Game.Client;
using Game.Floor;

namespace Game.Battle;

/// Shows clients an effect on each character that a strike has hit, once a run.
public sealed partial class AutoImpactComponent(CharacterGo character, ActBase actBase, VfxSetupDef impactEffect) : ActComponent(character, actBase)
{
    private readonly List<(CharacterGo Character, SyncedObjectId Sid, Vector2 ImpactPos)> _newDamagedEnemies = [];      // not sent yet
    private readonly HashSet<SyncedObjectId> _seenEnemies = [];
    private readonly VfxSetupDef _impactEffect = impactEffect;

    public void Add(CharacterGo? target)
    {
        // The existence check comes first, so a missing target never reaches the set of seen ids.
        // That set outlives sending, which is why a second hit adds nothing.
        if (!target.Exists() || !_seenEnemies.Add(target.SyncedObjectId)) return;
        _newDamagedEnemies.Add((target, target.SyncedObjectId, target.Position));
        _character.ShowNow();      // with the number, which the target itself tells at once
    }

    public void Clear()
    {
        _newDamagedEnemies.Clear();
        _seenEnemies.Clear();
    }

    public void Tick()
    {
        // A target that is gone keeps its last known position, so its effect can still be placed.
        for (int i = 0; i < _newDamagedEnemies.Count; i++)
            if (_newDamagedEnemies[i] is { Character: var target } hit && target.Exists()) _newDamagedEnemies[i] = hit with { ImpactPos = target.Position };
    }

    public void PackUpdate(TypedBinaryWriter w)
    {
        w.WriteInt(_newDamagedEnemies.Count);
        foreach (var (_, sid, position) in _newDamagedEnemies)
        {
            w.WriteSyncedObjectId(sid);
            w.WriteVector2AbsPos(position);
        }
        _newDamagedEnemies.Clear();
    }

    public void UnpackUpdate(TypedBinaryReader r)
    {
        for (int count = r.ReadCount(); count > 0; count--)
        {
            var sid = r.ReadSyncedObjectId();
            var position = r.ReadVector2AbsPos();
            // Id and position are both read before this check, so a skipped entry doesn't shift
            // the ones after it.
            if (sid != SyncedObjectId.Invalid && !DebugGlobals.RecordingModeHideImpactVfx) Show(sid, position);
        }
    }

    private void Show(SyncedObjectId sid, Vector2 position)
    {
        var effect = _character.VisualTweaks?.TweakVfx(_impactEffect) ?? _impactEffect;
        if (!effect.Vfx.IsSet || _character.ClientLevelScene?.Effects is not { } effects) return;

        // Follows the target if this client knows it; otherwise the sent position has to do,
        // without a direction.
        if (_character.FindSyncedObjectWithId<CharacterGo>(sid) is { } target)
            effects.TriggerEffect(target, effect, target.Forward3D, EffectPool.TrackingCategory.None);
        else effects.TriggerEffect((Vector3)position, effect, Vector3.Zero, EffectPool.TrackingCategory.None);
    }
}
