/*
 * Checks the data of the world around the fights: heroes and spells that players can own, bots,
 * boosts and formations. CheckWorld leads through them. Protobuf data comes through Parse, which
 * gives null for what it can't read, and definitions through Read, which collects the reader's
 * faults. Both set _file, which later faults name, so whatever is found must be reported before
 * the next file is read.
 */
using Google.Protobuf;
using Proto.Config;

namespace Game.Battle;

public sealed partial class CastRule
{
    /// <summary>
    /// Skips fields that the messages don't know, instead of throwing. ReadLayout uses it for rooms
    /// too.
    /// </summary>
    private static readonly JsonParser Lenient = new(JsonParser.Settings.Default.WithIgnoreUnknownFields(true));

    private void CheckWorld()
    {
        CheckHeroesAndSpells();
        CheckBots();
        foreach (var file in Engine.Assets.Labelled(World.BoostsLabel))
            foreach (var boost in Read<BoostItemsDef>(file)?.Boosts ?? [])
            {
                // Such a boost is still checked below, with an empty text as its place.
                if (string.IsNullOrEmpty(boost.IdToMatchWithBoostAsset)) Fault("Boosts", "has one without IdToMatchWithBoostAsset: nobody finds it.");
                CheckBoost(boost, boost.IdToMatchWithBoostAsset ?? "");
            }

        // The formations may be absent. Their errors come as one text with a line for each, and
        // every line becomes a fault of its own.
        if (_index.Find(World.FormationsText) is { } formations && Read<FormationsRoot>(formations.Address) is { } root)
            foreach (var error in new Formations(root.Configurations ?? [], root.Patterns ?? []).Errors.Split('\n', StringSplitOptions.RemoveEmptyEntries))
                Fault(error, "");
    }

    private void CheckBoost(BoostDef boost, string at)
    {
        // The address is needed only for a custom background; with any other it may stay empty.
        if (boost.UiBackground == BoostDef.BoostUiBackground.CustomBackground && string.IsNullOrEmpty(boost.CustomBackgroundAddress))
            Fault($"{at}.CustomBackgroundAddress", "is missing.");
        CheckEffect(boost, at);
        CheckParts(boost, at);
        if (boost.GenerateForAllHeroes) CheckRecords(boost);
    }

    /// What players can own must be there to fight.
    private void CheckHeroesAndSpells()
    {
        // Parse leaves heroes.json in _file, and places begin with the hero's id. The skills are
        // checked only for a hero who is in the cast as one.
        foreach (var hero in Parse<Heroes>("world/heroes.json")?.Heroes_ ?? [])
        {
            if (_cast.AllCharacterAssets.FirstOrDefault(asset => asset.typeId == hero.Id) is not { } asset)
                Fault(hero.Id.ToString(), $"has no file in content/{NewCharacterAssets.CharactersFolder}.");
            else if (!asset.IsHero) Fault(hero.Id.ToString(), $"is no hero in {asset.SourceFile}.");
            else CheckSkills(hero, asset.Def, asset.SourceFile);
            // The id goes in small letters: Knight needs Cards/knight_special_attack, as .svg or
            // .png.
            string picture = $"Cards/{hero.Id.ToString().ToLowerInvariant()}_special_attack";
            if (_index.Find(picture, [".svg", ".png"]) is null) Fault(hero.Id.ToString(), $"has no picture of the power; expected content/{picture}.svg.");
            // "!= true" also covers a cast without any passives, where each one the hero has is
            // reported.
            foreach (var passive in hero.Passives)
                if (_cast.PassivesDefs.Passives?.Any(known => known.Id == passive) != true)
                    Fault($"{hero.Id}.Passives", $"{passive} is none of content/{NewCharacterAssets.PassivesFolder}.");
        }
        // Moves _file on to spells.json, so nothing about heroes may be reported after it.
        foreach (var spell in Parse<Spells>("world/spells.json")?.Spells_ ?? [])
            if (SpellOf(spell.TypeId) is not { } asset) Fault(spell.TypeId.ToString(), $"has no file in content/{NewCharacterAssets.SpellsFolder}.");
            else CheckSpellOfPlayers(spell.TypeId, asset.Def, asset.SourceFile);
    }

    private void CheckBots()
    {
        // Without readable data for bots there is nothing to search for templates.
        if (Parse<BotGameplay>("world/bot/bot_gameplay.json") is not { } bots) return;
        foreach (var template in new[] { BotPersonalities.FallbackTemplate, BotPersonalities.AutoplayTemplate })
            if (BotPersonalities.Find(template, bots) is null) Fault("personalityTemplates", $"lacks \"{template}\", which the game asks for.");
    }

    /// None where there is no such file. What doesn't fit in it is found along with the rest of the world's data.
    private T? Parse<T>(string address) where T : class, IMessage<T>, new()
    {
        // Set before the search, so it names the address even when null comes back.
        _file = "content/" + address;
        return Parse<T>(_index, address);
    }

    /// <summary>
    /// Leaves _file alone, for callers that are in the middle of another file. Null stands for a
    /// missing file and for one that doesn't parse; other exceptions pass through.
    /// </summary>
    internal static T? Parse<T>(ContentIndex index, string address) where T : class, IMessage<T>, new()
    {
        try { return index.Find(address) is { } file ? Lenient.Parse<T>(file.ReadText()) : null; }
        catch (Exception error) when (error is InvalidProtocolBufferException or InvalidJsonException) { return null; }
    }

    private T? Read<T>(string address) where T : class, new()
    {
        _file = "content/" + address;
        var reader = new DefinitionReader(_file);
        // The address must be in the index, since a missing file isn't handled here. Callers take
        // it from a label or from a file already found.
        var read = reader.Read<T>(_index.Find(address)!.ReadText());
        // Copied even when nothing could be read, so the reason isn't lost with the null.
        _faults.AddRange(reader.Faults);
        return read;
    }
}
