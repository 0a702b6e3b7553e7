/*
 * Exposes the collect button's object to callers outside the entry.
 */
namespace Game.Meta;

public sealed partial class TrophyProgressEntry
{
    public SceneObject CollectRewardButton => _button.Object;
}
