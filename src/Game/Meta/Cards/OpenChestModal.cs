using Proto;

namespace Game.Meta;

/// Where chests are opened. Nothing shows them yet.
public static class OpenChestModal
{
    public static Modal? Open(ChestReward chestReward) => null;
}
