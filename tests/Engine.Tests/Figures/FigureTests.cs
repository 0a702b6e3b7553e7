/*
 * Checks figures from their content files to their poses in motion. Player loads a figure and
 * starts a state; Run then moves it on frame by frame, with Advance for the time and Place for the
 * position in the world. After that the tests compare states, named points and joint matrices.
 * Others look at loading alone: the known motions, the kept mesh and the messages for broken
 * files. Most bounds are ranges, since motions are sampled once a frame.
 */
using Engine;
using Engine.Figures;

public sealed class FigureTests : IDisposable
{
    private const float Frame = 1 / 60f;

    private readonly Host _host = new();

    public void Dispose() => _host.Dispose();

    private static FigurePlayer Player(string name, string state = "CombatStand")
    {
        var player = new FigurePlayer(Assets.LoadNow<Figure>("figures/cast/" + name).Result!);
        player.Play(state);
        return player;
    }

    private static void Run(FigurePlayer player, float seconds)
    {
        // The last step is cut to what is left, so the time adds up to the seconds asked for even
        // if they are no whole number of frames.
        for (float left = seconds; left > 0.0001f; left -= Frame)
        {
            player.Advance(MathF.Min(Frame, left));
            player.Place(Matrix.Identity);
        }
    }

    [Fact]
    public void All_figures_motions_and_rooms_are_sound()
    {
        var library = new FigureLibrary(ContentIndex.Default);
        // The library checks its files as a whole; loading each figure and room afterwards shows
        // that they can also be built.
        Nothing.IsWrong(library.Check());
        Assert.All(library.Figures, name => Assert.Null(Assets.LoadNow<Figure>("figures/cast/" + name).Error));
        Assert.All(library.Rooms, name => Assert.Null(Assets.LoadNow<Room>("figures/rooms/" + name).Error));
    }

    [Fact]
    public void A_figure_in_other_clothes_is_the_same_in_other_paints()
    {
        var (plain, dressed) = (Assets.LoadNow<Figure>("figures/cast/nix").Result!.Mesh, Assets.LoadNow<Figure>("figures/cast/nix-carnival").Result!.Mesh);
        // Equal corners mean the same shape, so the difference in the vertices comes from the
        // paints.
        Assert.Equal(plain.Corners, dressed.Corners);
        Assert.NotEqual(plain.Vertices, dressed.Vertices);
    }

    [Theory]
    [InlineData("Attack", 0.62f, 0.26f, "odo")]
    [InlineData("Attack", 0.98f, 0.48f, "hulda")]      // her hammer takes longer
    [InlineData("CombatRun", 0.46f, null, "nix")]
    public void The_length_of_a_motion_is_known_without_drawing(string motion, float seconds, float? hit, string figure)
    {
        var found = Assets.LoadNow<Figure>("figures/cast/" + figure).Result!.Find(motion)!.Value;
        // A motion without a blow, such as CombatRun, has null as its hit.
        Assert.Equal((seconds, hit), (found.Seconds, found.Hit));
        Assert.Null(Assets.LoadNow<Figure>("figures/cast/" + figure).Result!.Find("Yodel"));
    }

    [Fact]
    public void What_a_figure_can_do_is_known_without_making_it()
    {
        var figure = Assets.LoadNow<Figure>("figures/cast/tansy").Result!;
        var told = Assets.LoadNow<FigureMotions>("figures/cast/tansy").Result!.All;
        // Both sides are sorted, because only the set of names has to agree and not their order.
        Assert.Equal(figure.Motions.Order(), told.Keys.Order());
        Assert.All(told, motion => Assert.Equal(figure.Find(motion.Key), motion.Value));
    }

    [Theory]
    [InlineData("chest", 0, 0, true)]
    [InlineData("head", 0, -0.05f, true)]
    [InlineData("head", 0.3f, 0, false)]      // above the shoulder
    [InlineData("chest", 0.8f, 0, false)]
    public void A_figure_is_touched_where_it_is_seen(string point, float aside, float above, bool isHit)
    {
        var figure = new SceneObject("Odo").Add<FigureView>();
        figure.Figure = Assets.LoadNow<Figure>("figures/cast/odo").Result!;
        // The offsets are shares of the figure's height, so the cases hold for a figure of any
        // size.
        var place = figure.Point(point) + new Vector3(aside, above, 0) * figure.Figure.Height;
        // The ray starts 1000 behind the place and goes forward through it, so it passes through
        // exactly that spot of the figure.
        Assert.Equal(isHit, figure.IsHit(new Ray(place + Vector3.Back * 1000, Vector3.Forward)));
    }

    [Fact]
    public void Runners_keep_up_with_the_ground_and_stop_with_it()
    {
        var player = Player("odo", "CombatRun");
        player.Set("speed", 150);
        Run(player, 0.2f);
        Assert.Equal("CombatRun", player.State);
        // Without speed the run gives way to the standing state by itself; nobody calls Play.
        player.Set("speed", 0);
        Run(player, 0.1f);
        Assert.Equal("CombatStand", player.State);
    }

