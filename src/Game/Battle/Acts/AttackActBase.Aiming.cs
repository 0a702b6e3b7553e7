using static Game.Battle.AimFilterDef;

namespace Game.Battle;

/// Where an attack goes, and whether it still has somebody to hit.
public abstract partial class AttackActBase
{
    /// The incoming aim as the ability uses it. False when there is nothing to aim at.
    protected bool ProcessAim(out AimResult processedAim) => ProcessAim(_actParameters.AimResult, out processedAim);

    protected bool ProcessAim(AimResult aim, out AimResult processedAim)
    {
        Targeting.ProcessAimResult(_character, _ability.TargetProcessing, aim, out processedAim);
        return processedAim.IsValid();
    }

    protected void LogAim() => _character.DumpAimResultToLog(Name, _actParameters.AimResult);

    /// The area that came with the aim, or the ability's own as the character has it now.
    protected CatchArea CatchAreaFor(in AimResult aim) =>
        aim.CustomCatchArea.IsNone() ? _character.GetModifiedAbilityCatchArea(_ability, IsSpecialAbility) : aim.CustomCatchArea;

    /// Those of the ability's targets who are in the area now.
    protected void CollectTargets(in AimResult aim, in CatchArea area)
    {
        _targetsListCache.Clear();
        if (_ability.TargetFilters is { } filters) Targeting.GetCharactersInCatchArea(_character, filters, aim, area, true, _targetsListCache);
    }

    protected AimTargetRestrictions TargetRestrictions => _ability.AimFilters?.TargetRestrictions ?? AimTargetRestrictions.None;

    protected bool ValidateAimResult(AimResult aim, CatchArea catchArea) => TargetRestrictions switch
    {
        AimTargetRestrictions.None => true,
        AimTargetRestrictions.MustHaveTarget => IsThere(aim.Character),
        AimTargetRestrictions.MustHaveTargetInCatchArea =>
            _ability.TargetFilters is { } filters && Targeting.HasCharactersInCatchArea(_character, filters, aim, catchArea, true),
        var other => throw UnknownRestriction(other),
    };

    protected bool ValidateSingleTarget(CharacterGo? target) => TargetRestrictions switch
    {
        AimTargetRestrictions.None => true,
        AimTargetRestrictions.MustHaveTarget or AimTargetRestrictions.MustHaveTargetInCatchArea => IsThere(target),
        var other => throw UnknownRestriction(other),
    };

    protected static bool IsThere(CharacterGo? target) => target.Exists() && !target.IsDead();

    private ArgumentOutOfRangeException UnknownRestriction(AimTargetRestrictions restriction) =>
        new(nameof(TargetRestrictions), restriction, $"Ability {_ability.Id} restricts its targets in an unknown way.");

    /// For attacks that carry the character far at once.
    protected void ClearAiStateBeforeBigMovement(bool clearMeAsTarget)
    {
        _character.AssertIsServer();
        Combat.RemoveAllBookingsBy(_character);
        _character.TargetFinder.LoseCurrentTarget("ClearAiStateBeforeBigMovement");
        if (!clearMeAsTarget) return;
        foreach (var other in _character.LevelScene.Registry.AllCharacters) other.TargetFinder.LoseTarget(_character, "Target character is about to move");
    }
}
