/*
 * Drives the camera by ticks and checks where it ends up: following heroes, zooming, framing a
 * room, and obeying a script. Looking sets a camera up and then lets battle and camera run side by
 * side until it has settled. Script state reaches a camera only by being packed, unpacked and
 * handed over. Further tests cover the shaking of the picture, how many effects are prepared, and
 * which characters the tilted view shows.
 */
using Battles;
using Engine;
using Game.Battle;
using Game.Client;
using Proto;
using Proto.GameData.GameMode;
using static Battles.Fighter;
using CameraMode = Proto.GameData.GameMode.CameraRules.Types.CameraMode;

/// Where a player looks. One step is 1/35 s.
public class CameraTests
{
    /// <summary>
    /// The setup runs once, before the first tick. After that the battle steps ahead of the camera
    /// in each round, so the camera sees the newest positions; 350 rounds are ten seconds.
    /// </summary>
    private static CameraController Looking(Battle battle, Action<CameraController> at)
    {
        var camera = new CameraController();
        at(camera);
        for (int i = 0; i < 350; i++)
        {
            battle.Step(1);
            camera.Tick();
        }
        return camera;
    }

    [Fact]
    public void The_camera_follows_the_heroes_a_little_ahead_and_waits_when_all_are_dead()
    {
        using var battle = Battle.With(seed: 1, Hero(CharacterTypeId.Orvik, x: 3, y: 2));
        var squad = battle.Player.ControlledCharacters;
        var camera = Looking(battle, camera =>
        {
            camera.SetFollowControlGroup(squad, Vector2.Up, Vector2.Zero);
            camera.SetLeadingDistOffset(-275);
        });
        // This point is computed while the hero lives and used again after his death, when only
        // the camera is ticked. Both times it must be within 10 of it.
        var ahead = battle.Heroes[0].Position + new Vector2(0, 100);
        Assert.InRange((camera.CameraFocalPos - ahead).Length, 0, 10);

        battle.Heroes[0].DieOnServer(null, CombatMaths.TeamId.None, "test", false);
        for (int i = 0; i < 350; i++) camera.Tick();
        Assert.InRange((camera.CameraFocalPos - ahead).Length, 0, 10);
    }

    /// <summary>
    /// A zoom of 0 shows the same as 1. A zoom of 2 halves both sides: 900 by 1600 becomes 450 by
    /// 800.
    /// </summary>
    [Theory]
    [InlineData(0, 900, 1600)]
    [InlineData(1, 900, 1600)]
    [InlineData(2, 450, 800)]
    public void A_zoom_shows_less(float zoom, float width, float height)
    {
        using var battle = Battle.With(seed: 1, Hero(CharacterTypeId.Orvik, x: 3, y: 2));
        var camera = Looking(battle, camera =>
        {
            camera.SetFixedMode(new Vector2(450, 770));
            camera.SetZoomValue(zoom, 0.5f);
        });
        Assert.Equal(width, camera.CurrentCameraRect.Width, 0.5f);
        Assert.Equal(height, camera.CurrentCameraRect.Height, 0.5f);
        Assert.InRange((camera.CurrentCameraRect.Center - new Vector2(450, 770)).Length, 0, 1);
    }

    /// <summary>
    /// A cell is 100 wide, and 900 fill the picture at zoom 1. Half of 9 cells is 450, hence 2; 18
    /// cells are 1800, hence 0.5. In the last row the width alone would give 1, but the height
    /// brings it down.
    /// </summary>
    [Theory]
    [InlineData(9, 11, 1f, 1)]         // as wide as the screen
    [InlineData(9, 11, 0.5f, 2)]
    [InlineData(18, 11, 1f, 0.5f)]
    [InlineData(9, 30, 1f, 0.57f)]     // too long for it, below the controls
    public void A_room_is_framed(int width, int height, float share, float zoom)
    {
        using var battle = Battle.With(seed: 1, Hero(CharacterTypeId.Orvik, x: 3, y: 2));
        var rules = new CameraRules { Mode = CameraMode.RelativeToRoom, RoomNormalizedGridSpacePosition = new Vector2(0.5f, 0.5f),
            RoomNormalizedGridSpaceSize = new Vector2(share, share), TimeToZoom = -5 };
        var camera = Looking(battle, camera =>
        {
            camera.SetCameraModeFromDef(rules, battle.Player, Vector2.Up, Vector2.Zero);
            camera.SetRoomLayout(new RoomLayout { GridSpaceWidth = width, GridSpaceHeight = height });
        });
        Assert.Equal(zoom, camera.CurrentCameraZoom, 0.01f);
        // The middle of the room, with cells of 100 by 140: 9 by 11 gives (450, 770).
        Assert.Equal(new Vector2(width * 50, height * 70), camera.CameraPos);
    }

