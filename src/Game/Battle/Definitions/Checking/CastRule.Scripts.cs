/*
 * Holds the script of each room against the layout of the same name and reports what would never
 * happen or leave the fight hanging. CheckScripts finds the pairs, and Check first ties the
 * script's entities to the characters in the room. Paths, staged fights, triggers and waiting
 * enemies are judged after that, and those that need tags or names take them from the tied
 * entities. Most names end in CheckKnown, which compares them exactly and suggests the nearest.
 * _fights is kept from room to room, so the name of a fight must be unique among all scripts.
 */
using System.Text.Json;
using Game.Floor;
using Proto;
using static Game.Battle.ConditionType;
using static Game.Battle.EffectType;

namespace Game.Battle;

/// The scripts of rooms: whoever waits must be called, and whatever is named must be there.
public sealed partial class CastRule
{
    private const string RoomsFolder = "world/export/rooms/";

    private readonly Dictionary<string, string> _fights = [];      // and the files that have them

    private void CheckScripts()
    {
        // The order also decides which script is blamed when two share a fight's name: the later
        // one.
        foreach (string address in _index.Files.Where(RoomScript.IsScript).Order(StringComparer.Ordinal))
        {
            // The name alone ties the two: a script called cave belongs to
            // world/export/rooms/cave.json.
            string name = Path.GetFileNameWithoutExtension(address);
            var room = ReadLayout($"{RoomsFolder}{name}.json");
            _file = "content/" + address;
            // No early exit here: a script without a room is still read, so that its own faults
            // show. Only the comparison is left out.
            if (room is null)
                Fault($"\"{name}\"", $"is no room of content/{RoomsFolder}{Near(name, _index.Files.Where(file => file.StartsWith(RoomsFolder)).Select(Path.GetFileNameWithoutExtension))}");
            var script = RoomScript.Read(_index, address, out var faults);
            _faults.AddRange(faults);
            if (room is not null && script is not null) Check(script, room);
        }
    }

    /// Who stands in a room. Its texts have names, which only the backend reads.
    private EnemyLayout? ReadLayout(string address)
    {
        // Null means there is no such file. A room without an enemy_layout gives an empty layout
        // instead, so callers can tell a missing room from one where nobody stands.
        if (_index.Find(address) is not { } file) return null;
        using var room = JsonDocument.Parse(file.ReadText());
        var layout = new EnemyLayout();
        if (!room.RootElement.TryGetProperty("enemy_layout", out var there)) return layout;
        // Entries are cut out and parsed one by one, so the protobuf parser never sees the rest of
        // the room, with its named texts.
        if (there.TryGetProperty("entries", out var entries))
            layout.Entries.Add(entries.EnumerateArray().Select(static entry => Lenient.Parse<EnemyLayout.Types.Entry>(entry.GetRawText())));
        if (there.TryGetProperty("scaffolds", out var scaffolds))
            layout.Scaffolds.Add(scaffolds.EnumerateArray().Select(static entry => Lenient.Parse<EnemyLayout.Types.Scaffold>(entry.GetRawText())));
        return layout;
    }

    /// <summary>
    /// Callers hand in names that may be null; these are dropped before the search for the nearest.
    /// </summary>
    private static string Near(string word, IEnumerable<string?> known) => Spelling.DidYouMean(Spelling.Nearest(word, known.OfType<string>()));

