using Proto.Api.Game;

namespace Game.Meta;

/// Hands out what has piled up since the player was last here, and looks now and then for more.
public sealed partial class MainMenuScene
{
    private void RunEntryActions()
    {
        if (Init.Instance is not { } init || Rozaru.Player.Get() is not { } player) return;
        if (FirstVisitToMainMenu) Log.MainMenu?.Log("First visit to main menu");
        else Rozaru.Orrish.Get()?.CheckForBillingReinitialization();
        if (!Init.ClientInterface.TutorialInProgress())
        {
            if (player.MetaGame?.CanLevelUp() == true)
            {
                init.GameActions.Queue(new GameActionPlayerLevelUpAll());
                init.GameActions.Start(false);
            }
            QueueGifts(init.GameActions, player);
        }
        GlobalAudioHandler.Instance?.EnterMenu(false);
        PlayTheme();
    }

    private static void PlayTheme()
    {
        if (SimpleAudio_Manager.instance is not { } audio) return;
        var options = Rozaru.SaveGame.Get()?.Load().Options;
        audio.MuteMusic(options?.MuteMusic == true);
        audio.MuteSFX(options?.MuteSfx == true);
        audio.PlayMusic("menu_theme");
    }

    private static void QueueGifts(GameActionSequencer actions, Player player)
    {
        while (player.Pending.ProductGifts.Has())
        {
            var gift = player.Pending.ProductGifts.Consume();
            if (gift is null) continue;
            if (gift.SourceGift is { } source) actions.Queue(new GameActionCreateModal(() => ShowGift(source), true));
            foreach (var chest in gift.ResolvedProductContent) actions.Queue(new GameActionCreateModal(() => OpenChestModal.Open(chest), true));
            actions.Start(false);
        }
    }

    private static Modal ShowGift(Proto.ProductGift gift) => gift.MessageBody.Length > 0
        ? MessageBoxLargeModal.Open().SetMessage(gift.MessageTitle, gift.MessageBody)
        : MessageBoxLargeModal.Open().SetMessage("", gift.MessageTitle);

    /// While nothing is in front of the menu.
    private static void CheckPeriodically()
    {
        if (Rozaru.Player.Get() is not { } player) return;
        if (player.ShouldCheckForPendingNotifications()) player.CheckForPendingNotifications();
        if (player.SecondsToNextSeason() != 0) return;
        var box = MessageBoxSmallModal.Open()
            .SetLocalizedTitle(LocalizationEntries.MSG_NEW_SEASON_TITLE)
            .SetLocalizedMessage(LocalizationEntries.MSG_NEW_SEASON)
            .SetLocalizedButtonText(LocalizationEntries.UI_RESTART);
        box.SetShowCloseButton(true);
        box.OnClosedCallback += () => Init.RestartGame("season change", true);
    }
}
