using Game.Battle;

namespace Game.Client;

public abstract partial class CharacterRendererBase
{
    public void PlayEffects(IEnumerable<VfxSetupDef> defEffects)
    {
        foreach (var effect in defEffects) StartAttachedVfx(effect, default, false);
    }
}
