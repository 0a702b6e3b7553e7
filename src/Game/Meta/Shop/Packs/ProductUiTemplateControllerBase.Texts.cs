/*
 * Turns hero and spell ids into localized names, kept in _smartTextArgs under the tags that shop
 * texts ask for. BuildSmartTags chooses the ids, SetNames joins and stores the names, and
 * SetTitleKey and FillAutoText read them back. The tags must therefore be built before a text is
 * set. The two string builders are static and shared between views, so their content is only good
 * within one SetNames call.
 */
using System.Text;
using Game.Battle;
using Game.Floor;
using Proto;

namespace Game.Meta;

/// Names of heroes and spells, for texts that ask for them.
public abstract partial class ProductUiTemplateControllerBase
{
    private const string
        HERO_NAME_LIST = "HERO_NAME_LIST", HERO_NAME_LIST_UPPER = "HERO_NAME_LIST_UPPER", HERO_NAME = "HERO_NAME", HERO_NAME_UPPER = "HERO_NAME_UPPER",
        SPELL_NAME_LIST = "SPELL_NAME_LIST", SPELL_NAME_LIST_UPPER = "SPELL_NAME_LIST_UPPER", SPELL_NAME = "SPELL_NAME", SPELL_NAME_UPPER = "SPELL_NAME_UPPER";

    /// For texts that may ask for names, but belong to no product: nothing for each.
    private static readonly Dictionary<string, object> _smartTextArgsFakeForHackFix = new[]
    {
        HERO_NAME_LIST, HERO_NAME_LIST_UPPER, HERO_NAME, HERO_NAME_UPPER, SPELL_NAME_LIST, SPELL_NAME_LIST_UPPER, SPELL_NAME, SPELL_NAME_UPPER,
    }.ToDictionary(tag => tag, _ => (object)"");

    private protected static object SmartTextArgsFake => _smartTextArgsFakeForHackFix;

    private static readonly StringBuilder CommonSmartTagSb = new(512), CommonSmartTagSbUpper = new(512);

    private void BuildSmartTags(PossibleChestContents? selection)
    {
        // With neither source the tags keep their present values.
        if (selection is null && InlineContents is null) return;
        // A given selection wins over the inline contents. Spells are named from a selection only.
        var heroes = selection is not null ? [.. selection.Heroes] : RewardTools.BuildIncludedHeroIds(InlineContents);
        SetNames(heroes.OrderByDescending(id => id).Select(id => NewCharacterAssets.Instance?.GetCharacterAsset(id, true)?.LocalizedName), HERO_NAME_LIST,
            HERO_NAME_LIST_UPPER, HERO_NAME, HERO_NAME_UPPER);
        if (selection is not null)
            SetNames(selection.Spells.OrderByDescending(id => id).Select(id => NewCharacterAssets.Instance?.GetSpellAsset(id)?.LocalizedName), SPELL_NAME_LIST,
                SPELL_NAME_LIST_UPPER, SPELL_NAME, SPELL_NAME_UPPER);
    }

    private void SetNames(IEnumerable<LocalizedKey?> names, string list, string listUpper, string single, string singleUpper)
    {
        // The builders still hold the names of the last call, perhaps from another view, and would
        // put them in front of these.
        CommonSmartTagSb.Clear();
        CommonSmartTagSbUpper.Clear();
        var (first, firstUpper) = ("", "");
        var all = names.ToList();
        for (int i = 0; i < all.Count; i++)
        {
            if (all[i] is not { } name) continue;
            var (text, upper) = (name.GetLocalizedString(), name.GetLocalizedStringUpper());
            string between = i < all.Count - 1 ? ", " : "";
            CommonSmartTagSb.Append(text).Append(between);
            CommonSmartTagSbUpper.Append(upper).Append(between);
            // The single-name tags take the first name that yields text. Ids arrive in descending
            // order, so that is the highest id with a name.
            if (first.Length == 0) (first, firstUpper) = (text, upper);
        }
        if (all.Count == 0) return;
        (_smartTextArgs[list], _smartTextArgs[listUpper]) = (CommonSmartTagSb.ToString(), CommonSmartTagSbUpper.ToString());
        (_smartTextArgs[single], _smartTextArgs[singleUpper]) = (first, firstUpper);
    }

    /// <summary>
    /// Replaces the single hero name that SetNames chose and leaves the list tags alone. Id 0, or a
    /// hero whose name is not found, changes nothing.
    /// </summary>
    protected void AddSmartTag(CharacterTypeId heroId)
    {
        if (heroId == 0 || NewCharacterAssets.Instance?.GetCharacterAsset(heroId, true)?.LocalizedName is not { } name) return;
        (_smartTextArgs[HERO_NAME], _smartTextArgs[HERO_NAME_UPPER]) = (name.GetLocalizedString(), name.GetLocalizedStringUpper());
    }

    private void FillAutoText(ProductPackAutoTextFront auto)
    {
        if (auto.TextField is not { } label) return;
        // Only the hero list is written by code; a label with another method is hidden.
        if (auto.Method != ProductPackAutoText.Types.Method.HeroNameList)
        {
            label.Object.ActiveSelf = false;
            return;
        }
        // Without inline contents the label is neither filled nor shown or hidden.
        if (InlineContents is null) return;
        label.SetNonLocalizedText(_smartTextArgs.GetValueOrDefault(HERO_NAME_LIST) as string ?? "");
        label.Object.ActiveSelf = true;
    }

    /// Text of the shop's own table, with the names that it may ask for.
    protected void SetTitleKey(LocalizedTextLabel? label, string key) =>
        label?.SetLocalizationReference(LocalizationEntries.LOC_METAGAME_TEXTS, key, _smartTextArgs);
}
