/*
 * Shows a boost's grade as arrows, and the elements and roles it applies to as icons. Copies of
 * templates are kept in lists and reused: each call adds what is missing and hides the surplus, so
 * the lists never shrink.
 */
using Engine.Ui;
using Game.Battle;
using BoostTools = Game.Battle.BoostTools;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Client;

public sealed partial class BoostUi
{
    [Authored] private UiRect _targetRoot = null!, _arrowTemplate = null!;
    [Authored] private BoostElement _elementTemplate = null!;
    [Authored] private Image _roleTemplate = null!;
    private readonly List<BoostElement> _elements = [];
    private readonly List<Image> _roleIcons = [];
    private readonly List<UiRect> _arrows = [];

    /// An arrow for each grade above the first.
    public void SetUpgradeArrows(TeamId activatedByTeam, LevelGo level)
    {
        // Grade 3 shows two arrows; without a boost or a displayed level there are none.
        int shown = _boost is not null && BoostTools.TryGetDisplayedBoostLevel(_boost, _targets, activatedByTeam, level, out int thisLevel, out _)
            ? thisLevel - 1 : 0;
        // The template itself serves as the first arrow, so it is hidden with the others when none
        // is needed.
        if (_arrows.Count == 0) _arrows.Add(_arrowTemplate);
        while (_arrows.Count < shown) _arrows.Add((UiRect)_arrowTemplate.Object.Copy(_arrowsRoot).Transform);
        for (int i = 0; i < _arrows.Count; i++) _arrows[i].Object.ActiveSelf = i < shown;
    }

    /// The elements and roles that a boost is for.
    public void SetTargets()
    {
        var (elements, roles) = (_boostDef?.Target?.ElementsAllowed ?? [], _boostDef?.Target?.RolesAllowed ?? []);
        // A boost without element or role limits hides the whole block, and the lists are left as
        // they are.
        _targetRoot.Object.ActiveSelf = elements.Length + roles.Length > 0;
        if (!_targetRoot.Object.ActiveSelf) return;
        while (_elements.Count < elements.Length) _elements.Add(_elementTemplate.Object.Copy(_targetRoot).Get<BoostElement>()!);
        while (_roleIcons.Count < roles.Length) _roleIcons.Add(_roleTemplate.Object.Copy(_targetRoot).Get<Image>()!);
        for (int i = 0; i < _elements.Count; i++)
        {
            // With four copies and two elements, the last two are hidden and not set up, since
            // there is no element at their index.
            _elements[i].Object.ActiveSelf = i < elements.Length;
            if (i < elements.Length) _elements[i].Setup(elements[i]);
        }
        for (int i = 0; i < _roleIcons.Count; i++)
        {
            _roleIcons[i].Object.ActiveSelf = i < roles.Length;
            if (i < roles.Length) _roleIcons[i].Sprite = NewCharacterAssets.Instance?.GetHeroTypeIconSprite(roles[i]);
        }
        // Unlike the arrow template, these two are not in the lists, so they have to be hidden
        // separately once the copies exist.
        _elementTemplate.Object.ActiveSelf = _roleTemplate.Object.ActiveSelf = false;
    }
}
