/*
 * Pairs a spell's authored definition and circle colour with what is added later: source file and
 * effect paths at import, card pictures after Init.
 */
using Game.Floor;

namespace Game.Battle;

/// One spell that players cast: its definition, and how its card looks.
public sealed class NewSpellAsset
{
    public SpellDef Def = new();
    public Color spellCircleColor = Color.White;

    [NotAuthored] public string SourceFile = "";
    [NotAuthored] public Sprite? cardFront, NonRarityPortrait;
    [NotAuthored] public List<string> UsedVfxPaths = [];

    public LocalizedKey LocalizedName => LocalizationGlobals.MetaGame(TextKey);
    public LocalizedKey LocalizedDescription => LocalizationGlobals.MetaGame(TextKey + "_desc");

    /// <summary>
    /// Name and description hang on this key: Fireball gives "spl:fireball" and
    /// "spl:fireball_desc".
    /// </summary>
    internal string TextKey => "spl:" + EnumTools.GetOriginalEnumName(Def.Id).ToLowerInvariant();
}
