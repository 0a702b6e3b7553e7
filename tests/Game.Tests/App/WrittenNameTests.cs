/*
 * Checks that a misspelt text key, asset or chest id in a world file is told with file, field and
 * the nearest name that exists. Each row misspells one word of the Known files, and FaultsOf runs
 * ContentCheck.FindFaults over the result.
 */
using Engine;

namespace Game.Tests.App;

/// Whatever an author writes by its name must be there, else players would read a key or see a gap.
public sealed class WrittenNameTests
{
    /// <summary>
    /// The picture and the figure exist so that they can be found and suggested. MenuTexts holds a
    /// key that is real but belongs to another table.
    /// </summary>
    private static readonly Dictionary<string, string> Known = new()
    {
        ["texts/en/MetaGameTexts.texts"] = "chst:silver = Silver chest\nchst:royal = Royal chest\nchst:wooden = Wooden chest\nexpedition:hill = Up the hill\n",
        ["texts/en/MenuTexts.texts"] = "menu:chest = Chest\n",
        ["Expeditions/hill.png"] = "",
        ["figures/cast/odo.json"] = "{}",
        ["world/chests.json"] = """
            { "Chests": [{ "Id": "silver", "Title": "chst:silver" }, { "Id": "royal", "Title": "chst:royal" }, { "Id": "wooden", "Title": "chst:wooden" }] }
            """,
        ["world/expeditions.json"] = """{ "items": [{ "title": "expedition:hill", "art": "hill" }] }""",
        ["world/export/campaign_chests/moss.json"] = """{ "id": 7, "chests": [{ "chest_id": "silver" }] }""",
        ["world/export/home_base/ambient_life/villagers/odo.json"] = """{ "id": 8, "model": { "address": "figures/cast/odo" } }""",
    };

    /// <summary>
    /// The art is a bare name, told with the folder and ending that were added to it, while the
    /// model's address is told as written. The quotes around "hill" keep the title expedition:hill
    /// out of the replacement.
    /// </summary>
    [Theory]
    [InlineData("world/chests.json", "chst:silver", "chst:silvr", """Chests[0].Title: "chst:silvr" is no text of MetaGameTexts; did you mean "chst:silver"?""")]
    [InlineData("world/chests.json", "chst:silver", "menu:chest", """Chests[0].Title: "menu:chest" is no text of MetaGameTexts, but of MenuTexts.""")]
    [InlineData("world/expeditions.json", "\"hill\"", "\"hil\"",
        """items[0].art: No asset is called "Expeditions/hil.png"; did you mean "Expeditions/hill.png"?""")]
    [InlineData("world/export/campaign_chests/moss.json", "silver", "silvr", """chests[0].chest_id: "silvr" is no Chest.Id; did you mean "silver"?""")]
    [InlineData("world/export/home_base/ambient_life/villagers/odo.json", "cast/odo", "cast/oto",
        """model.address: No asset is called "figures/cast/oto"; did you mean "figures/cast/odo"?""")]
    public void A_name_that_nothing_has_is_told_with_its_place(string file, string word, string misspelt, string fault)
    {
        // Compares only the end of the message, so the fault may not turn up in any file of the
        // sound world.
        Assert.DoesNotContain(FaultsOf(file, Known[file]), found => found.EndsWith(fault, StringComparison.Ordinal));
        Assert.Contains($"content/{file}: {fault}", FaultsOf(file, Known[file].Replace(word, misspelt)));
    }

    /// <summary>
    /// Only a file that is a key of Known can be swapped; the others keep their text.
    /// </summary>
    private static List<string> FaultsOf(string file, string text)
    {
        using var content = new ContentFolder([.. Known.Select(known => (known.Key, known.Key == file ? text : known.Value))]);
        return ContentCheck.FindFaults(content.Host);
    }
}
