/*
 * Holds the accept rules of the character searches as objects that can be reused instead of
 * allocated per search. SetData stores what a rule needs and returns the filter itself, so that it
 * can be passed on in one expression. Accept is then asked per candidate and hands the decision to
 * the tests in Targeting. Clear drops the references. Accept relies on SetData having run since
 * the last Clear, because its null-forgiving marks check nothing at run time.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// Says which candidates of a search may stay. It carries the search's data, and lets go of them afterwards.
public abstract class TargetingFilter
{
    /// <summary>
    /// Rejects everyone, so a subclass that doesn't override this finds nobody.
    /// </summary>
    public virtual bool Accept(CharacterGo? source, CharacterGo candidate) => false;
    public virtual void Clear() { }
}

public sealed class GetTargetsSortedByDistanceFilter : TargetingFilter
{
    private TeamId _team;
    private int _sourceAltitude;
    private TargetFilterDef? _targetFilter;
    private AimFilterDef? _aimFilter;

    public GetTargetsSortedByDistanceFilter SetData(TeamId team, int sourceAltitude, TargetFilterDef targetFilter, AimFilterDef aimFilter)
    {
        (_team, _sourceAltitude, _targetFilter, _aimFilter) = (team, sourceAltitude, targetFilter, aimFilter);
        return this;
    }

    /// <summary>
    /// The cheap way out is the first test: a candidate that fails the target filter is not put to
    /// the aim filter. Source may be null for the former, while the latter gets it unchecked.
    /// </summary>
    public override bool Accept(CharacterGo? source, CharacterGo candidate) =>
        Targeting.DoesTargetFulfilTargetFilter(source, _sourceAltitude, _team, candidate, _targetFilter!) &&
        Targeting.DoesTargetFulfilBinaryAimFilter(source!, candidate, _aimFilter!);

    /// <summary>
    /// The altitude is left as it is, since a number holds no object alive and SetData overwrites
    /// it.
    /// </summary>
    public override void Clear() => (_team, _targetFilter, _aimFilter) = (TeamId.None, null, null);
}

public sealed class GetCharacterAtPositionFilter : TargetingFilter
{
    private AimFilterDef? _aimFilter;

    public GetCharacterAtPositionFilter SetData(AimFilterDef aimFilter)
    {
        _aimFilter = aimFilter;
        return this;
    }

    public override bool Accept(CharacterGo? source, CharacterGo candidate) => Targeting.DoesTargetFulfilBinaryAimFilter(source!, candidate, _aimFilter!);
    public override void Clear() => _aimFilter = null;
}

public sealed class BestSingleTargetFilter : TargetingFilter
{
    private int _sourceAltitude;
    private AimFilterDef? _aimFilter;
    private AimAssistDef? _aimConstraints;

    public BestSingleTargetFilter SetData(int sourceAltitude, AimFilterDef aimFilter, AimAssistDef aimConstraints)
    {
        (_sourceAltitude, _aimFilter, _aimConstraints) = (sourceAltitude, aimFilter, aimConstraints);
        return this;
    }

    /// <summary>
    /// The aim filter judges the candidate against the source, the aim assist also against the
    /// stored altitude. Both have to agree.
    /// </summary>
    public override bool Accept(CharacterGo? source, CharacterGo candidate) =>
        Targeting.DoesTargetFulfilBinaryAimFilter(source!, candidate, _aimFilter!) &&
        Targeting.DoesTargetFulfilBinaryAimAssist(source, _sourceAltitude, candidate, _aimConstraints!);

    public override void Clear() => (_aimFilter, _aimConstraints) = (null, null);
}

public sealed class ResolveSpellAimAssistSingleFilter : TargetingFilter
{
    private SpellDef? _spell;
    private int _sourceAltitude;
    private AimAssistDef? _aimAssist;
    private PlayerGo? _player;

    public ResolveSpellAimAssistSingleFilter SetData(SpellDef spell, int sourceAltitude, AimAssistDef aimAssist, PlayerGo player)
    {
        (_spell, _sourceAltitude, _aimAssist, _player) = (spell, sourceAltitude, aimAssist, player);
        return this;
    }

    /// <summary>
    /// The source is ignored: a spell is judged by its altitude and by the player, whose pathfinder
    /// island may matter.
    /// </summary>
    public override bool Accept(CharacterGo? source, CharacterGo candidate) =>
        Targeting.DoesTargetFulfilSpellBinaryAimAssist(candidate, _spell!, _sourceAltitude, _aimAssist!, _player!);

    public override void Clear() => (_spell, _aimAssist, _player) = (null, null, null);
}

/// Whom a finger may snap to: those that the ability treats as more than a spot on the ground.
public sealed class GetManualAimFilter : TargetingFilter
{
    private AbilityDef? _ability;
    private CharacterGo? _source;

    public GetManualAimFilter SetData(AbilityDef ability, CharacterGo source)
    {
        (_ability, _source) = (ability, source);
        return this;
    }

    /// <summary>
    /// The aim filter has to pass in any case, then one of three reasons is enough. A candidate is
    /// turned down if no target is required, snapping isn't Always and its process rule is
    /// Unmodified.
    /// </summary>
    public override bool Accept(CharacterGo? source, CharacterGo candidate)
    {
        // An ability without filters of its own is judged by the default ones.
        var aimFilter = _ability!.AimFilters ?? AimFilterDef.Default;
        return Targeting.DoesTargetFulfilBinaryAimFilter(source!, candidate, aimFilter) &&
            (aimFilter.TargetRestrictions == AimFilterDef.AimTargetRestrictions.MustHaveTarget ||
             aimFilter.ManualAimSnap == AimFilterDef.ManualAimSnapType.Always ||
             Targeting.GetProcessRuleForTarget(_source!, _ability.TargetProcessing ?? TargetProcessingDef.DefaultValue, candidate)
                 != TargetProcessingDef.TargetUsage.Unmodified);
    }

    public override void Clear() => (_ability, _source) = (null, null);
}
