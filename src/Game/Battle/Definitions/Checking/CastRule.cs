/*
 * Gathers the faults of authored characters, spells and passives into one list. FindFaults imports
 * the cast, then runs the checks in turn; CheckBanks comes first and fills the two lists of sounds
 * from the loaded banks. Checks report through Fault, which puts _file in front, so _file has to
 * name the right source before a check begins.
 */
using Game.Floor;
using Proto;

namespace Game.Battle;

/// Checks the cast: whatever a definition names must be there, and nothing may keep a character or a spell from doing its work.
public sealed partial class CastRule : ContentRule
{
    private const string TextTable = LocalizationEntries.LOC_METAGAME_TEXTS;

    private readonly List<string> _faults = [];
    private NewCharacterAssets _cast = new();
    private ContentIndex _index = ContentIndex.Default;
    private string[] _sounds = [];          // what definitions may name, and the name that stands for none
    private string[] _unready = [];         // what banks have, and no record
    private string _file = "";
    private CharacterAsset? _character;     // that is being checked

    public override IEnumerable<string> FindFaults(Host host)
    {
        _index = host.Part<AssetStore>().Index;
        _cast = NewCharacterAssets.Import(_index);
        _faults.AddRange(_cast.ImportErrors);
        CheckBanks();
        CheckNumbers();
        CheckBosses();
        foreach (var asset in _cast.AllCharacterAssets) Check(asset);
        foreach (var asset in _cast.AllSpellAssets) Check(asset);
        // Passives are reported under their folder, set once here, since their Check leaves _file
        // as it is. The id passed along tells them apart.
        _file = "content/" + NewCharacterAssets.PassivesFolder;
        foreach (var passive in _cast.PassivesDefs.Passives ?? []) Check(passive, passive.Id.ToString());
        CheckWorld();
        CheckScripts();
        CheckRooms();
        return _faults;
    }

    private void CheckBanks()
    {
        var deaths = _cast.AllCharacterAssets.Select(asset => asset.Def.DeathSound.Path).OfType<string>().ToList();
        var sounds = new List<string>();
        foreach (string file in _index.Files.Where(file => file.EndsWith(".bank")))
        {
            // The bank is released at the end of each round, so the names are copied into a list
            // first. A bank that gives no result counts as one without events.
            using var loaded = Engine.Assets.LoadNow<SoundBank>(file);
            var events = (loaded.Result?.Events ?? []).SelectMany(made => made.Names).ToList();
            if (GlobalAudioHandler.FaultOf(Path.GetFileNameWithoutExtension(file), events, deaths) is { } why) _faults.Add($"content/{file}: {why}");
            sounds.AddRange(events);
        }
        (_sounds, _unready) = (["Unused", .. sounds.Where(IsReady)], [.. sounds.Where(sound => !IsReady(sound))]);
    }

    /// Spells post their events at once, others by the record that has their pauses and chances.
    private bool IsReady(string sound) => sound.StartsWith("play_spell_", StringComparison.Ordinal) || _index.Find($"AudioEvents/{sound}.event") is not null;

    private void CheckNumbers()
    {
        // One fault for each shared number, however many spells share it: with three, it names the
        // last and the first.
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
        // The index must be below the count. Without Projectiles the count is 0, so even index 0
        // is a fault.
        if (asset.Def.ChainMagic is { } chain && chain.SpellProjectileIndex >= (asset.Def.Projectiles?.Length ?? 0))
            Fault("Def.ChainMagic.SpellProjectileIndex", $"{chain.SpellProjectileIndex} is none of the {asset.Def.Projectiles?.Length ?? 0} Projectiles.");
        CheckParts(asset.Def, "Def");
    }

    private void Check(PassiveDef passive, string at)
    {
        // An override replaces the key of the title alone; the description still goes by TextKey.
        CheckText(at, string.IsNullOrEmpty(passive.TitleOverride) ? passive.TextKey : passive.TitleOverride, passive.TextKey + "_desc");
        if (passive.Trigger == PassiveDef.TriggerType.Never) Fault($"{at}.Trigger", "is missing: the passive never works.");
        CheckParts(passive, at);
    }

    private NewSpellAsset? SpellOf(SpellTypeId id) => _cast.AllSpellAssets.FirstOrDefault(asset => asset.Def.Id == id);

    /// <summary>
    /// The address is tried as it stands, then with the extensions; it is a fault when both find
    /// nothing.
    /// </summary>
    private void CheckAddress(string at, string address, params string[] extensions)
    {
        if (_index.Find(address) is null && _index.Find(address, extensions) is null) Fault(at + ":", _index.Explain(address));
    }

    /// <summary>
    /// Empty keys are passed over without a fault. "Menu/title" is looked up as "title" in the
    /// table "Menu"; a key without a slash, or with one at its very start, is looked up whole in
    /// TextTable.
    /// </summary>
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
