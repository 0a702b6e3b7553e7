namespace Game.Unplaced;

/// The colours and movements of damage numbers.
public sealed class IngameUiAnimationSetup : Component
{
    public Color EnemyDamageColor, HeroDamageColor, HealingColor, CriticalDamageColor, CriticalHealColor, PassiveBonusHealingColor;
    public FloatingTextAnim NormalAnim = new(), SpecialAnim = new();
}
