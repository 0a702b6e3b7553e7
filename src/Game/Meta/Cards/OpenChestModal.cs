using Proto;

namespace Game.Meta;

/// Where chests are opened. Nothing shows them yet.
public static class OpenChestModal
{
    public static Modal? Open(ChestReward chestReward, GameplayConfig? nextLevelConfig = null) => null;
    public static Modal? Open(Prize prize) => null;
}
