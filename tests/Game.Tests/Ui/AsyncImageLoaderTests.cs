/*
 * Checks that an image loader shows only the sprite asked for last, however the reads finish. A
 * small asset loader serves sprites named after their address, and one address reads slowly so
 * that requests overtake one another. Each request adds a word to a list when its callback runs,
 * so the list shows which requests counted.
 */
using Engine;
using Engine.Ui;
using Game.Ui;

public sealed class AsyncImageLoaderTests
{
    private sealed class Sprites() : AssetLoader<Sprite>(".png")
    {
        protected override object Read(AssetFile file)
        {
            // The sleep lets quick.png, though asked for later, be ready before slow.png.
            if (file.Address == "slow.png") Thread.Sleep(50);
            return file.Address;
        }

        protected override Sprite Finish(AssetFile file, object read) =>
            new(file.Address, new Texture(file.Address, new Vector2Int(8, 8), []), new RectInt(0, 0, 8, 8));
    }

    [Fact]
    public void Of_several_pictures_the_last_one_asked_for_is_shown()
    {
        using var content = new ContentFolder(("slow.png", ""), ("quick.png", ""), ("late.png", ""));
        Assets.Register(new Sprites());
        var image = new SceneObject("Image", isRect: true).Add<Image>();
        var loader = image.Object.Add<AsyncImageLoader>();
        var told = new List<string>();
        Assert.Equal(0, image.Alpha);

        loader.LoadSpriteFromAddress("slow.png", true, () => told.Add("slow"));
        // No such file is in the content folder, so a failed load must not call back either.
        loader.LoadSpriteFromAddress("missing.png", true, () => told.Add("missing"));
        loader.LoadSpriteFromAddress("quick.png", true, () => told.Add("quick"));
        Assert.True(content.Host.RunUntil(() => image.Alpha == 1));
        // Gives the overtaken load its chance to arrive; without this wait the asserts could pass
        // too early.
        Await("slow.png");
        Assert.Equal(["quick"], told);
        Assert.Equal("quick.png", image.Sprite?.Name);

        loader.LoadSpriteFromAddress("slow.png", true);
        loader.LoadSpriteFromAddress("quick.png", true, () => told.Add("again"));      // known, so it is there at once
        Assert.Equal((1f, "again"), (image.Alpha, told[^1]));
        // A null reference empties the image at once: alpha 0, no sprite and no callback, so
        // "again" stays last.
        loader.LoadSpriteFromAddress((Proto.Vantor.SpriteRef?)null, true, () => told.Add("none"));
        Assert.Equal((0f, null, "again"), (image.Alpha, image.Sprite, told[^1]));

        // One that arrives after the picture was set or taken away changes nothing.
        loader.LoadSpriteFromAddress("late.png", true, () => told.Add("late"));
        loader.LoadSpriteFromAddress((Proto.Vantor.SpriteRef?)null, true);
        Await("late.png");
        Assert.Equal((0f, null, "again"), (image.Alpha, image.Sprite, told[^1]));

        void Await(string address)
        {
            var load = Assets.Load<Sprite>(address);
            Assert.True(content.Host.RunUntil(() => load.IsDone));
        }
    }
}
