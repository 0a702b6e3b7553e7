/*
 * Gives out the handler's spell and sends its running effects to their end.
 */
using Game.Battle;

namespace Game.Client;

public sealed partial class SpellVfxHandler
{
    public NewSpellAsset SpellAsset => _spell;

    public void StopRunningVfx() => _runningVfx.RunToEnd();
}
