/*
 * Adds small entry points to many parts of the battle interface, such as the title, fade overlay,
 * grid overlays, portraits and buttons. Each class stands alone here: its methods set a field or
 * widget, or pass the call on to another of its methods. Code outside calls them to show, hide or
 * query one piece of the interface.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;
using static Game.Battle.PlayerSpells;

namespace Game.Client;

public sealed partial class BoostElement
{
    [Authored] private AsyncImageLoader _elementImage = null!;

    /// <summary>
    /// The address depends on the element together with the Essence token type, and the loader
    /// fetches the sprite from it.
    /// </summary>
    public void Setup(ElementalType element) => _elementImage.LoadSpriteFromAddress(Globals.GetElementSpriteAddressByType(element, TokenType.Essence), true);
}

public sealed partial class BoostSelectUi
{
    public void PressRandomBoostForDebug() { }
}

public sealed partial class EmoteSelector
{
    public void ShowEmoteSelector() => SetOpen(true);
}

public sealed partial class FogOfWarUi
{
    public UiRect InteractionBlockerRect => _interactionBlocker;
}

public sealed partial class GameplayFadeOverlay
{
    [Authored] private Color _masterColor = Color.Black;

    /// <summary>
    /// Uses the authored master colour, for callers that have no colour of their own.
    /// </summary>
    public void SetFadeValue(float value) => SetFadeValue(value, _masterColor);
}

public abstract partial class GridOverlayBase
{
    public abstract void HideAllAreas(bool immediate);
}

public sealed partial class LevelHeroPortrait
{
    /// <summary>
    /// A portrait counts as taken as long as it holds a hero.
    /// </summary>
    public bool IsInUse() => _hero is not null;
}

public sealed partial class LevelInfoUi
{
    public void Show(string title, int level)
    {
        // Comes first because the lines below use the title animation and its labels.
        Initialize();
        _levelTitleAnim.Start();
        // A level below 1 leaves the level text empty, so Show("Arena", 0) shows only the title.
        _levelTitleLevelText.Text = level >= 1 ? $"Level {level}" : "";
        _levelTitleText.Text = title;
    }

    public void UpdateUi()
    {
        // Can be called in each frame, even before the first Show; until initialization nothing
        // moves.
        if (_hasBeenInitialized) _levelTitleAnim.Update();
    }
}

public sealed partial class LevelUiEvents
{
    public void SetCanDisplay(bool canDisplay) => _canDisplayEvents = canDisplay;
}

public sealed partial class LevelUiMaster
{
    /// <summary>
    /// An element that was never registered counts as not visible. For the others the cloak
    /// decides: a cloak value of true means hidden.
    /// </summary>
    public bool IsVisible(Element element) => _elements.TryGetValue(element, out var entry) && !entry.Cloak.Value;
}

public sealed partial class LivesIndicatorUi
{
    public bool ShowLivesLostAnimation => _showLivesLostAnimation;
}

public sealed partial class PlacementRpgLayout
{
    public void RequestUiVisibilityRefresh(string debugReason)
    {
        Log.GameMode?.Log($"Requested a UI visibility refresh because '{debugReason}'");
        // Only a flag is raised, so repeated requests before it is handled merge into one. The
        // reason goes to the log alone.
        _uiVisibilityRefreshRequested = true;
    }

    public List<UiRect> MapClickAreas => _mapClickAreas;
}

public sealed partial class PlayerSpellUi
{
    public PlayerSpellState? PlayerSpellState => _playerSpellState;
}

public sealed partial class RaceModeUi
{
    [Authored] private Transform[] _playerInfoAnchors = [];

    public void SetPlayerInfo(int idx, string playerName, int level, PlayerIconEnum icon, PlayerIconFrameEnum frame)
    {
        // The index must lie within _infos. The level is not shown by this method.
        _infos[idx].PlayerName.Text = playerName;
        _infos[idx].PlayerIcon.Setup(icon, frame);
    }

    public Transform GetPlayerInfoAnchor(int idx) => _playerInfoAnchors[idx];
}

public sealed partial class SimpleGridOverlay
{
    public override void HideAllAreas(bool immediate)
    {
        // Areas are disabled but stay in _currentAreas; immediate is passed on to each of them.
        foreach (var area in _currentAreas.Values) area.SetEnabled(false, immediate);
    }
}

public sealed partial class StagedFightUi
{
    [Authored] private Image _currentTargetPortrait = null!;

    public void SetCurrentTarget(Sprite? portrait)
    {
        // Null means no target: the portrait object is hidden, and its sprite is cleared so that
        // no old picture remains.
        _currentTargetPortrait.Object.ActiveSelf = portrait is not null;
        _currentTargetPortrait.Sprite = portrait;
    }
}

public partial class StateButton<T>
{
    public sealed partial class ButtonState
    {
        /// <summary>
        /// Links states into a chain; linking the last one to the first makes a cycle.
        /// </summary>
        public void SetNextButton(ButtonState state) => Next = state;
    }
}
