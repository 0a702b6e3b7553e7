using Game.Battle;
using Game.Client;
using Game.Floor;
using Proto.GameData.Perks;

namespace Game.Meta;

public sealed partial class HeroPassiveAbilityButton
{
    /// It has just become possible.
    public void Pop() => Transform.PunchScale(0.16f, 0.5f);
}
