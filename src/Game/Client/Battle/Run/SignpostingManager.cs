/*
 * Takes the calls for the turns of a run and does nothing at them: the method bodies are empty,
 * and the animations are merely kept.
 */
using Proto.Ui;

namespace Game.Client;

/// The banners at the turns of a dungeon run.
public sealed partial class SignpostingManager(LevelSkeletalAnimations? animations)
{
    private readonly LevelSkeletalAnimations? _animations = animations;

    public void Preload(IngameUIConfig? config) { }
    public void TriggerPlacementPhaseStart(int roomIndex) { }
    public void TriggerPlacementPhaseEnd() { }
    public void TriggerDungeonVictory() { }
    public void TriggerDungeonDefeat() { }
    public void Tick() { }
}
