/*
 * Shows one boost as icon, background, name and rarity, and hides itself when there is no boost to
 * show. Setup by id looks the boost up and passes it to the other Setup, which can also be called
 * directly. That one narrows the heroes down to _targets before it calls ShowIcon and
 * BackgroundOf, because both may take a hero's art from that list.
 */
using Game.Battle;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.GameData.Boosts;
using BoostTools = Game.Battle.BoostTools;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Client;

/// One face of a boost: its picture, perhaps on the plate of its rarity.
public sealed partial class BoostUi : Component
{
    [Authored] private AsyncImageLoader? _backgroundImage;
    [Authored] private AsyncImageLoader _boostIcon = null!, _boostIconShadow = null!;
    [Authored] private LocalizedTextLabel _text = null!, _rarityText = null!;

    // For whom it is, and its grade
    [Authored] private UiRect _arrowsRoot = null!;

    private Boost? _boost;
    private BoostDef? _boostDef;
    private List<CharacterHypothesis> _targets = [];

    public void Setup(ulong boostId, IEnumerable<CharacterHypothesis> potentialTargets, TeamId activatedByTeam, LevelGo level)
    {
        Boost? boost = null;
        // Missing game data and an unknown id both end up as null, which hides the face.
        if (Rozaru.GameData.Get()?.BoostAssets.GetRaw(boostId, out boost) != true) boost = null;
        Setup(boost, potentialTargets, activatedByTeam, level);
    }

    public void Setup(Boost? boost, IEnumerable<CharacterHypothesis> potentialTargets, TeamId activatedByTeam, LevelGo level)
    {
        (_boost, _boostDef) = (boost, BoostTools.GetBoostDefForBoost(boost));
        Object.ActiveSelf = _boostDef is not null;
        if (_boostDef is not { } def) return;
        _targets = [.. potentialTargets.Where(hero => BoostTools.CharacterPassesBoostTargetFilter(hero, def.Target, activatedByTeam, level))];
        ShowIcon(def);
        // An empty answer from BackgroundOf falls back to the background of the rarity.
        _backgroundImage?.LoadSpriteFromAddress(BackgroundOf(def) is { Length: > 0 } own ? own : Globals.GetBoostBackgroundSpriteAddress(def.Rarity), true);
        _text.SetNonLocalizedText(BoostTools.GetBoostNameString(def, false, null, TeamId.None, null));
        // A negative boost, or one of Invalid rarity, has no rarity line.
        _rarityText.Object.ActiveSelf = def.Bias != BoostBias.Negative && def.Rarity != Rarity.Invalid;
        _rarityText.SetLocalizationReference(LocalizationGlobals.GetLocalizedKey(def.Rarity));
        _arrowsRoot.Object.ActiveSelf = false;
    }

    /// <summary>
    /// Tries three sources in order: the boost's own icon, the passive icon with its shadow, and,
    /// for a CharacterIcon boost, the ability card of the first target. If none is there, the icon
    /// is off.
    /// </summary>
    private void ShowIcon(BoostDef def)
    {
        bool hasOwn = !string.IsNullOrEmpty(def.BoostIconAddress), hasPassive = !hasOwn && !string.IsNullOrEmpty(def.IconAddress);
        var portrait = hasOwn || hasPassive || def.UiBackground != BoostDef.BoostUiBackground.CharacterIcon || _targets is not [var hero, ..] ? null
            : NewCharacterAssets.Instance?.GetCharacterAsset(hero.GetCharacterType(), false)?.SpecialAbilityCard;
        _boostIcon.Object.ActiveSelf = hasOwn || hasPassive || portrait is not null;
        _boostIconShadow.Object.ActiveSelf = hasPassive;
        if (hasOwn) _boostIcon.LoadSpriteFromAddress(def.BoostIconAddress!, true);
        if (portrait is not null) _boostIcon.SetStaticSprite(portrait);
        if (!hasPassive) return;
        var address = Globals.GetCharacterPassiveSpriteAddress(def.IconAddress!);
        _boostIcon.LoadSpriteFromAddress(address, true);
        _boostIconShadow.LoadSpriteFromAddress(address, true);
    }

    /// <summary>
    /// For CharacterIcon the first target whose hero def names a background decides; targets
    /// without one are passed over.
    /// </summary>
    private string BackgroundOf(BoostDef def) => def.UiBackground switch
    {
        BoostDef.BoostUiBackground.Rarity => Globals.GetBoostBackgroundSpriteAddress(def.Rarity),
        BoostDef.BoostUiBackground.CharacterIcon =>
            _targets.Select(hero => Game.Battle.World.GetHeroDef(hero.GetCharacterType())?.BoostBackgroundAddress ?? "")
                .FirstOrDefault(address => address.Length > 0) ?? "",
        BoostDef.BoostUiBackground.CustomBackground => def.CustomBackgroundAddress ?? "",
        _ => "",
    };
}
