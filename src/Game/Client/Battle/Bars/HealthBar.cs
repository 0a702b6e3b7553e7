using Game.Battle;
using Game.Battle.Definitions;

namespace Game.Client;

/// How a character's health bar looks.
public sealed record HealthBarConfig
{
    public int level;
    public CharacterDef.HealthBarKind size;
    public float offsetY, positionScale;

    public static HealthBarConfig Create(int level, CharacterGo.UiOwnerTypes uiOwnerType, CharacterGo.UiOwnerAttitude uiOwnerAttitude, CharacterGo.UiSpecialGfx uiSpecialGfx,
        CharacterDef.HealthBarKind size, float offsetY, float positionScale, bool showSpecialProgressBar, bool isPlayback) =>
        new() { level = level, size = size, offsetY = offsetY, positionScale = positionScale };
}

/// Hit points, armour and charge over a character's head.
public partial class HealthBar : Component
{
    public void Setup(HealthBarConfig config) { }
    public void SetVisible(bool visible) { }
    public void UpdateProgress(float currentHitpoints, float maxHitpoints, float currentArmor, float maxArmor) { }
    public void UpdateSideEffect(CombatMaths.SideEffectId mask) { }
    public void SetAttackProgressBar(float progress) { }
    public void SetSpecialReadyGlowVisible(bool visible) { }
    public void SetOffset(float multiplier, Vector3 addition) { }
    public void ResetRevive() { }
}
