/*
 * Packs a yard map, lets the tile loader build it in a routine, and views it through a camera that
 * the Walk component moves. The loader hands the finished room to _room, which stays null until
 * then. Visit waits for it, stops the walk and places the camera by hand to measure how far the
 * leaves shift.
 */
using Engine;
using Game.Battle;
using LocalBackend.Maps;

namespace Gallery;

/// A room from a tile map, under the camera of the battle. The camera walks up and down the room, and the leaves above pass faster than the ground.
public sealed class TiledRoom : IGalleryScene
{
    private const float Distance = 6000, MiddleX = 750;

    private TiledBackdrop? _room;
    private Walk _walk = null!;

    public void Open(Host host)
    {
        var camera = new SceneObject("Camera").Add<Camera>(c =>
            (c.IsPerspective, c.FieldOfView, c.Near, c.Far, c.Clear) = (true, 15, 1000, 12000, new Color(0.18f, 0.37f, 0.25f)));
        camera.Transform.Rotation = Quaternion.Euler(BattleView.CameraAngle, 0, 0);
        BattleView.MainCamera = camera;
        _walk = camera.Object.Add<Walk>();

        var content = host.Part<AssetStore>().Index;
        var loader = new TiledMapLoader("yard", MapPacker.PackMap(content.Find("maps/yard.json")!), buildMesh: true, previewMode: false);
        host.Routines.Start(null, loader.CreateMap(room => _room = room));
    }

    public void Visit(Visitor visitor)
    {
        visitor.Until(() => _room?.Transform.Children.Count >= 7, "the room is built");
        // Otherwise the next Update would overwrite the heights set by hand below.
        _walk.Enabled = false;
        _walk.Stand(900);
        visitor.Wait(2);
        var leaves = _room!.Transform.Children.Single(child => child.Object.Get<TiledMapLayerPan>() is not null);
        float before = leaves.LocalPosition.Y;
        var seen = visitor.Look();
        visitor.Expect(seen.Colors(new Rect(0, 0, 768, 1365)) > 500, "the ground, bushes and leaves are seen");

        _walk.Stand(1100);
        visitor.Wait(2);
        // The camera rose by 200, from 900 to 1100, so a quarter of that, 50, is how far the
        // leaves must have sunk.
        visitor.Expect(MathF.Abs(leaves.LocalPosition.Y - before + 50) < 1, "leaves pass a quarter faster than the ground");
    }

    private sealed class Walk : Component
    {
        /// <summary>
        /// Swings between 800 and 1700, one round trip in about 10.5 seconds.
        /// </summary>
        protected override void Update() => Stand(1250 + 450 * MathF.Sin((float)Clock.Time * 0.6f));

        /// Looks at that height of the room.
        public void Stand(float y) => Transform.Position = new Vector3(MiddleX, y, 0) - Transform.Forward * Distance;
    }
}
