/*
 * Chooses how a picked boost is shown and drives the showing. The default definitions are built
 * once and handed out by reference, chosen by the boost's bias and by whether it targets few or
 * many. StartBoostVisuals puts one runner per boost definition into _visualsRunners, TickVisuals
 * advances them and drops finished ones now and then, and OnClientStartBattling hurries those that
 * remain.
 */
using Game.Client;
using Proto;
using static Game.Battle.CombatMaths;
using static Game.Battle.BoostTriggerVisualsDef;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// What a player sees of a boost that was picked: something flies from its card to those whom it helps or harms.
public sealed partial class PlacementRpgBoosts
{
    private const string Help = "Emani_Oasis_Projectile", Harm = "Jabare_Projectile_FX", HitOne = "Rejunenate_Character_Heal_FX",
        HelpAll = "Klexandr_Fortitude_Aoe_FX", HarmAll = "SpellEffects/Rage/Rage Spell Running";

    internal static readonly string[] EffectNames = [Help, Harm, HitOne, HelpAll, HarmAll];

    /// <summary>
    /// Shots at a few go to each character and end in a hit effect on them; shots at many go to the
    /// middle of the group and end in an area effect. These instances are shared, so a change to
    /// one shows in every boost that uses it.
    /// </summary>
    private static readonly BoostTriggerVisualsDef
        _noBoostTriggerVisuals = new() { Target = TargetType.CharactersCentroid, Display = DisplayType.None },
        _defaultPositiveBoostTriggerVisuals = Shot(TargetType.CharactersCentroid, 0.6f, Help, HelpAll),
        _defaultPositiveLimitedNumberBoostTriggerVisuals = Shot(TargetType.EachCharacter, 0.75f, Help, HitOne),
        _defaultNegativeBoostTriggerVisuals = Shot(TargetType.CharactersCentroid, 0.75f, Harm, HarmAll),
        _defaultNegativeLimitedNumberBoostTriggerVisuals = Shot(TargetType.EachCharacter, 0.75f, Harm, HitOne);

    private static BoostTriggerVisualsDef Shot(TargetType target, float flightTime, string effect, string hitEffect) => new()
    {
        Target = target, Display = DisplayType.FireProjectile,
        ProjectileToFire = new BoostProjectileDef { FlightTime = flightTime, Effect = new VfxRefDef(effect), CurveAmount = 200,
            HitEffect = new VfxSetupDef { Vfx = new VfxRefDef(hitEffect) } },
    };

    /// <summary>
    /// A missing boost, or one without a target, gets visuals that display nothing. A bias that is
    /// neither positive nor negative gets null instead, so callers must tell the two apart.
    /// </summary>
    public BoostTriggerVisualsDef? GetDefaultTriggerVisuals(BoostDef? boostDef)
    {
        if (boostDef?.Target is not { } target) return _noBoostTriggerVisuals;
        // Only these two teams count as few: a positive boost for SameTeam flies to each character
        // in 0.75 seconds, one for another team to the centroid in 0.6.
        bool isForFew = target.Team is TargetTeam.SameTeam or TargetTeam.HeroesOnSameTeam;
        return boostDef.Bias switch
        {
            BoostBias.Positive => isForFew ? _defaultPositiveLimitedNumberBoostTriggerVisuals : _defaultPositiveBoostTriggerVisuals,
            BoostBias.Negative => isForFew ? _defaultNegativeLimitedNumberBoostTriggerVisuals : _defaultNegativeBoostTriggerVisuals,
            _ => null,
        };
    }

    public IEnumerable<BoostTriggerVisualsDef> GetAllDefaultTriggerVisuals() =>
    [
        _defaultPositiveBoostTriggerVisuals, _defaultPositiveLimitedNumberBoostTriggerVisuals, _defaultNegativeBoostTriggerVisuals,
        _defaultNegativeLimitedNumberBoostTriggerVisuals,
    ];

    /// `startUiTransform`: the card; none when the game picked by itself.
    public void StartBoostVisuals(BoostInstance boost, UiRect? startUiTransform, TeamId activatedByTeam)
    {
        _levelGo.AssertIsClient();
        foreach (var def in BoostTools.GetBoostDefsForBoostInstance(boost, Records))
            _visualsRunners.Add(new BoostVisualsRunner(this, _levelGo, activatedByTeam, def, startUiTransform));
    }

    private void TickVisuals()
    {
        foreach (var runner in _visualsRunners) runner.Tick();
        // Finished runners stay in the list until this timer runs out, so IsDone has to be checked
        // there and Tick can still reach a runner that is done.
        if ((_visualRunnerTrimTimer -= Dt.Fixed) > 0) return;
        _visualRunnerTrimTimer = VISUAL_RUNNER_TRIM_TIME;
        _visualsRunners.RemoveAll(static runner => runner.IsDone);
    }

    /// What is still in flight arrives at once.
    public void OnClientStartBattling()
    {
        _levelGo.AssertIsClient();
        foreach (var runner in _visualsRunners) runner.HurryUp();
    }
}