    private void Check(RoomScript script, EnemyLayout room)
    {
        // Filled by the two calls below, so they must come first. An entity whose index isn't in
        // the room stays out, and its tags and name then count as unknown in the checks of
        // triggers and fights.
        var kinds = new Dictionary<Entity, CharacterTypeId>();
        // ToDictionary throws on a repeated key, so UniqueIndex must be unique within the entries
        // and within the scaffolds. Both may use the same number, as they are looked up apart.
        CheckEntities("Enemies", script.Enemies, room.Entries.ToDictionary(static entry => entry.UniqueIndex, static entry => entry.CharacterType), kinds);
        CheckEntities("Scaffolds", script.Scaffolds,
            room.Scaffolds.ToDictionary(static scaffold => scaffold.UniqueIndex, static scaffold => scaffold.CharacterType), kinds);
        foreach (var (i, path) in script.Paths.Index())
            if (path.Points.Length < 2) Fault($"Paths[{i}].Points", "should be two cells at least.");

        foreach (var (i, fight) in script.StagedFights.Index()) CheckFight($"StagedFights[{i}]", fight, kinds);
        foreach (var (i, trigger) in script.Triggers.Index()) CheckTrigger($"Triggers[{i}]", trigger, script, kinds.Keys);
        foreach (var (i, entity) in script.Enemies.Index())
        {
            // Empty means the enemy comes by no path, which is fine. Otherwise the name must match
            // one of the Paths to the letter.
            if (entity.arrivalPath.Length > 0 && !Array.Exists(script.Paths, path => path.Name == entity.arrivalPath))
                Fault($"Enemies[{i}].arrivalPath",
                    $"\"{entity.arrivalPath}\" is none of the Paths{Near(entity.arrivalPath, script.Paths.Select(static path => path.Name))}");
            // Active enemies without a path are there from the start. All others need a call, even
            // an active one with an arrivalPath. IsCalled accepts an effect of a trigger that
            // hangs on no area or difficulty, or a part as an actor in a staged fight.
            if (!(entity.active && entity.arrivalPath.Length == 0) && !IsCalled(entity, script))
                Fault($"Enemies[{i}]", "may wait for ever, and the room would never end: no trigger without an area has an effect Activate or KillAllWithTag for one of its tags.");
        }
    }

    /// Heroes may never come to an area.
    private static bool IsCalled(Entity entity, RoomScript script) =>
        script.Triggers.Where(static trigger =>
            trigger.conditions?.Any(static condition => condition.ConditionType is AnyHeroInside or AllHeroesInside or LevelHasDifficulty) != true)
            .SelectMany(static trigger => trigger.effects ?? [])
            .Any(effect => effect.EffectType is Activate or KillAllWithTag && StringTools.ContainsTag(effect.TargetTag, entity.tags))
        || script.StagedFights.SelectMany(static fight => fight.Stages ?? []).SelectMany(static stage => stage.Characters ?? [])
            .Any(actor => actor.TiledName?.ToLowerInvariant() == entity.name);

    /// <summary>
    /// Ties each entity to the character with the same uniqueIndex and notes its kind in the
    /// dictionary handed in, which Check goes on to use.
    /// </summary>
    private void CheckEntities(string list, RoomEntity[] entities, Dictionary<int, CharacterTypeId> room, Dictionary<Entity, CharacterTypeId> kinds)
    {
        foreach (var (i, entity) in entities.Index())
        {
            string at = $"{list}[{i}]";
            if (!room.TryGetValue(entity.uniqueIndex, out var kind))
                Fault($"{at}.uniqueIndex", $"{entity.uniqueIndex} is that of none in the room; there are {string.Join(", ", room.Select(static known => $"{known.Key} ({known.Value})"))}.");
            else kinds[entity] = kind;
            // An entity is walked like any definition, so whatever it refers to meets the general
            // rules.
            CheckParts(entity, at);
            // Only a spawner that names a character is looked at; the name is turned into an id
            // first, as the cast knows ids only.
            if (entity.characterSpawnerDef is { spawnedCharacterType: { Length: > 0 } called }
                && !IsInCast(NewCharacterAssets.CharacterTypeIdConverter(called)))
                Fault($"{at}.characterSpawnerDef.spawnedCharacterType",
                    $"\"{called}\" has no file in content/{NewCharacterAssets.CharactersFolder}{Near(called, _cast.AllCharacterAssets.Select(static asset => asset.typeId.ToString()))}");
        }
    }

