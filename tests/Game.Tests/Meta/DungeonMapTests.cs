using Engine;
using Engine.Ui;
using Game.Meta;

public class DungeonMapTests
{
    private sealed class PlainPictures() : AssetLoader<Texture>(".webp")
    {
        public int Freed;

        protected override object Read(AssetFile file) => file.Address;
        protected override Texture Finish(AssetFile file, object read) => new(file.Address, new Vector2Int(8, 8), []);
        protected override void Free(Texture asset) => Freed++;
    }

    [Fact]
    public void The_land_goes_with_its_map()
    {
        using var content = new ContentFolder(("Menu/Lands/Moss.webp", ""));
        var pictures = new PlainPictures();
        Assets.Register(pictures);
        var map = Canvas.Create("Menu").Transform.AddRect("Map").Object.Add<DungeonMap>();
        map.ShowLand(null);
        Assert.True(content.Host.RunUntil(() => !map.IsLoading));
        Assets.Purge();
        // The map still holds the picture here, so the purge must pass it over; it may go after
        // the map is destroyed and a frame has run.
        Assert.Equal(0, pictures.Freed);

        map.Object.Destroy();
        content.Host.Step(0.02f);
        Assets.Purge();
        Assert.Equal(1, pictures.Freed);
    }
}
