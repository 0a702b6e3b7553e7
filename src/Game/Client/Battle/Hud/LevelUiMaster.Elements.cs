/*
 * Makes battle widgets on demand and tracks who wants which kind hidden. The properties and
 * GetOrCreateInstance(s) look up the kind's entry in _elements and instantiate the template if
 * needed; SetVisible changes the same entry's cloak. Both sides create a missing entry, so hiding
 * and making may come in either order. Reading one of the properties can therefore create a
 * widget, whereas SetVisible never does.
 */
using Game.Meta;

namespace Game.Client;

/// Widgets that a battle may need. Everybody can hide a kind under a name of their own, and it shows when nobody does.
public sealed partial class LevelUiMaster
{
    public enum Element
    {
        EncounterDots, CastleConquest, RaceMode, LevelTimer, InteractionAreas, RaceIntroPlayerName, LevelInfo, PlaybackSpeedButton, CharacterSpeechBubble,
        ConnectionQuality, PlacementRpgUi, BoostSelect, GameplayFader, SlingshotUi, AutoPlayUi, RoomHealthBar, TeamSelector,
    }

    /// <summary>
    /// One per kind: the cloak applies to all its instances, present and later.
    /// </summary>
    private sealed class ElementEntry
    {
        public readonly List<LevelUiBase> Instances = [];
        public readonly FaucetStr Cloak = new();      // open: hidden
    }

    public EncounterUi? EncounterUi => Get<EncounterUi>(Element.EncounterDots, _encounterUiTemplate);
    public CastleConquestUi? CastleConquestUi => Get<CastleConquestUi>(Element.CastleConquest, _castleConquestUiTemplate);
    public RaceModeUi? RaceModeUi => Get<RaceModeUi>(Element.RaceMode, _raceModeUiTemplate);
    public LevelTimerUi? LevelTimerUi => Get<LevelTimerUi>(Element.LevelTimer, _levelTimerUi);
    public InteractionAreas? InteractionAreas => Get<InteractionAreas>(Element.InteractionAreas, _interactionAreas);
    public LevelInfoUi? LevelInfoUi => Get<LevelInfoUi>(Element.LevelInfo, _levelInfoPanelTemplate);
    public PlaybackSpeedButton? PlaybackSpeedButton => Get<PlaybackSpeedButton>(Element.PlaybackSpeedButton, _playbackSpeedButtonTemplate);
    public CharacterSpeechBubble? CharacterSpeechBubble => Get<CharacterSpeechBubble>(Element.CharacterSpeechBubble, _speechBubble);
    public ConnectionQualityUi? ConnectionQualityUi => Get<ConnectionQualityUi>(Element.ConnectionQuality, _connectionQuality);
    public PlacementRpgUi? PlacementRpgUi => Get<PlacementRpgUi>(Element.PlacementRpgUi, _placementRpgLives);
    public BoostSelectUi? BoostSelectUi => Get<BoostSelectUi>(Element.BoostSelect, _boostSelect);
    /// <summary>
    /// The fader goes under the full-screen parent, so that it is not confined to the safe area
    /// like the others.
    /// </summary>
    public GameplayFadeOverlay? GameplayFadeOverlay =>
        GetOrCreateInstance<GameplayFadeOverlay>(Element.GameplayFader, _fullScreenParent, _gameplayFadeOverlay, false);
    public SlingshotUi? SlingshotUi => Get<SlingshotUi>(Element.SlingshotUi, _slingshotUiTemplate);
    public AutoPlayUi? AutoPlayUi => Get<AutoPlayUi>(Element.AutoPlayUi, _autoPlayUiTemplate);
    public RoomHealthBarLevelUi? RoomHealthBar => Get<RoomHealthBarLevelUi>(Element.RoomHealthBar, _roomHealthBarUi);
    public TeamSelectorUi? TeamSelector => Get<TeamSelectorUi>(Element.TeamSelector, _teamSelectorUi);

    /// <summary>
    /// Unlike the other kinds, this one has several instances, one for each index below the count.
    /// </summary>
    public List<RaceIntroPlayerUi?> RaceIntroPlayerUis(int count) =>
        GetOrCreateInstances<RaceIntroPlayerUi>(Element.RaceIntroPlayerName, _safeAreaParent, _raceIntroPlayerUiTemplate, count);

    private T? Get<T>(Element element, Template template) where T : LevelUiBase => GetOrCreateInstance<T>(element, _safeAreaParent, template, false);

    /// <summary>
    /// Parent and template matter only when something is made. An existing first instance is
    /// returned where it stands, unless a new one is forced.
    /// </summary>
    public T? GetOrCreateInstance<T>(Element element, UiRect parent, Template template, bool forceCreateNew) where T : LevelUiBase
    {
        var entry = _elements.GetOrAdd(element);
        // The cast gives null if the kind was first made as another type, so an element must keep
        // to one widget type.
        if (entry.Instances.Count > 0 && !forceCreateNew) return entry.Instances[0] as T;

        var made = template.Instantiate<T>(parent);
        entry.Instances.Add(made);
        // A widget made while its kind is hidden must start hidden, since SetVisible has already
        // passed it by.
        made.PropagateVisibilityFromMaster(!entry.Cloak.Value);
        return made;
    }

    /// <summary>
    /// Reuses what is there and makes only the rest: with two instances and a count of four, the
    /// first two are returned and two are added. Instances beyond the count are left as they are.
    /// </summary>
    public List<T?> GetOrCreateInstances<T>(Element element, UiRect parent, Template template, int count) where T : LevelUiBase
    {
        var found = new List<T?>(count);
        for (int i = 0; i < count; i++)
        {
            var instances = _elements.GetOrAdd(element).Instances;
            // Forced, or the first instance would be returned again instead of a new one.
            found.Add(i < instances.Count ? instances[i] as T : GetOrCreateInstance<T>(element, parent, template, true));
        }
        return found;
    }

    /// <summary>
    /// The requester's name must be the same for hiding and showing. If A and B both hide the
    /// timer, A's later consent leaves it hidden until B consents too.
    /// </summary>
    public void SetVisible(Element element, bool visible, string requester)
    {
        var entry = _elements.GetOrAdd(element);
        var change = visible ? entry.Cloak.Close(requester) : entry.Cloak.Open(requester);
        // Widgets are touched only when the outcome for the kind changes.
        if (change == FaucetStr.StateChange.NoChange) return;
        foreach (var widget in entry.Instances) widget.PropagateVisibilityFromMaster(!entry.Cloak.Value);
    }
}
