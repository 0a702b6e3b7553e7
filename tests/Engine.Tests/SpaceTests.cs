/*
 * Checks rays against solids, and paths on a grid of walkable cells, with numbers small enough to
 * work out by hand. The rays need a host for their objects, while the WalkGrid stands alone.
 */
using Engine;

public class SpaceTests
{
    [Fact]
    public void A_ray_hits_the_nearest_solid_of_its_layers()
    {
        using var host = new Host();
        var near = new SceneObject("near") { Layer = 2 };
        near.Transform.Position = new Vector3(0, 0, 5);
        near.Transform.LocalScale = new Vector3(2, 2, 2);
        near.Add<BallSolid>();
        var far = new SceneObject("far");
        far.Transform.Position = new Vector3(0, 0, 9);
        far.Add<BoxSolid>();
        var ray = new Ray(Vector3.Zero, Vector3.Forward);
        Assert.True(Solids.Cast(ray, out var hit));
        // The ball at 5 is scaled to a radius of 1, so it is hit at 4.
        Assert.Equal(("near", 4f), (hit.Solid.Name, hit.Distance));
        // The mask has a bit for each layer. 1 is layer 0 alone and leaves out the ball on layer
        // 2; the box at 9 begins at 8.5.
        Assert.True(Solids.Cast(ray, out hit, mask: 1));
        Assert.Equal(("far", 8.5f), (hit.Solid.Name, hit.Distance));
        Assert.False(Solids.Cast(ray, out _, farthest: 3));
    }

    [Fact]
    public void Walkers_go_round_walls_and_start_from_the_nearest_free_place()
    {
        var ground = new WalkGrid();
        ground.Open(new RectInt(0, 0, 5, 5));
        // A wall in column 2 that leaves only its top cell, from 4 to 5, to pass through.
        ground.Close(new RectInt(2, 0, 1, 4));
        var path = new List<Vector2>();
        Assert.True(ground.FindPath(new Vector2(0.5f, 0.5f), new Vector2(4.5f, 0.5f), path));
        Assert.Contains(path, corner => corner.Y > 4);
        Assert.True(ground.NearestFree(new Vector2(2.5f, 3.5f), out var free));
        Assert.Equal(1, Vector2.Distance(free, new Vector2(2.5f, 3.5f)), 3);
        // Closes that last gap as well.
        ground.Close(new RectInt(2, 0, 1, 5));
        Assert.False(ground.FindPath(new Vector2(0.5f, 0.5f), new Vector2(4.5f, 0.5f), path));
    }
}
