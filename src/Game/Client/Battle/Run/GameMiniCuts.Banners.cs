using Game.Client;

namespace Game.Battle;

/// Has the banners ready before they are due.
public sealed partial class GameMiniCuts
{
    partial void Prepare()
    {
        if ((_levelGo.LevelScene as ClientLevelScene)?.SkeletalAnimations is not { } animations) return;
        animations.PrepareSkeletalAnim("Signposting", "UI/InGame/Signposting");
    }
}
