/*
 * Exposes the scene object of the entry's button to other code.
 */
using Engine.Ui;
using Game.Ui;
using Item = Proto.Config.TrophyProgress.Types.Item;

namespace Game.Meta;

public sealed partial class TrophyProgressEntry
{
    public SceneObject CollectRewardButton => _button.Object;
}
