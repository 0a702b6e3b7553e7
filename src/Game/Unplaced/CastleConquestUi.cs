/*
 * Shows the health of castles and towers and flashes a bar when its value changes. Both setters
 * remember the last value per index in _infos and compare the next one with it.
 */
using Engine.Ui;

namespace Game.Client;

public sealed partial class CastleConquestUi
{
    public Image RecallDial => _squadRecallDial;

    public void SetCastleHealthValue(int idx, float value, bool flashOnChange)
    {
        var info = _infos[idx];
        info.CastleHealthBar.SetProgress(value, -1);
        // A negative old value means that nothing was shown yet, so going from -1 to 0.8 doesn't
        // flash, but 0.8 to 0.6 does. The old value must be replaced only after this test.
        if (flashOnChange && value != info.OldCastleValue && info.OldCastleValue >= 0) FlashCastleHealthBar(idx);
        info.OldCastleValue = value;
    }

    public void SetTowerHealthValue(int idx, float value, bool flashOnChange)
    {
        var info = _infos[idx];
        info.TowerHealthBar.SetProgress(value, -1);
        if (flashOnChange && value != info.OldTowerValue && info.OldTowerValue >= 0) FlashTowerHealthBar(idx);
        info.OldTowerValue = value;
    }

    public void SetRecallButtonToLowerPos() => _recallButton.Transform.LocalPosition = _recallButtonLowerPos.LocalPosition;

    public void FlashCastleHealthBar(int idx) => _infos[idx].CastleHealthBar.DoFlash(FLASH_TIME);

    public void FlashTowerHealthBar(int idx) => _infos[idx].TowerHealthBar.DoFlash(FLASH_TIME);
}
