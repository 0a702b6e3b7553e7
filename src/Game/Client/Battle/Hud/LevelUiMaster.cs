using Game.Battle;

namespace Game.Client;

/// The battle's interface: one element of each kind, made when first asked for, hidden as long as anybody wants it hidden.
public sealed partial class LevelUiMaster : Component
{
    public enum Element
    {
        EncounterDots, CastleConquest, RaceMode, LevelTimer, InteractionAreas, RaceIntroPlayerName, LevelInfo, PlaybackSpeedButton, CharacterSpeechBubble,
        ConnectionQuality, PlacementRpgUi, BoostSelect, GameplayFader, SlingshotUi, AutoPlayUi, RoomHealthBar, TeamSelector,
    }

    public PlacementRpgLayout? PlacementLayout => null;

    public void SetVisible(Element element, bool visible, string requester) { }
    public bool IsVisible(Element element) => false;
    public void BeginFade(float targetFadeValue, float time) { }
    public void DisplaySpeechBubble(string text, float duration, CharacterGo speaker) { }
}

/// What a player places heroes with.
public sealed partial class PlacementRpgLayout : Component
{
    public void RequestPlacementUiRefresh(string reason) { }
    public void HeroDragCancel() { }
}

/// The bar of spells and heroes under a battle.
public sealed partial class BottomLayoutDef : Component;
