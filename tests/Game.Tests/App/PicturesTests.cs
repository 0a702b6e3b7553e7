using Engine;
using Engine.Ui;
using Game.App;
using Game.Floor;
using Proto;

[Collection("Player")]
public sealed class PicturesTests : IDisposable
{
    private const string Gold = "Kit/gold.svg";

    /// <summary>
    /// Makes a sprite from nothing but its address, so no picture has to exist on disk, and records
    /// what is freed so that a test can see whether a purge took it.
    /// </summary>
    private sealed class PlainSprites() : AssetLoader<Sprite>(".svg")
    {
        public readonly List<Sprite> Freed = [];
        protected override object Read(AssetFile file) => file.Address;
        protected override Sprite Finish(AssetFile file, object read) =>
            new(file.Address, new Texture(file.Address, new Vector2Int(8, 8), []), new RectInt(0, 0, 8, 8));
        protected override void Free(Sprite asset) => Freed.Add(asset);
    }

    private readonly GameFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    private static Image NewImage() => new SceneObject("Image", isRect: true).Add<Image>();

    [Fact]
    public void A_picture_fades_in_once_and_stays_through_scenes()
    {
        using var host = new Host();
        var sprites = new PlainSprites();
        Assets.Register(sprites);
        Shell.ClientInterfaceFactory = ClientInterface.GetInstance;
        Settings.DefaultServerUrl = "http://127.0.0.1:9/";      // nobody answers
        var init = new SceneObject("Start-up").Add<Init>();

        var image = NewImage();
        bool isThere = false;
        init.LoadSpriteFromAddress(image, Gold, () => isThere = true);
        Assert.Equal(0, image.Alpha);
        Assert.True(Host.Current.RunUntil(() => isThere));
        // The callback comes when the sprite is set, before the fade is over; full opacity takes
        // further frames.
        Assert.True(image.Alpha < 1);
        Assert.True(Host.Current.RunUntil(() => image.Alpha == 1));

        Scenes.Active = host.Scenes.Create("Next");      // lets go of what it loaded
        // The purge frees what nobody holds any more. The sprite has to survive it, so the second
        // image gets the same object and is opaque at once, with no second fade.
        Assets.Purge();
        var second = NewImage();
        init.LoadSpriteFromAddress(second, Gold);
        Assert.Equal((1, image.Sprite, 0), (second.Alpha, second.Sprite, sprites.Freed.Count));
        Assert.Same(image.Sprite, init.LoadSpriteBlocking(Gold));
        Assert.Null(init.LoadSpriteBlocking("missing.png"));
    }

    [Fact]
    public void Templates_are_made_below_a_parent_that_still_stands()
    {
        using var content = new ContentFolder(("Sign.template", "/Sign\n    Canvas\n"));
        var parent = new SceneObject("Parent").Transform;
        var heard = new List<string>();
        AssetAddressTools.LoadAndInstantiateTemplateAsync<SceneObject>("Sign", parent, made => heard.Add(made!.Name));
        // The template loads but holds no Image, so the callback receives null and nothing may
        // stay below the parent.
        AssetAddressTools.LoadAndInstantiateTemplateAsync<Image>("Sign", parent, made => heard.Add(made?.Name ?? "none"));
        AssetAddressTools.LoadAndInstantiateTemplateAsync<SceneObject>("Sign", parent, _ => heard.Add("cancelled"))!.Cancel();
        var gone = new SceneObject("Gone");
        AssetAddressTools.LoadAndInstantiateTemplateAsync<SceneObject>("Sign", gone.Transform, _ => heard.Add("gone"));
        gone.Destroy();
        Assert.True(Host.Current.RunUntil(() => heard.Count == 2));
        // Gives the cancelled request and the one with the destroyed parent time to call back
        // wrongly; both must stay silent.
        for (int i = 0; i < 5; i++) content.Host.Step(0.1f);
        Assert.Equal(["Sign", "none"], heard);
        Assert.Single(parent.Children);

        Assert.NotNull(AssetAddressTools.LoadAndInstantiateTemplateBlocking<Canvas>("Sign", parent));
        Assert.Null(AssetAddressTools.LoadAndInstantiateTemplateBlocking<Canvas>("Nothing", parent));
    }

    [Fact]
    public void Chests_are_named_as_the_schema_writes_them()
    {
        Assert.Equal("Small_wooden_log", ChestVisual.SmallWoodenLog.GetOriginalEnumValueName());
        // A number without a declared value has no schema name and gives null instead of throwing.
        Assert.Null(((ChestVisual)999).GetOriginalEnumValueName());
    }
}
