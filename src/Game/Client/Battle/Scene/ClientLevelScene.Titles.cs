/*
 * Queues the titles of level triggers and swaps the scenery. DisplayLevelTriggerTitle appends to
 * _titleTriggersPlaying, and Step calls UpdateTitles, which updates only the first entry, so the
 * next title waits until that one is done.
 */
using Game.Battle;

namespace Game.Client;

/// Titles over the battle, one after another, and the scenery behind it.
public sealed partial class ClientLevelScene
{
    public ILevelBackdrop? Backdrop
    {
        get => _backdrop;
        set
        {
            _backdrop = value;
            // Without a backdrop the test is null != true, so the default ground and lights come
            // back.
            if (_defaultGroundPlane is not null) _defaultGroundPlane.ActiveSelf = value?.DisableDefaultGround != true;
            if (_defaultLights is not null) _defaultLights.ActiveSelf = value?.DisableDefaultLights != true;
        }
    }

    public void DisplayLevelTriggerTitle(TriggerEffect effect)
    {
        if (_levelTriggerTitleRoot is not null && _levelTriggerTitle is not null)
            _titleTriggersPlaying.Add(new LevelTriggerTitle(_levelTriggerTitleRoot, _levelTriggerTitle, effect));
    }

    private void UpdateTitles()
    {
        // Goes backwards so that RemoveAt doesn't shift entries still to be checked.
        for (int i = _titleTriggersPlaying.Count - 1; i >= 0; i--)
            if (_titleTriggersPlaying[i].IsDone) _titleTriggersPlaying.RemoveAt(i);
        if (_titleTriggersPlaying.Count > 0) _titleTriggersPlaying[0].Update();
    }

    public void ClearAllTriggerEffects()
    {
        // Only the first title has ever been updated, so only it needs hiding.
        if (_titleTriggersPlaying.Count > 0) _titleTriggersPlaying[0].Hide();
        _titleTriggersPlaying.Clear();
    }

    public VfxPlayArgs CreateVfxPlayArgs(ClientId initiatingClient) =>
        new() { InitiatingClient = initiatingClient, LocalClient = LocalPlayerClientId, CameraRect = CameraRect };
}
