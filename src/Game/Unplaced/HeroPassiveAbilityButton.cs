namespace Game.Meta;

public sealed partial class HeroPassiveAbilityButton
{
    /// It has just become possible.
    public void Pop() => Transform.PunchScale(0.16f, 0.5f);
}
