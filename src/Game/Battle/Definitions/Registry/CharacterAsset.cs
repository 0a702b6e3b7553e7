using Engine.Figures;
using Game.Floor;
using Proto;

namespace Game.Battle;

/// One kind of character: its definition, and the models and pictures that show it.
public sealed partial class CharacterAsset
{
    public CharacterTypeId typeId;
    public CharacterDef Def = new();
    public List<VisualVariation> visualVariations = [];         // none for scaffolds
    public List<AssetReference> scaffolds = [];                 // one of them is shown
    public string DefaultRemap = "";
    public bool IsHero;

    [NotAuthored] public string SourceFile = "";
    [NotAuthored] public List<AnimStateDuration>? animDurations;
    [NotAuthored] public Sprite? SpecialAbilityCard;
    [NotAuthored] public List<string> UsedVfxPaths = [];

    private readonly Dictionary<string, Sprite?> _cachedPortraitSprites = [];

    public LocalizedKey LocalizedName => LocalizationGlobals.MetaGame(TextKey);
    public LocalizedKey LocalizedDescription => LocalizationGlobals.MetaGame(TextKey + "_desc");
    public LocalizedKey LocalizedUltimatePowerName => LocalizationGlobals.MetaGame(TextKey + "_pwr");
    public LocalizedKey LocalizedUltimatePowerDescription => LocalizationGlobals.MetaGame(TextKey + "_pwr_desc");

    internal string TextKey => "hro:" + EnumTools.GetOriginalEnumName(typeId).ToLowerInvariant();

    public bool HasVisualVariation(string variant) => GetVisualVariation(variant, out _);

    public bool GetVisualVariation(string variant, out VisualVariation r)
    {
        int at = visualVariations.FindIndex(variation => variation.id == variant);
        r = at < 0 ? new VisualVariation() : visualVariations[at];
        return at >= 0;
    }

    public VisualVariation GetVisualVariationOrDefault(string variant)
    {
        if (GetVisualVariation(variant, out var found) || GetVisualVariation("", out found)) return found;
        EngineConsole.Error($"character {typeId} is lacking default variant");
        return found;
    }

    public Sprite? Portrait => NewCharacterAssets.Instance?.GetCharacterPortrait(typeId, "", true);

    /// Loaded when it is first asked for, and then kept.
    public Sprite? GetCharacterPortrait(string variant, bool raritySpecificShape)
    {
        if (_cachedPortraitSprites.TryGetValue(variant, out var known)) return known;
        Sprite? portrait = null;
        if (GetPortraitAddress(variant) is { } address) portrait = Engine.Assets.LoadNow<Sprite>(address).Result;
        else EngineConsole.Error($"character {typeId} has invalid portrait for variant \"{variant}\"");
        return _cachedPortraitSprites[variant] = portrait;
    }

    /// A look without a picture of its own sits for one.
    public string? GetPortraitAddress(string variant)
    {
        var look = GetVisualVariationOrDefault(variant);
        return look.cardSprite is { IsSet: true } card ? card.Address : look.mesh is { IsSet: true } mesh ? mesh.Address + "[card]" : null;
    }

    public string GetInspectorSpriteAddress(string variant)
    {
        if (GetVisualVariationOrDefault(variant).heroInspectorSprite is { IsSet: true } sprite) return sprite.Address;
        EngineConsole.Error($"character {typeId} has invalid inspector sprite for variant \"{variant}\"");
        return "";
    }

    public bool HasAnimation(AnimationId pose) =>
        GetMeshAnimDuration(pose.AnimatorStateHash, out _) || Def.AnimationTable?.ContainsKey(pose) == true;

    /// Seconds. A scaffold has every animation, and takes its time to vanish.
    public bool GetMeshAnimDuration(int stateNameHash, out float duration)
    {
        duration = 0;
        if (scaffolds.Count > 0)
        {
            if (stateNameHash == AnimationId.Death.AnimatorStateHash) duration = 30;
            return true;
        }
        animDurations ??= ReadAnimDurations();
        foreach (var state in animDurations)
        {
            if (state.stateNameHash != stateNameHash) continue;
            duration = state.duration;
            return true;
        }
        return false;
    }

    /// Of the figure in the paints of that look: with the remap "red", that of `hulda` is `hulda-red`.
    public string? GetFigureAddress(string variant)
    {
        var look = GetVisualVariationOrDefault(variant);
        string remap = string.IsNullOrEmpty(look.defaultRemap) ? DefaultRemap : look.defaultRemap;
        return look.mesh is { IsSet: true } mesh ? remap.Length == 0 ? mesh.Address : $"{mesh.Address}-{remap}" : null;
    }

    private List<AnimStateDuration> ReadAnimDurations()
    {
        if (!GetVisualVariation("", out var look) || look.mesh is not { IsSet: true } mesh) return [];
        // The figure itself would take much longer to make.
        return Engine.Assets.LoadNow<FigureMotions>(mesh.Address).Result is { } motions
            ? [.. motions.All.Select(motion => new AnimStateDuration(new AnimationId(motion.Key).AnimatorStateHash, motion.Value.Seconds))]
            : [];
    }
}

/// How long a state of a model's animation takes, in seconds.
public readonly record struct AnimStateDuration(int stateNameHash, float duration);

/// A look of a character. The one without an id is the default.
public struct VisualVariation()
{
    public string id = "";
    public AssetReference? mesh;
    public string defaultRemap = "";
    public AssetReference? cardSprite, heroInspectorSprite;
}
