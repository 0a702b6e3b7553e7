/*
 * Runs ContentCheck over the content of a plain Host, which must have no faults, and over a
 * made-up folder with a misplaced file.
 */
using Engine;
using Engine.Desktop;

public class ContentTests
{
    [Fact]
    public void Every_authored_file_is_fine()
    {
        using var host = new Host();
        Window.ServeInterface(host);
        Nothing.IsWrong(ContentCheck.FindFaults(host));
    }

    [Fact]
    public void A_file_in_a_folder_that_nobody_looks_into_is_named()
    {
        // The folder quest lacks the last letter of quests, which is close enough for a
        // suggestion.
        using var content = new ContentFolder(("world/export/quests/old.json", """{ "id": 1 }"""), ("world/export/quest/new.json", """{ "id": 2 }"""));
        Assert.Contains("content/world/export/quest/new.json is read by nobody; did you mean \"content/world/export/quests/\"?", ContentCheck.FindFaults(content.Host));
    }
}
