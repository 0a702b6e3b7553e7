using Game.Client;

namespace Game.Battle;

/// The casts that this player's own client shows.
public sealed partial class PlayerGo
{
    private readonly List<SpellVfxHandler> _runningSpellsVfx = [];

    public void AddRunningSpell(SpellVfxHandler handler) => _runningSpellsVfx.Add(handler);

    /// Brings a spell together with the cast that it came from.
    public SpellVfxHandler? OnSpellMagicInstanceCreated(SpellVfxHandlerInstanceId instanceId, MagicInstanceGo magicInstance)
    {
        AssertIsClient();
        var handler = _runningSpellsVfx.Find(running => running.SpellVfxHandlerInstanceId == instanceId);
        handler?.SetMagicInstance(magicInstance);
        return handler;
    }

    partial void UpdateRunningSpellVisuals()
    {
        for (int i = _runningSpellsVfx.Count - 1; i >= 0; i--)
        {
            if (!_runningSpellsVfx[i].IsDone) continue;
            _runningSpellsVfx[i].Cleanup();
            _runningSpellsVfx.RemoveAt(i);
        }
    }
}
