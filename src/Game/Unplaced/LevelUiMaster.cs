using Game.Battle;
using Game.Unplaced;

namespace Game.Client;

public sealed partial class LevelUiMaster
{
    [Authored] private Template _inGamePlayerInfoTemplate = null!;

    public void AddInGamePlayerInfo(PlayerGo player, Transform anchor) => _inGamePlayerInfoTemplate.Instantiate<InGamePlayerInfo>(anchor).AssignPlayer(player);

    public bool IsVisible(Element element) => _elements.TryGetValue(element, out var entry) && !entry.Cloak.Value;
}
