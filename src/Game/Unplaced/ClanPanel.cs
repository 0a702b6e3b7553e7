using Engine.Ui;
using Game.Floor;
using Proto;
using Proto.GameData.Features;
using Proto.Player;

namespace Game.Meta;

public sealed partial class ClanPanel
{
    public ShownPanel CurrentPanel => _currentPanel;
}
