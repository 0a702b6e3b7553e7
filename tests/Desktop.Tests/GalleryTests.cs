namespace Desktop.Tests;

public sealed class GalleryTests(GalleryRun run) : IClassFixture<GalleryRun>
{
    public static TheoryData<string> Scenes => [.. Gallery.Scenes.All.Keys];

    /// To see one by yourself: dotnet run --project tests/Gallery -- NAME
    [Theory]
    [MemberData(nameof(Scenes))]
    public void A_scene_looks_right_and_answers_the_pointer(string scene) => Assert.True(run[scene] == "ok", run[scene]);
}
