/*
 * Plays the visuals of one picked boost and shows its banner once. The constructor finds the
 * affected characters and starts an effect or a projectile for each of them, or one for the whole
 * group. Tick then moves the projectiles, lands those that arrive, and drops effects that have
 * stopped. HurryUp lands whatever is still flying. The banner comes from Tick or HurryUp, and
 * IsDone says nothing about it: it only tells that no projectile or effect is left.
 */
using Game.Battle;
using static Game.Battle.BoostTriggerVisualsDef;
using static Game.Client.EffectPool;
using BoostTools = Game.Battle.BoostTools;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Client;

/// Shows one picked boost: what flies, where it lands, and a banner that says what it did.
public sealed partial class BoostVisualsRunner
{
    private const float TIMEOUT_BEFORE_SHOWING_TEXT = 0.6f, TextDuration = 1;      // seconds

    private readonly PlacementRpgBoosts _boostsComponent;
    private readonly LevelGo _level;
    private readonly TeamId _activatedByTeam;
    private readonly BoostDef _boostDef;
    private readonly UiRect? _startUiTransform;
    private readonly BoostTriggerVisualsDef? _visualsDef;
    private readonly List<ProjectileUnit> _projectiles = [];
    private readonly List<VfxHandle> _vfx = [];
    private bool _hasShownText;
    private float _timer;

    public BoostVisualsRunner(PlacementRpgBoosts boostsComponent, LevelGo level, TeamId activatedByTeam, BoostDef boostDef, UiRect? startUiTransform)
    {
        (_boostsComponent, _level, _activatedByTeam, _boostDef, _startUiTransform) = (boostsComponent, level, activatedByTeam, boostDef, startUiTransform);
        // The boost's own visuals go before the default ones.
        _visualsDef = boostDef.TriggerVisuals ?? _boostsComponent.GetDefaultTriggerVisuals(boostDef);
        // Returning here or below leaves both lists empty, so IsDone is true from the start; the
        // first Tick would still show the banner.
        if (_visualsDef is not { Display: not DisplayType.None }) return;

        var affected = new List<CharacterGo>();
        foreach (var character in _level.LevelScene.Registry.QueryAllCharacters(true).Iterate())
            if (BoostTools.CharacterPassesBoostTargetFilter(character.Def, character.Team, boostDef.Target, activatedByTeam, level)) affected.Add(character);
        if (affected.Count == 0) return;

        // Either each character is a target of its own, which a projectile can follow, or the
        // group shares one fixed point.
        if (_visualsDef.Target == TargetType.EachCharacter)
            foreach (var character in affected) Show(_visualsDef, AimResult.Create(character, CatchArea.None));
        else Show(_visualsDef, AimResult.Create((Vector3)CalculateCharacterBoundsCenter(affected), new Vector3(0, 1, 0), 0, CatchArea.None));
    }

    public bool IsDone => _projectiles.Count == 0 && _vfx.Count == 0;

    private void Show(BoostTriggerVisualsDef visuals, AimResult target)
    {
        // A projectile needs a place on the screen to start from as well as a client scene;
        // lacking either, nothing is fired.
        if (visuals is { Display: DisplayType.TriggerVfx, VfxToTrigger: { } effect }) TriggerVfx(effect, target);
        if (visuals is { Display: DisplayType.FireProjectile, ProjectileToFire: { } projectile } && _startUiTransform is not null
            && _level.ClientLevelScene is { } scene)
            TriggerProjectile(projectile, scene.ScreenToRootPoint((Vector2)_startUiTransform.PointToWorld(_startUiTransform.Area.Center)), target);
    }

