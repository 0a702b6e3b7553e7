/*
 * Gives callers typed widgets that they can set up, feed and query while nothing is drawn. Methods
 * that would draw have empty bodies, and the queries give fixed answers such as null, 0 or 1,
 * which callers have to cope with. Only PlayerSpellUi and SpellCardSlot keep anything between
 * calls.
 */
using Engine.Ui;
using Game.Battle;
using Proto;
using Proto.GameCurrency;
using Proto.Ui;

namespace Game.Client;

// Widgets that the interface has a place for, but that show nothing yet. Each moves to a file of its own when it is written.

public sealed class EncounterUi : LevelUiBase;
public sealed class CastleConquestUi : LevelUiBase;
public sealed class RaceModeUi : LevelUiBase;
public sealed class RaceIntroPlayerUi : LevelUiBase;

public sealed class RoomHealthBarLevelUi : LevelUiBase
{
    public void Setup(LevelGo levelGo) { }
}

public sealed class LevelTimerUi : LevelUiBase
{
    public void SetTimeMMSS(float seconds) { }
}

public sealed class CharacterSpeechBubble : LevelUiBase
{
    public void Display(string text, float duration, CharacterGo speaker) { }
}

public sealed class StagedFightUi : Component
{
    public void SetStageText(int currentStage, int numStages) { }
    public void SetProgressValue(float value, float total = -1) { }
    public void FlashProgressBar(float time) { }
    public void SetNextAttack(LocalizedKey name) { }
    public void SetNextAttackCharge(float value, float total = -1) { }
}

public sealed class InGamePlayerInfo : Component
{
    public void AssignPlayer(PlayerGo playerGo) { }
}

/// A spell that the player can cast in a run.
public sealed class PlayerSpellUi : LevelUiBase
{
    /// <summary>
    /// Null until Setup has run. Only Setup writes it, so it holds the state given last.
    /// </summary>
    public PlayerSpells.PlayerSpellState? PlayerSpellState { get; private set; }
    /// <summary>
    /// Only the spell state is kept; the player and the highlight flag are not read.
    /// </summary>
    public void Setup(PlayerSpells.PlayerSpellState playerSpellState, PlayerGo assignedPlayer, bool enableSelectHighlight) => PlayerSpellState = playerSpellState;
    public void SetSelected(bool selected) { }
    public void ShowDescription(bool show) { }
    public void ResetShakeAnim() { }
}

public sealed class SpellCardSlot : Component
{
    public enum State { NotSet, CostNotMet, CostMet, Placing }

    /// <summary>
    /// SetSpellData and SetCostMet both write this, and the later call wins. SetUnassigned and
    /// SetState leave it as it was, so it tells of the last cost given, not of whether the slot
    /// holds a spell.
    /// </summary>
    public bool CostMet { get; private set; }
    /// <summary>
    /// The slot's whole rectangle, read anew on each call, so it follows the slot when that moves.
    /// </summary>
    public UiRect SelectableArea => Rect;
    [NotAuthored] public bool AnimateSpellCardsOnActivate { get; set; }
    public void SetSpellData(Game.Battle.Definitions.NewSpellAsset spell, Sprite? cardFront, bool costMet, bool isGameplayRunning) => CostMet = costMet;
    public void SetUnassigned(bool isGameplayRunning) { }
    public void SetCostMet(bool costMet, bool isGameplayRunning) => CostMet = costMet;
    public void StartPlacing() { }
    /// <summary>
    /// The answer is 1 for every point, so it doesn't depend on where the drag is.
    /// </summary>
    public float DragMovePlacing(Vector2 point) => 1;
    public void EndPlacing(bool success) { }
    public void SetState(State state, bool isGameplayRunning) { }
    public void Show(bool show) { }
    public void UpdateAnimation() { }
}

public sealed class LivesIndicatorUi : LevelUiBase
{
    public void Setup(IngameIndicatorConfig config) { }
    public void SetLives(int lives) { }
    /// <summary>
    /// Null for every life, so a caller that wants to animate towards an image needs a way to go on
    /// without one.
    /// </summary>
    public Transform? GetLifeImageTransform(int life) => null;
}

public sealed class ScoreIndicatorUi : LevelUiBase
{
    public void Setup(LevelGo level, IngameIndicatorConfig config) { }
}

public enum LootDisplayMode { SpoofedValue, TrueValue }

public sealed class LootIndicatorUi : LevelUiBase
{
    public void Setup(IngameIndicatorConfig config, PlacementRpgLoot loot) { }
    /// <summary>
    /// Null for every currency, as with the images of lives.
    /// </summary>
    public Transform? GetLootTransform(CurrencyEnum currency) => null;
    /// <summary>
    /// Stays 0 whatever was passed to SetTrueLootInBag or AddToSpoofedLootBag, since neither stores
    /// its amount.
    /// </summary>
    public int GetShownLootAmount(CurrencyEnum currency) => 0;
    public float GetLootIconsHeight() => 0;
    public void SetTrueLootInBag(CurrencyEnum currency, int amount) { }
    public void AddToSpoofedLootBag(CurrencyEnum currency, int amount) { }
    public void TickleLootBagIcon(CurrencyEnum currency) { }
    public void SetLootDisplayMode(LootDisplayMode mode) { }
}
