using Proto;

namespace Game.Meta;

/// Where a prize is shown. Nothing shows it yet.
public static class DisplayPrizeModal
{
    public static Modal? Open(Prize prize) => null;
}
