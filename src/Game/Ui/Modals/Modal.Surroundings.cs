/*
 * Adapts the top bar and the game's audio state to an open dialog, and undoes both on closing.
 * OnFirstFrame calls the setting half, so SetTopBar has to come before it; OnClosing calls
 * HideTopBar, and Close restores the sound only if the dialog had started.
 */
using Game.Floor;

namespace Game.Ui;

public abstract partial class Modal
{
    /// None leaves the top bar as it is.
    [Authored]
    private bool? VisibleTopBar
    {
        get => _visibleTopBar2.HasValue ? _visibleTopBar2 : null;
        set => _visibleTopBar2 = value is { } shows ? new SerializableBool3(shows) : SerializableBool3.None;
    }

    /// For dialogs that learn what the bar has to show before they are seen.
    protected void SetTopBar(bool isVisible, TopBarLayoutConfig? layout) => (VisibleTopBar, _customTopBarLayoutConfig) = (isVisible, layout);

    private void ShowTopBar()
    {
        if (!_visibleTopBar2.HasValue || Rozaru.TopBar.Get() is not { } topBar) return;
        if (_visibleTopBar2) topBar.SetOrderLayerOverModal(this);
        topBar.PushLayoutConfig(_visibleTopBar2, _customTopBarLayoutConfig, ref _topBarLayoutTicket);
    }

    private void HideTopBar()
    {
        // A ticket of 0 means that no layout was pushed, as when the dialog closes before its
        // first frame.
        if (_topBarLayoutTicket != 0) Rozaru.TopBar.Get()?.PopLayoutConfig(ref _topBarLayoutTicket);
    }

    public void SetModalAudioState()
    {
        if (_audioState.Length == 0 && Shell.ClientInterface.IsInLevelScene) _audioState = "st_gs_popup_game";
        if (_audioState.Length == 0 || GlobalAudioHandler.Instance is not { } audio) return;
        // Kept before the change, as UnsetModalAudioState goes back to it.
        _previousAudioState = audio.LastGameState;
        audio.SetGlobalState(GlobalAudioHandler.GameStateGroup, _audioState);
    }

    public void UnsetModalAudioState()
    {
        // If something else has changed the state since, that newer state stays.
        if (_audioState.Length > 0 && GlobalAudioHandler.Instance is { } audio && audio.LastGameState == _audioState)
            audio.SetGlobalState(GlobalAudioHandler.GameStateGroup, _previousAudioState);
    }
}
