/*
 * Gathers what a run can show into the LevelResourceSet it is given: characters, summons, boosts
 * and effects. It goes from the players' heroes through the dungeon and the boost pool to the room
 * scripts, and ends with a few fixed effects.
 */
using Game.Backend;
using Game.Client;

namespace Game.Battle;

/// What a run may show, so that clients have it before it is needed.
public sealed partial class GameModePlacementRpg
{
    public override void GetLevelResourceRequirements(LevelResourceSet set)
    {
        // A player without start arguments or loadout yields an empty list, so `player` is not
        // null inside the inner loop.
        foreach (var player in _levelGo.LevelScene.Registry.AllPlayers.Select(static player => player.StartArgs))
            foreach (var hero in player?.BattleLoadout?.Heroes ?? [])
            {
                var owned = player!.Inventory?.FindHero(hero.HeroId);
                // A hero missing from the inventory counts as one without a skin and with star
                // rank 1.
                string variant = CardsTools.CombineVisualVariantName(owned?.VisualVariantSkin ?? "", owned?.StarRank ?? 1);
                LevelResourceRequirements.ScrapeCharacterAndSummonsForResourceRequirements(hero.HeroId, variant, set, 1);
            }
        LevelResourceRequirements.ScrapeDungeonForResourceRequirements(Dungeon, _roomEnumerator, _enemyTypeResolver, set);
        foreach (var boost in _boosts.GetBoostsInPool()) LevelResourceRequirements.ScrapeBoostInstanceForResourceRequirements(boost, set);
        foreach (var visuals in _boosts.GetAllDefaultTriggerVisuals())
            LevelResourceRequirements.ScrapeBoostSelectedVisualsForResourceRequirements(visuals, set);
        // Goes through the scripts of the whole dungeon, not just the one for the current room.
        foreach (var script in _scripts.Values)
        {
            int sleepers = script.Enemies.Count(static enemy => enemy.mode == AiMode.Sleep);
            // Two snores for each sleeper: three sleepers ask for six.
            if (sleepers > 0) set.AddVfxPath(BrainSleeping.Snore, 2 * sleepers);
            foreach (var shown in script.Triggers.SelectMany(static trigger => trigger.effects ?? []))
                if (shown.EffectType == EffectType.TriggerVfxOnCharacters) set.AddVfxPath(shown.Parameter, 1);
        }

        const int resurrections = 5;
        foreach (var landing in (ReadOnlySpan<VfxSetupDef>)[PickUpAct.LANDING_VFX_SETUP, FallingAct.LANDING_VFX_SETUP])
            if (landing.Vfx.IsSet) set.AddVfxPath(landing.Vfx.Path!, 1);
        if (_battleRules.Resurrections is { Entries.Count: > 0 } && Resurrections.RESURRECT_VFX_SETUP.Vfx is { IsSet: true } effect)
            set.AddVfxPath(effect.Path!, resurrections);
    }
}
