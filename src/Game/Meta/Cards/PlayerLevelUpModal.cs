using Proto;

namespace Game.Meta;

/// Where a new level of the player is celebrated. Nothing shows it yet.
public static class PlayerLevelUpModal
{
    public static Modal? Open(int newLevel, Prize? prize, IReadOnlyList<ChestReward> chests) => null;
}