    private void CheckTrigger(string at, Game.Battle.Trigger trigger, RoomScript script, IEnumerable<Entity> entities)
    {
        // An empty list of conditions passes, but a missing one doesn't; effects need at least one
        // entry. The checks below still run on whatever there is.
        if (trigger.conditions is null || trigger.effects is not { Length: > 0 }) Fault(at, "never does anything: it needs conditions and effects.");
        // One text holds several tags: "wave1,wave2" gives two. Spaces aren't trimmed.
        var tags = entities.SelectMany(static entity => entity.tags.Split(','));
        // Taken from all triggers of the script, since one may raise the flag or send the signal
        // that another waits for.
        var effects = script.Triggers.SelectMany(static other => other.effects ?? []).ToArray();
        // Flags come from effects, from stages and fights, and from the start of the level. Those
        // of stages and fights are put in small letters, so a StageFlag "Door" is known as "door".
        // A flag that is only ever lowered counts as well.
        var flags = effects.Where(static effect => effect.EffectType is RaiseFlag or LowerFlag).Select(static effect => effect.Variable)
            .Concat(script.StagedFights.SelectMany(static fight => (fight.Stages ?? []).Select(static stage => stage.StageFlag).Append(fight.FightFlag))
                .Select(static flag => flag?.ToLowerInvariant() ?? ""))
            .Append(GameModeBase.LevelStartedFlag);

        foreach (var (i, condition) in (trigger.conditions ?? []).Index())
        {
            string here = $"{at}.conditions[{i}]";
            if (condition.ConditionType is AllDeadWithTag or AnyWithTagTakesDamage)
                CheckKnown($"{here}.TargetTag", condition.TargetTag, tags, "tag of the room's Enemies and Scaffolds");
            // The condition and the effect that sets it off find each other by the same TargetTag,
            // in whichever triggers they stand.
            if (condition.ConditionType == RemotelyTriggered)
                CheckKnown($"{here}.TargetTag", condition.TargetTag,
                    effects.Where(static effect => effect.EffectType == EffectType.TriggerCondition).Select(static effect => effect.TargetTag),
                    "tag of an effect TriggerCondition");
            if (condition.ConditionType is FlagRaised or FlagLowered) CheckKnown($"{here}.Variable", condition.Variable, flags, "flag that anything raises");
            // "or" joins the two types before "&&" applies, so either of them needs a rectangle
            // with a size.
            if (condition.ConditionType is AnyHeroInside or AllHeroesInside && trigger.rectanglePosition.Size == Vector2.Zero)
                Fault($"{at}.rectanglePosition", "is missing: nobody is ever inside.");
        }
        foreach (var (i, effect) in (trigger.effects ?? []).Index())
        {
            string here = $"{at}.effects[{i}]";
            if (effect.EffectType is SetMode or Activate or KillAllWithTag or SetPriorityType or SetIsInvulnerable or TriggerVfxOnCharacters)
                CheckKnown($"{here}.TargetTag", effect.TargetTag, tags, "tag of the room's Enemies and Scaffolds");
            // Variable holds the name of a fight here, and only fights of the same script are
            // known.
            if (effect.EffectType is StartStagedFight or NextStageInStagedFight)
                CheckKnown($"{here}.Variable", effect.Variable, script.StagedFights.Select(static fight => fight.Name), "name of the StagedFights");
            if (effect.EffectType == TriggerVfxOnCharacters && Game.Client.EffectRule.FaultOf(effect.Parameter) is { } unseen)
                Fault($"{here}.Parameter:", unseen);
            // What Parameter means depends on the type of effect: the path of an effect above, the
            // name of an enum's member here and in the next line.
            if (effect.EffectType == SetMode) CheckName<AiMode>($"{here}.Parameter", effect.Parameter);
            if (effect.EffectType == SetPriorityType) CheckName<CharacterDef.PriorityType>($"{here}.Parameter", effect.Parameter);
            // OfType drops the boxes that aren't there. Text and ButtonText are keys under the
            // same heading of the localization.
            foreach (var box in new[] { effect.MsgBox, effect.MsgBox2 }.OfType<MsgBox>())
                CheckText($"{here}.MsgBox", $"{LocalizationEntries.LOC_TUTORIAL_TEXTS}/{box.Text}", $"{LocalizationEntries.LOC_TUTORIAL_TEXTS}/{box.ButtonText}");
            if (effect.EffectType == EffectType.TutorialDisableUi && effect.DisableUi.Any(static element => element.HasFlag(TutorialState.UiFlag.Spells)))
                Fault($"{here}.DisableUi", "doesn't stop spells in a run: SetUiElementActive hides them.");
            if (effect.EffectType == EffectType.TutorialForcedHeroAbility && effect.MsgBox2 is not null)
                Fault($"{here}.MsgBox2", "is never shown in a run, where heroes use their abilities by themselves.");
            // That a pointer is on isn't enough: it must also be written in the script. IsWritten
            // asks the members noted while reading, so without a listener in WrittenMembers
            // neither pointer is reported.
            if (effect.EffectType == EffectType.TutorialForcedHeroAbility)
                foreach (var (pointer, isOn) in new[] { ("ShowSpot", effect.ShowSpot), ("ShowAction", effect.ShowAction) })
                    if (isOn && IsWritten($"{here}.{pointer}")) Fault($"{here}.{pointer}", "shows nothing in a run, which has no portraits to point at.");
            if (effect.EffectType == EffectType.TutorialForcedSpell) Fault(here, "TutorialForcedSpell does nothing in a run, which has no places for spells.");
        }
    }

