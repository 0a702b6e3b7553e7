/*
 * Checks pictures whose colours and alpha lie in two files, name_c and name_a. A folder of made-up
 * files and a fake decoder stand behind the loader; the loaded pair is then applied to an image,
 * first without and then with a material.
 */
using Engine;
using Engine.Ui;
using Game.Ui;

public sealed class SplitAlphaTests
{
    /// <summary>
    /// The bytes are ignored and a picture of 4 by 2 comes back, so the files may hold plain words.
    /// </summary>
    private sealed class Decoder : IPictureDecoder
    {
        public (Vector2Int Size, Color32[] Pixels) Decode(byte[] file, string name) => (new Vector2Int(4, 2), new Color32[8]);
    }

    [Fact]
    public async Task A_picture_in_two_files_needs_both_and_a_material_for_them()
    {
        using var content = new ContentFolder(("hero_c.bytes", "colours"), ("hero_a.bytes", "alpha"), ("half_c.bytes", "colours"));
        content.Host.SetPart<IPictureDecoder>(new Decoder());
        var fault = await Assert.ThrowsAsync<AssetException>(() => Finish(SplitAlphaImage.LoadAsyncFromAddress("half")));
        Assert.Contains("half_a.bytes", fault.Message);

        var (color, alpha) = await Finish(SplitAlphaImage.LoadAsyncFromAddress("hero"));
        var image = new SceneObject("Image", isRect: true).Add<Image>();
        SplitAlphaImage.ApplyToUiImage(color, alpha, image);
        // Without a material of its own the image is left without a sprite.
        Assert.Null(image.Sprite);

        var shared = image.Material = new Material("SplitAlpha");
        SplitAlphaImage.ApplyToUiImage(color, alpha, image);
        Assert.Equal((new Vector2(4, 2), true), (image.Sprite!.Size, image.Material.Switches.Contains("SPLIT_ALPHA")));
        Assert.Equal("hero_a.bytes", image.Material.Textures["_AlphaChannel"].Name);
        // The shared material stays untouched, so the textures and the switch went to a material
        // of the image's own.
        Assert.Empty(shared.Textures);

        async Task<T> Finish<T>(Task<T> load)
        {
            // The load finishes while the host runs, so the host is driven first; awaiting
            // afterwards hands over the result or throws the load's exception.
            Assert.True(content.Host.RunUntil(() => load.IsCompleted));
            return await load;
        }
    }
}