    [Fact]
    public void A_part_that_comes_off_tumbles_to_the_floor_and_stays_there()
    {
        var player = Player("odo");
        Run(player, 0.1f);
        var hat = player.Loosen("head")!;
        (hat.Velocity, hat.Spin) = (new Vector3(200, 300, 0), new Vector3(0, 0, -6));
        // A name that the figure has no part for gives null instead of an error.
        Assert.Null(player.Loosen("tail"));
        Run(player, 3);
        // Three seconds are enough to land. The part was thrown towards positive x and must come
        // to rest on that side, and Point must follow it there instead of staying at the neck.
        Assert.True(hat.IsAtRest);
        Assert.InRange(hat.Position.Y, 10, 60);
        Assert.InRange(hat.Position.X, 60, 400);
        Assert.InRange(Vector3.Distance(hat.Position, player.Point("head")), 0, 90);      // points go along
    }

    [Fact]
    public void A_pendulum_lags_behind_the_hand_and_calms_down()
    {
        var pendulum = new Pendulum();
        var (hand, down) = (Vector3.Zero, Vector3.Zero);
        // The hand moves on by 10 before each swing, which is 600 a second. The result is a
        // direction, and a negative x means that it trails behind.
        for (int i = 0; i < 10; i++) down = pendulum.Swing(hand += new Vector3(10, 0, 0), 50, Vector3.Down * 1000, 3, Frame);
        Assert.InRange(down.X, -1, -0.2f);
        // 300 frames are five seconds with the hand at rest, in which the swinging must die down
        // until the direction is nearly straight down.
        for (int i = 0; i < 300; i++) down = pendulum.Swing(hand, 50, Vector3.Down * 1000, 3, Frame);
        Assert.InRange(Vector3.Distance(down, Vector3.Down), 0, 0.02f);
    }

    [Fact]
    public void States_fade_into_each_other()
    {
        var (player, direct) = (Player("odo"), Player("odo"));
        Run(player, 0.5f);
        var before = player.Point("hand");
        player.Play("Victory");
        Run(player, Frame);
        // One frame into the fade the hand must have moved, but only a little. The lower bound
        // shows that the new state has begun.
        Assert.InRange(Vector3.Distance(before, player.Point("hand")), 0.001f, 12);      // no jump

        // This one starts Victory without a fade. A second later both must stand alike, so the
        // fade has to end within that time and must not shift the motion's clock.
        direct.Play("Victory", fade: 0, restart: true);
        Run(direct, Frame);
        Run(player, 1 - Frame);
        Run(direct, 1 - Frame);
        Assert.InRange(Vector3.Distance(direct.Point("hand"), player.Point("hand")), 0, 0.5f);
    }

    [Fact]
    public void A_blow_lands_once_and_a_trigger_returns_to_what_played()
    {
        var player = Player("odo");
        var struck = new List<float>();
        player.Struck += p => struck.Add(p.Time);
        player.Play("Attack");
        Run(player, 1);
        // The hit of this attack is at 0.26 seconds. It is noticed in the frame that passes it, so
        // the reported time may be up to one frame later.
        Assert.InRange(Assert.Single(struck), 0.26f, 0.26f + Frame);

        player.Play("Stand");
        Assert.True(player.Trigger("stand-fidget"));
        Assert.Equal("Taunt", player.State);
        Run(player, 2);
        Assert.Equal("Stand", player.State);
        // Attack is a state to be played and no trigger, so the call is refused with false.
        Assert.False(player.Trigger("Attack"));
    }

    [Fact]
    public void An_impact_shakes_whatever_plays_and_a_speed_makes_the_idle_walk()
    {
        var (calm, hit) = (Player("grubbin"), Player("grubbin"));
        hit.Trigger("impact");
        Run(calm, 0.08f);
        Run(hit, 0.08f);
        // Both players have run for the same time in the same state, so the distance between their
        // heads comes from the impact alone.
        Assert.InRange(Vector3.Distance(calm.Point("head"), hit.Point("head")), 5, 80);
        Assert.Equal(calm.State, hit.State);

        calm.Play("Stand");
        calm.Set("speed", 60);
        Run(calm, 0.1f);
        Assert.Equal("Walk", calm.State);
        calm.Set("speed", 0);
        Run(calm, 0.1f);
        Assert.Equal("Stand", calm.State);
    }

