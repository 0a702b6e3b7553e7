namespace Game.Ui;

public static class SkeletalAnimExtensions
{
    /// The first event of that name in a motion.
    public static PuppetEvent? FindEvent(this PuppetMotion animation, string name) => animation.Events.Find(known => known.Name == name);
}
