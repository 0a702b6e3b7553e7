using Proto;
using Proto.GameData.GameMode;

namespace Game.Floor;

/// Finds the battle rules that shown values follow.
public sealed class GameModeTools(GenericAssetSet<BattleRules> battleRules, GameModeAssetSet gameModeAssetSet) : AssetTools(battleRules, gameModeAssetSet)
{
    public override void OnCacheAssetTools() { }

    public BattleRules? GetBattleRulesForUi(DynamicMetaGameSetup metaGame) =>
        metaGame.Gameplay is { } gameplay && battleRules.GetRaw(gameplay.BattleRulesIdForUi, out var rules) ? rules : null;
}

/// Holds the player spells for the battle.
public sealed class BattleInteractionTools(PlayerSpellAssetSet playerSpells) : AssetTools(playerSpells)
{
    public override void OnCacheAssetTools() { }
}