    /// Stands in the file, and is no default.
    private bool IsWritten(string at) =>
        WrittenMembers.Listener?.All.Any(entry => entry.Place.Equals($"{_file}: {at}", StringComparison.OrdinalIgnoreCase)) == true;

    private void CheckFight(string at, StagedFightDef fight, Dictionary<Entity, CharacterTypeId> kinds)
    {
        // TryAdd keeps the first file, so the message can name it. The same name twice in one
        // script is reported too.
        if (!_fights.TryAdd(fight.Name, _file)) Fault($"{at}.Name", $"\"{fight.Name}\" is that of a fight in {_fights[fight.Name]} too.");
        // Gathered before the loop, so a stage may lead to one that stands before or after it.
        var tags = (fight.Stages ?? []).Select(static stage => stage.Tag).ToArray();
        if (fight.FirstStageTag is { Length: > 0 } first) CheckKnown($"{at}.FirstStageTag", first, tags, "Tag of the Stages");
        foreach (var (i, stage) in (fight.Stages ?? []).Index())
        {
            string here = $"{at}.Stages[{i}]";
            if (string.IsNullOrEmpty(stage.Tag)) Fault($"{here}.Tag", "is missing: nothing leads here.");
            // An empty NextStageTag is allowed and names no stage.
            if (stage.NextStageTag is { Length: > 0 } next) CheckKnown($"{here}.NextStageTag", next, tags, "Tag of the Stages");
            foreach (var (j, actor) in (stage.Characters ?? []).Index()) CheckActor($"{here}.Characters[{j}]", actor, kinds);
        }
    }

    private void CheckActor(string at, ControlledCharacterDef actor, Dictionary<Entity, CharacterTypeId> kinds)
    {
        string name = actor.TiledName?.ToLowerInvariant() ?? "";
        // When nothing matches, FirstOrDefault gives a pair with a null key, so a null entity
        // means nobody has that name.
        var (entity, kind) = kinds.FirstOrDefault(known => known.Key.name == name);
        // An empty name is caught here even if some entity has none either. CheckKnown drops empty
        // names from its list, so it reports this one for certain.
        if (entity is null || name.Length == 0)
        {
            CheckKnown($"{at}.TiledName", name, kinds.Keys.Select(static known => known.name),
                "name of the room's Enemies, which are written in small letters");
            return;
        }
        // Null for a kind that isn't in the cast; then only the three built-in actions are known.
        var def = _cast.AllCharacterAssets.FirstOrDefault(asset => asset.typeId == kind)?.Def;
        string[] actions = [StagedFightActor.PAUSE, StagedFightActor.RegularAttack, StagedFightActor.SpecialAbility,
            .. (def?.Actions ?? []).Select(static action => action.Id!.ToLowerInvariant())];
        // "Claw Swipe: 2" becomes "clawswipe:2", of which "clawswipe" must be an action of the
        // character. A line that begins with "--" is an option and must be --fixed or --shuffle.
        // Blank lines are skipped.
        foreach (var (i, line) in (actor.Actions ?? []).Index())
            if (line.Replace(" ", "").ToLowerInvariant() is { Length: > 0 } action)
                CheckKnown($"{at}.Actions[{i}]", action.Split(':')[0], action.StartsWith("--") ? ["--fixed", "--shuffle"] : actions, $"action of {kind}");
    }

    /// Whatever its case. Without one, there is a usual one.
    private void CheckName<T>(string at, string word) where T : struct, Enum
    {
        // Once the search without regard to case has failed, the exact one in CheckKnown must fail
        // too; it is called for its message and suggestion.
        if (word.Length > 0 && !Enum.GetNames<T>().Contains(word, StringComparer.OrdinalIgnoreCase)) CheckKnown(at, word, Enum.GetNames<T>(), typeof(T).Name);
    }

    /// <summary>
    /// Case matters, so callers put words in small letters where needed. An empty word is always
    /// reported, because empty names are dropped from the known ones.
    /// </summary>
    private void CheckKnown(string at, string word, IEnumerable<string?> known, string what)
    {
        // Made into an array because the names often come as a query, which would otherwise run
        // once for the search and again for the suggestion.
        var words = known.Where(static other => !string.IsNullOrEmpty(other)).ToArray();
        if (!words.Contains(word)) Fault(at, $"\"{word}\" is no {what}{Near(word, words)}");
    }
}
