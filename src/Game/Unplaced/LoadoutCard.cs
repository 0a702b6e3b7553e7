using Engine.Ui;
using Game.Backend;
using Game.Battle;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class LoadoutCard
{
    public void SetPromoteLeaderCallback(Action<LoadoutCard> callback) => _onPromoteLeaderCallback = callback;
}