    [Theory]
    [InlineData("Walk", 0.1f)]
    [InlineData("CombatRun", 0.35f)]      // flies a part of the way
    public void A_foot_stays_where_it_stands_while_the_figure_walks(string motion, float mostSlide)
    {
        var player = Player("odo", motion);
        var info = player.Figure.Find(motion)!.Value;
        // Stride over seconds is the speed at which the motion itself walks; moved at just that
        // speed, a standing foot should keep its place.
        float speed = info.Stride / info.Seconds, slid = 0;
        for (int i = 0; i < 240; i++)
        {
            // The lower shin belongs to the leg that stands at the moment.
            Vector3 Lower() => player.Point("shinL").Y < player.Point("shinR").Y ? player.Point("shinL") : player.Point("shinR");
            var before = Lower();
            player.Advance(Frame);
            player.Place(Matrix.Translate(new Vector3(0, 0, i * Frame * speed)));
            var way = Lower() - before;
            // The first 31 frames are left out so that the motion can settle. When the other leg
            // becomes the lower one the point leaps by a whole step, and the limit of 20 keeps
            // that out of the sum.
            if (i > 30 && new Vector2(way.X, way.Z).Length < 20) slid += new Vector2(way.X, way.Z).Length;      // more is a step
        }
        // Frames 31 to 239 are the 209 that counted, so this is the slide as a share of the way
        // walked: at most a tenth for Walk.
        Assert.InRange(slid / (209 * Frame * speed), 0, mostSlide);
    }

    [Fact]
    public void Posing_allocates_nothing()
    {
        var player = Player("tansy");
        Assert.Equal(0, Garbage.Of(Play, times: 1));

        void Play()
        {
            player.Play("Attack");
            Run(player, 0.3f);
            player.Trigger("impact");
            player.Play("CombatRun");
            Run(player, 0.5f);
        }
    }

    [Fact]
    public void A_place_that_is_no_number_costs_no_cap()
    {
        var player = Player("tansy");
        player.Advance(Frame);
        player.Place(Matrix.Translate(new Vector3(float.NaN, 0, 0)));
        Run(player, 2 * Frame);
        // What is carried over from frame to frame would stay NaN for good once it had taken it
        // in, so two sound frames must bring every joint back. Multiplying zero gives the joint's
        // position.
        Assert.All(player.JointMatrices.ToArray(), joint => Assert.True(float.IsFinite(joint.MultiplyPoint3x4(Vector3.Zero).Length)));
    }

    [Fact]
    public void Who_has_no_size_at_first_can_walk_afterwards()
    {
        var player = Player("tansy", "CombatRun");
        player.Set("speed", 200);
        // Placed with a scale of zero before the first step, so anything divided by the size would
        // become infinite or NaN and show up in the joints later.
        player.Place(Matrix.Scale(Vector3.Zero));
        Run(player, 3 * Frame);
        Assert.All(player.JointMatrices.ToArray(), joint => Assert.True(float.IsFinite(joint.MultiplyPoint3x4(Vector3.Zero).Length)));
    }

    [Fact]
    public void A_kept_mesh_is_the_same_and_a_damaged_one_is_made_anew()
    {
        SolidMesh Load()
        {
            // A host of its own for each load, so the mesh can't come from what an earlier host
            // still holds.
            using var host = new Host();
            return Assets.LoadNow<Figure>("figures/cast/nix").Result!.Mesh;
        }
        // Must be set before the first load, which writes the file that the second one reads.
        GameFiles.Kept = Directory.CreateTempSubdirectory().FullName;
        var made = Load();
        Assert.Equal(made.Vertices, Load().Vertices);

        var kept = Assert.Single(Directory.GetFiles(GameFiles.Kept, "figures-cast-nix*"));      // a sound of another test may come late
        var bytes = File.ReadAllBytes(kept);
        // Turning over all bits of a byte changes it for certain, whatever it was.
        bytes[bytes.Length / 2] ^= 255;
        File.WriteAllBytes(kept, bytes);
        Assert.Equal(made.Vertices, Load().Vertices);
    }

    [Theory]
    [InlineData("\"paint\": \"bleu\"", 4, "paint \"bleu\" is unknown; did you mean \"blue\"?")]
    [InlineData("\"paint\": \"blue\", \"spere\": 3", 4, "field \"spere\" is unknown; did you mean \"sphere\"?")]
    [InlineData("\"paint\": \"blue\", \"line\": \"thick\"", 4, "line: expected a number, not \"thick\".")]
    [InlineData("\"paint\": \"blue\", \"box\": 3", 4, "expected one shape, not 2.")]
    [InlineData("\"paint\": \"blue\",, ", 4, "")]
    public void A_broken_text_names_file_line_and_what_was_expected(string solid, int line, string fault)
    {
        using var content = new ContentFolder(
            ("figures/palette.json", "{ \"paint\": { \"blue\": \"#2F71E3\", \"ink\": \"#241A2E\" } }"),
            ("figures/motions/floater.json", "{ \"build\": \"floater\", \"motions\": { \"Stand\": { \"seconds\": 1, \"loop\": true } } }"),
            ("figures/cast/ghost.json", "{ \"name\": \"Ghost\", \"about\": \"\", \"build\": \"floater\", \"colour\": \"blue\",\n\"joints\": {\n\"body\": { \"solids\": [\n{ \"sphere\": 3, "
                + solid + " }\n] },\n\"arm\": { \"in\": \"body\", \"pair\": true } } }"));
        var error = Assets.LoadNow<Figure>("figures/cast/ghost").Error;
        Assert.StartsWith($"content/figures/cast/ghost.json:{line}: ", error?.Message);
        Assert.EndsWith(fault, error!.Message);
    }
}
