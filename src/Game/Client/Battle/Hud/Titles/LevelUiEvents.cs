/*
 * Filters UI events by game type, scene and team, and turns the accepted ones into a title that
 * the scene shows. Display asks ShouldDisplay itself, so a caller need not. The display type picks
 * sizes and transitions, and the fields that both looks share are filled in afterwards.
 */
using Game.Battle;

namespace Game.Client;

/// Decides which announcements this player sees, and how they look.
public sealed partial class LevelUiEvents(ClientLevelScene scene)
{
    private readonly ClientLevelScene _sceneRef = scene;
    private bool _canDisplayEvents = true;

    /// <summary>
    /// Exists comes before LocalPlayer, so a scene that is gone is not asked for its player.
    /// Without a local player the answer is false, as there is no team to test against the
    /// recipient mask.
    /// </summary>
    public bool ShouldDisplay(UiEvent uiEvent) =>
        _canDisplayEvents && uiEvent.Type == UiEvent.EventType.Game && _sceneRef.Exists() && _sceneRef.LocalPlayer is { } player
            && CombatMaths.IsTeamInMask(player.Team, uiEvent.Recipient);

    public void Display(UiEvent uiEvent)
    {
        if (!ShouldDisplay(uiEvent)) return;
        // The filter has run by now, so an unknown display type throws only for an event that this
        // player would have seen.
        var title = uiEvent.Display switch
        {
            UiEvent.DisplayType.LevelTriggerTitleDefault => new TriggerEffect
            {
                FontSize = 40, TransitionIn = TransitionType.Left, TransitionInTime = 0.6f, TransitionOut = TransitionType.Right, TransitionOutTime = 0.4f,
            },
            UiEvent.DisplayType.BoostTriggerText => new TriggerEffect
            {
                FontSize = 72, FontMinSize = 36, TransitionIn = TransitionType.FadeAndScaleUp, TransitionInTime = 0.6f, TransitionOut = TransitionType.Fade,
                TransitionOutTime = 0.4f,
            },
            _ => throw new ArgumentOutOfRangeException(nameof(uiEvent.Display), uiEvent.Display, "Unrecognized UI event display type"),
        };
        (title.EffectType, title.DisplayTime, title.FontColor, title.Text) =
            (EffectType.Title, uiEvent.Duration, "#ffffff", uiEvent.ResolveToString(_sceneRef.LevelGo));
        _sceneRef.DisplayLevelTriggerTitle(title);
    }
}