    [Fact]
    public void Scripts_take_the_camera_and_give_it_back_also_to_who_comes_late()
    {
        using var battle = Battle.With(seed: 1, Hero(CharacterTypeId.Orvik, x: 3, y: 2));
        var camera = Looking(battle, camera => camera.SetFixedMode(new Vector2(450, 770)));
        var script = new CameraControllerState();
        script.LockCamera(new Vector2(100, 200));
        script.SetZoom(2, 0);
        // Changes to the script stay unknown to the camera until Read carries them over, so a call
        // follows each group of changes.
        Read();
        for (int i = 0; i < 350; i++) camera.Tick();
        Assert.Equal((new Vector2(100, 200), 2f, true), (camera.CameraPos, camera.CurrentCameraZoom, camera.IsLocked()));

        var late = new CameraController();
        late.SetFixedMode(new Vector2(450, 770));
        // The late camera gets the whole state at once and must stand at the locked place after a
        // single tick.
        late.SetCameraState(Read());
        late.Tick();
        Assert.Equal(new Vector2(100, 200), late.CameraPos);

        script.UnlockCamera();
        Read();
        // Unlocking brings back the mode that was set before the script took over, without setting
        // it again.
        Assert.Equal(CameraController.Mode.Fixed, camera.CurrentMode);

        CameraControllerState Read()
        {
            // Packs the script's state, unpacks it into a fresh object and gives that to the
            // camera, so a field left out of the packing would show up in the tests. The copy is
            // returned for use with a second camera.
            var (writer, state) = (new TypedBinaryWriter(), new CameraControllerState());
            script.PackUpdate(writer);
            state.UnpackUpdate(new TypedBinaryReader(writer.ArraySegment));
            camera.SetCameraState(state);
            return state;
        }
    }

    [Fact]
    public void Shocks_add_up_to_a_limit_and_die_away()
    {
        using var host = new Host();
        var shock = new Shock();
        shock.AddShock(Shock.Magnitude.Moderate);
        Assert.Equal(0.3f, shock.CalculateVibration(), 0.01f);
        shock.AddShock(Shock.Magnitude.Extreme);
        shock.AddShock(Shock.Magnitude.Extreme);
        // Two extreme shocks on top of the moderate one would go beyond the limit, so the sum must
        // stop at exactly 1.
        Assert.Equal(1, shock.CalculateVibration());

        // Keeps the largest swing of each axis over one second, without its sign, since a single
        // frame may catch the shake near its middle. The lower bounds below prove that it shook,
        // the upper ones that it stayed in range.
        var most = Vector3.Zero;
        for (int i = 0; i < 60; i++)
        {
            host.Step(1 / 60f);
            shock.Update();
            shock.CalculateCameraShake(out float x, out float y, out float turn);
            most = Vector3.Max(most, new Vector3(MathF.Abs(x), MathF.Abs(y), MathF.Abs(turn)));
        }
        Assert.True(most is { X: > 5 and <= 50, Y: > 3 and <= 35, Z: > 0.4f and <= 4 }, most.ToString());
        Assert.Equal(0, shock.CalculateVibration());
    }

    /// <summary>
    /// A few spares come on top of small numbers, 1 giving 2 and 10 giving 15. Larger numbers get
    /// fewer copies than users: 40 gives 30, and even 1000 gives just 40. A negative count gives 0.
    /// </summary>
    [Theory]
    [InlineData(-3, 0)]
    [InlineData(1, 2)]
    [InlineData(3, 4)]
    [InlineData(10, 15)]
    [InlineData(13, 16)]
    [InlineData(21, 20)]
    [InlineData(40, 30)]
    [InlineData(1000, 40)]
    public void Effects_are_made_ready_by_how_many_use_them(int references, int copies) =>
        Assert.Equal(copies, ClientLevelScene.GetPooledAssetPreloadCount(references));

    [Theory]
    [InlineData(450, 770, true)]
    [InlineData(450, 1900, true)]
    [InlineData(450, 2400, false)]
    [InlineData(-40, 770, true)]         // its rim
    [InlineData(-400, 770, false)]
    public void The_tilted_camera_sees_who_stands_in_its_picture(float x, float y, bool isSeen)
    {
        using var battle = Battle.With(seed: 1, Hero(CharacterTypeId.Orvik, x: 3, y: 2));
        var camera = new SceneObject("Camera").Add<Camera>();
        // Makes half the width 450 whatever the shape of the screen, so the view aimed at x 450
        // reaches from 0 to 900 there.
        camera.HalfHeight = 450 / camera.Aspect;
        BattleView.Aim(camera, new Vector2(450, 770));
        battle.Heroes[0].Position = new Vector2(x, y);
        // The buffer widens the picture a little: x -40 lies outside the edge at 0 and still
        // counts as seen, while -400 does not.
        Assert.Equal(isSeen, CameraVisibilityTools.CharacterIsInCameraView(camera, battle.Heroes[0], CameraVisibilityTools.DefaultBuffer));
    }
}