    private static Vector2 CalculateCharacterBoundsCenter(IReadOnlyCollection<CharacterGo> characters)
    {
        // Without this the untouched extremes below would be averaged.
        if (characters.Count == 0) return Vector2.Zero;
        // The extremes are swapped on purpose, so that the first position replaces both.
        var (min, max) = (new Vector2(float.MaxValue, float.MaxValue), new Vector2(float.MinValue, float.MinValue));
        foreach (var character in characters)
        {
            var position = character.Position;
            min = new Vector2(MathF.Min(min.X, position.X), MathF.Min(min.Y, position.Y));
            max = new Vector2(MathF.Max(max.X, position.X), MathF.Max(max.Y, position.Y));
        }
        // The middle of the box, not the average: for X at 0, 1 and 8 it is 4, not 3.
        return (min + max) * 0.5f;
    }

    private void TriggerProjectile(BoostProjectileDef def, Vector2 from, AimResult target) => _projectiles.Add(new ProjectileUnit(def, target, _level, from));

    private void TriggerVfx(VfxSetupDef def, AimResult target)
    {
        var effects = _level.ClientLevelScene?.Effects;
        var up = new Vector3(0, 1, 0);
        // A living reference gets the effect on the character itself; otherwise it plays at the
        // aim point.
        var effect = target.Character.Exists()
            ? effects?.TriggerEffect(target.Character, def, up, TrackingCategory.None)
            : effects?.TriggerEffect((Vector3)target.Position, def, up, TrackingCategory.None);
        // Only effects that really started are kept, as IsDone waits for each one in the list.
        if (effect is not null) _vfx.Add(effect);
    }

    public void Tick()
    {
        _timer += Dt.Fixed;
        for (int i = 0; i < _projectiles.Count; i++)
        {
            _projectiles[i].Tick();
            // Landing comes before the removal below, since hit effect and sound still need the
            // projectile. It adds to the effects only, so this loop's list stays unchanged.
            if (_projectiles[i].IsDone) Land(_projectiles[i]);
        }
        _projectiles.RemoveAll(static projectile => projectile.IsDone);
        _vfx.RemoveAll(static effect => effect.Playing is null);
        // The banner waits for the projectiles, but no longer than 0.6 seconds. Without any it
        // comes with the first tick.
        if (_projectiles.Count == 0 || _timer >= TIMEOUT_BEFORE_SHOWING_TEXT) TriggerTextOverlay();
    }

    private void Land(ProjectileUnit projectile)
    {
        projectile.Stop();
        if (projectile.Def.HitEffect is { } hit) TriggerVfx(hit, projectile.Target);
        if (projectile.Def.ImpactSound.IsSet) TriggerProjectileSfx(projectile);
        TriggerTextOverlay();
    }

    public void HurryUp()
    {
        // Landing early plays hit effects and sounds at the target just as an arrival does. Those
        // effects go on, so IsDone may stay false for a while.
        foreach (var projectile in _projectiles) Land(projectile);
        _projectiles.Clear();
        TriggerTextOverlay();
    }

    private static void TriggerProjectileSfx(ProjectileUnit projectile)
    {
        // The sound is posted on the effect's object, so a projectile without one lands silently.
        if (projectile.EffectObject is { } effect) AudioEventHandler.Instance?.PostAudioEvent(ref projectile.Def.ImpactSound, "p.Def.ImpactSound", effect);
    }

    /// Once.
    private void TriggerTextOverlay()
    {
        // Several landings, the timeout and HurryUp can all ask for it; the first one wins.
        if (_hasShownText) return;
        _hasShownText = true;
        // The team is looked up now, not when the boost was picked, and only the living count.
        // This can decide whether a single hero is left for the text to name.
        var team = _level.LevelScene.Registry.QueryAllCharacters(true).OnTeam(_activatedByTeam).Living().Resolve()
            .ConvertAll(CharacterHypothesis.TakeAnExistingCharacter);
        string text = BoostTools.GetBoostTriggerString(_boostDef, team, _activatedByTeam, _level);
        _level.ClientLevelScene?.UiEvents?.Display(UiEvent.BoostTriggerTextUnlocalized((TeamId)uint.MaxValue, text, TextDuration));
    }
}
