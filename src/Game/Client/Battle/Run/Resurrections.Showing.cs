using Game.Client;

namespace Game.Battle;

/// Whoever comes back lands like a hero whom somebody puts down.
public sealed partial class Resurrections
{
    partial void ShowResurrection(CharacterGo character) =>
        _levelGo.ClientLevelScene?.Effects?.TriggerEffect(character, RESURRECT_VFX_SETUP, character.Forward3D, EffectPool.TrackingCategory.Characters);
}
