using Game.Backend;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using Proto;
using GameSpeedMode = Proto.SaveGame.Types.Options.Types.GameSpeedMode;

namespace Game.Client;

/// The buttons around the battle, and what the player tells others by them.
public sealed partial class ClientLevelScene
{
    private static bool HasStickyAutoPlay => Rozaru.Player.Get()?.MetaGameSetup?.ClientFeatures?.StickyAutoPlay ?? false;

    // Speed

    /// False when another one applies instead.
    public bool SetNewGameSpeedState(GameSpeedMode requested)
    {
        bool isAllowed = _director?.CanChangeGameSpeed == true && _localPlayer?.Tutorial.Step?.GameSpeedChangeAllowed != false;
        var applied = isAllowed && requested != GameSpeedMode.Invalid ? requested : GameSpeedMode.Speed1X;
        _localPlayer?.SetGameSpeedMode(applied);
        MatchGameSpeedButtonToState();
        return applied == requested;
    }

    public void MatchGameSpeedButtonToState()
    {
        if (_director is not null && _localPlayer is not null) _levelUi?.GameSpeedButton?.SetWithoutInvoke(_localPlayer.CurrentGameSpeedMode);
    }

    public void OnGameSpeedButtonClicked()
    {
        if (_levelUi?.GameSpeedButton is not { } button || _localPlayer is null) return;
        var wanted = button.CurrentStateIndex;
        if (!SetNewGameSpeedState(wanted) || !HasStickyAutoPlay || Rozaru.SaveGame.Get() is not { } save || save.Load().Options.GameSpeedMode == wanted) return;
        save.Load().Options.GameSpeedMode = wanted;
        save.Save();
    }

    // Auto play

    public void MatchAutoPlayButtonToState()
    {
        if (_levelUi?.AutoPlayUi is not { } button || _localPlayer is not { } player) return;
        button.SetState(player.Autoplay?.Active ?? false);
        if (player.VirtualInventory.GetCurrency(InventoryExtension.GameCurrencyEnumIdAutoPlayTicket) is { } tickets)
            button.SetAutoPlayButtonText(tickets.Count, tickets.Cap);
    }

    public void OnAutoStateButtonClicked()
    {
        if (_levelUi?.AutoPlayUi is not { } button || _localPlayer is not { } player) return;
        if (player.Tutorial.Step is ForcedAutoplay) player.AdvanceLevelTutorialStep();
        bool wantsIt = button.GetState(), isChanged = player.Autoplay?.TrySetNewState(wantsIt) == true;
        if (wantsIt && TolvenarkFloatingTextManager.Instance is { } texts)
            texts.ShowText("spell_ui", texts.Middle, isChanged ? LocalizationEntries.UI_AUTOPLAY_ON : LocalizationEntries.UI_AUTOPLAY_NO_TICKETS, "spell_ui");
    }

    // Pause

    public override void OnBackPressed()
    {
        if (IsCurrentClientScene) PlayerWantsToOpenSettingsModal();
    }

    public void OnPauseButton() => PlayerWantsToOpenSettingsModal();

    private void PlayerWantsToOpenSettingsModal()
    {
        if (_recordingUi is { } recording)
        {
            recording.TogglePause();
            return;
        }
        if (_levelGo?.GameMode is { } mode
            && mode.LevelPhase.CurrentPhase is not (LevelPhase.Phase.Running or LevelPhase.Phase.Intermission or LevelPhase.Phase.GameOver))
            return;
        _bottomLayout?.OnOpenSettingsModal();
        _levelUi?.PlacementLayout?.OnOpenSettingsModal();
        Shell.ClientInterface.ShowSettingsModalLevelMode();
    }

    public void OnSkipTutorial()
    {
        if (_levelTutorialRunner.SkipTutorialAllowed) _localPlayer?.EndLevel(GameOverProperties.ReasonType.Aborted);
    }

    public void CleanupAfterGameplayContinue()
    {
        if (!_asyncInitDone) return;
        _localPlayer!.AssertIsClient();
        _localPlayer.CleanupAfterGameplayContinue();
        _bottomLayout?.CleanupAfterGameplayContinue();
    }

    // Emotes

    public void SendMultiplayerEmote(EmoteId emote) => _localPlayer?.SendMultiplayerEmote(emote);

    /// In recordings, those of the player come back, too.
    public void ShowRemoteEmote(EmoteId emote, bool isOurs)
    {
        if (isOurs) _emoteSelector?.ShowBottomEmote(emote);
        else _emoteSelector?.ShowTopEmote(emote);
    }

    // For others in the battle

    public void AddPredictedSpellUsage(SpellTypeId spellId, int targetCount)
    {
        if (NewCharacterAssets.Instance?.GetSpellAsset(spellId) is { } spell) AddPredictedSpellUsage(spell);
    }

    public void AddPredictedSpellUsage(NewSpellAsset spell)
    {
        foreach (string effect in spell.UsedVfxPaths) _effectPool.AddPredictedUsage(effect, 1);
    }

    public void FlashDeathOverlay() => _levelUi?.PlacementLayout?.FlashDeathOverlay();
    public void SetCharacterColor(CharacterGo character) { }
}
