/*
 * Shows the health bars, player details and recall button of a castle conquest match. Callers
 * address a side by its index into _infos, which must already hold an entry for it. The health
 * setters move a bar, compare the new value with the one remembered in Info, and start a flash if
 * it changed.
 */
using Engine.Ui;

namespace Game.Client;

public sealed partial class CastleConquestUi
{
    [Authored] private Transform[] _playerInfoAnchors = [];
    [Authored] private UiRect _recallButtonLowerPos = null!;
    [Authored] private Image _squadRecallDial = null!;
    public const float FLASH_TIME = 0.6f, HIGHLIGHT_TIME = 0.9f;      // seconds

    public Image RecallDial => _squadRecallDial;

    public void SetCastleHealthValue(int idx, float value, bool flashOnChange)
    {
        var info = _infos[idx];
        info.CastleHealthBar.SetProgress(value, -1);
        // The remembered value starts at -1, so the first reading fills the bar without a flash.
        // After that 0.8 to 0.5 flashes, 0.8 to 0.8 does not, and a rise flashes like a fall. The
        // old value must be overwritten only after this test.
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

    public sealed partial class Info
    {
        public float OldCastleValue = -1, OldTowerValue = -1;
    }

    public void SetPlayerInfo(int idx, string playerName, int level, PlayerIconEnum icon, PlayerIconFrameEnum frame)
    {
        _infos[idx].PlayerName.Text = playerName;
        _infos[idx].PlayerIcon.SetIcon(icon);
        _infos[idx].PlayerIcon.SetFrame(frame);
    }

    public Transform GetPlayerInfoAnchor(int idx) => _playerInfoAnchors[idx];
}
