/*
 * Fills one participant's card from plain strings, and shows only those clan parts for which there
 * is something to show.
 */
using Engine.Ui;
using Game.Floor;

namespace Game.Client;

/// Who takes part: a name, and the clan's name and banner.
public sealed class RaceIntroPlayerUi : LevelUiBase
{
    [Authored] private Label _playerName = null!, _clanNameText = null!, _noClanNameText = null!;
    [Authored] private Image _clanBanner = null!;

    public void Setup(string playerName, string clanName, string clanBannerIcon, bool hideClan)
    {
        // An empty clan name means no clan, and without a clan a banner icon is ignored.
        bool hasClan = !hideClan && clanName.Length > 0, hasBanner = hasClan && clanBannerIcon.Length > 0;
        (_playerName.Text, _clanNameText.Text) = (playerName, clanName);
        _clanNameText.Object.ActiveSelf = hasClan;
        // Hiding the clan also hides this text; it appears only when clans are shown and the
        // player has none.
        _noClanNameText.Object.ActiveSelf = !hideClan && !hasClan;
        _clanBanner.Object.ActiveSelf = hasBanner;
        if (hasBanner) Shell.Instance?.LoadSpriteFromAddress(_clanBanner, Globals.GetClanBannerImageAddress(clanBannerIcon));
    }
}
