using Proto;

namespace Game.Battle.Definitions;

/// Checks the cast: whatever a definition names must be there, and nothing may keep a character or a spell from doing its work.
public sealed partial class CastRule : ContentRule
{
    private const string TextTable = "MetaGameTexts";

    private readonly List<string> _faults = [];
    private NewCharacterAssets _cast = new();
    private ContentIndex _index = ContentIndex.Default;
    private string _file = "";

    public override IEnumerable<string> FindFaults(Host host)
    {
        _index = host.Part<AssetStore>().Index;
        _cast = NewCharacterAssets.Import(_index);
        _faults.AddRange(_cast.ImportErrors);
        CheckNumbers();
        foreach (var asset in _cast.AllCharacterAssets) Check(asset);
        foreach (var asset in _cast.AllSpellAssets) Check(asset);
        _file = "content/" + NewCharacterAssets.PassivesFolder;
        foreach (var passive in _cast.PassivesDefs.Passives ?? []) Check(passive, passive.Id.ToString());
        CheckWorld();
        return _faults;
    }

    private void CheckNumbers()
    {
        foreach (var twice in _cast.AllSpellAssets.GroupBy(spell => spell.Def.Id).Where(spells => spells.Count() > 1))
            _faults.Add($"{twice.Last().SourceFile}: Def.Id {twice.Key} is that of {twice.First().SourceFile} too.");
        foreach (var twice in _cast.AllCharacterAssets.GroupBy(asset => asset.Def.CharTypeId).Where(assets => assets.Count() > 1))
            _faults.Add($"{twice.Last().SourceFile}: Def.CharTypeId \"{twice.Key}\" is that of {twice.First().SourceFile} too.");
    }

    private void Check(NewSpellAsset asset)
    {
        _file = asset.SourceFile;
        if (asset.Def.Id == 0) Fault("Def.Id", "is missing; it should be one of the SpellTypeIds.");
        else CheckText("Def.Id", asset.TextKey, asset.TextKey + "_desc");
        if (!asset.Def.GetAllSpecializations().Any()) Fault("Def", "has no kind, such as Instant or Periodic.");
        CheckParts(asset.Def, "Def");
    }

    private void Check(PassiveDef passive, string at)
    {
        CheckText(at, string.IsNullOrEmpty(passive.TitleOverride) ? passive.TextKey : passive.TitleOverride, passive.TextKey + "_desc");
        CheckText($"{at}.LevelDescriptions", passive.LevelDescriptions ?? []);
        if (passive.Trigger == PassiveDef.TriggerType.Never) Fault($"{at}.Trigger", "is missing: the passive never works.");
        CheckParts(passive, at);
    }

    /// The rules for everything that may stand anywhere in a definition.
    private void CheckParts(object definition, string entry)
    {
        foreach (var (at, part) in DefinitionWalk.Through(definition, entry))
            switch (part)
            {
                case VfxRefDef { IsSet: true } effect: CheckAddress(at, effect.Path!, ".template"); break;
                case AssetReference { IsSet: true } reference: CheckAddress(at, reference.Address); break;
                case ProjectileDef projectile:
                    CheckAddress($"{at}.SpriteName", $"ProjectileAtlas/{projectile.SpriteName}");
                    if (projectile.Speed <= 0) Fault($"{at}.Speed", $"{projectile.Speed} lets it hang in the air.");
                    break;
                case PowerDef power: CheckSpell(at, power); break;
                case AbilityDef ability: CheckAbility(at, ability); break;
                case CharacterTypeId kind and not 0 when _cast.AllCharacterAssets.All(asset => asset.typeId != kind):
                    Fault(at, $"{kind} has no file in content/{NewCharacterAssets.CharactersFolder}.");
                    break;
                case SpellTypeId spell and not 0 when SpellOf(spell) is null:
                    Fault(at, $"{spell} has no file in content/{NewCharacterAssets.SpellsFolder}.");
                    break;
                case PathPointDef { Coordinate: not [_, _] }: Fault($"{at}.Coordinate", "should be two numbers, to the right and ahead."); break;
                case PathPointDef { CanScale: not [_, _] }: Fault($"{at}.CanScale", "should be two of true and false, for each number of the coordinate."); break;
                case PathDef { PathPoints: null or [] }: Fault($"{at}.PathPoints", "is missing: the path leads nowhere."); break;
                case PathMagicDef { Paths: null }: Fault($"{at}.Paths", "is missing: nothing flies."); break;
                case MovingMagicDef wave when wave.CatchArea?.Convert().AreaShape is not (CatchArea.Shape.Line or CatchArea.Shape.Cone):
                    Fault($"{at}.CatchArea", "should be a line or a cone.");
                    break;
                case SlingshotDef { Trajectory: null }: Fault($"{at}.Trajectory", "is missing: the hero can't fly."); break;
                case SlingshotDef.TrajectoryDef { StartSpeed: <= 0, EndSpeed: <= 0 }: Fault($"{at}.StartSpeed", "is not above 0: the flight never ends."); break;
            }
    }

    private void CheckSpell(string at, PowerDef power)
    {
        if (power.KnockBackDistance != 0 && power.KnockBackSpeed <= 0) Fault($"{at}.KnockBackSpeed", $"{power.KnockBackSpeed} moves nobody.");
        if (SpellOf(power.SpellId) is not { } spell) return;
        foreach (var id in power.SpellModIds ?? [])
            if (spell.Def.GetSpellMod(id) is null)
                Fault($"{at}.SpellModIds", $"\"{id}\" is no mod of {spell.SourceFile}{Spelling.DidYouMean(Spelling.Nearest(id, (spell.Def.Mods ?? []).Select(mod => mod.Id ?? "")))}");
    }

    private NewSpellAsset? SpellOf(SpellTypeId id) => _cast.AllSpellAssets.FirstOrDefault(asset => asset.Def.Id == id);

    private void CheckAddress(string at, string address, params string[] extensions)
    {
        if (_index.Find(address) is null && _index.Find(address, extensions) is null) Fault(at + ":", _index.Explain(address));
    }

    private void CheckText(string at, params string?[] keys)
    {
        foreach (var key in keys)
        {
            if (string.IsNullOrEmpty(key)) continue;
            // "table/entry" names another table.
            var (table, entry) = key.IndexOf('/') is > 0 and var slash ? (key[..slash], key[(slash + 1)..]) : (TextTable, key);
            if (!Engine.Texts.Has(table, entry)) Fault(at, $"\"{entry}\" is no text of the table {table}.");
        }
    }

    private void Fault(string at, string why) => _faults.Add($"{_file}: {at} {why}".TrimEnd());
}
