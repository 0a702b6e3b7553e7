using Engine.Ui;
using Game.Floor;
using Proto;

namespace Game.Meta;

/// What the clan wins together.
public sealed class ClanQuestsPanel : MainMenuPanelBase
{
    private ClanTotalizerChest _clanTotalizerChest = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        _clanTotalizerChest = ClanTotalizerChest.Create(Rect.AddRect("Chest").Fill());
        _clanTotalizerChest.Setup(Rozaru.Player.Get()?.PlayerClanInfo?.ChestInfo);
    }

    public void OnPlayerClanChanged(PlayerClanInfo playerClanInfo) => _clanTotalizerChest.Setup(playerClanInfo.ChestInfo);
}
