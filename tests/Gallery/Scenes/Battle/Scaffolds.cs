/*
 * Sets up 28 breakable models in four rows of seven, one column for each name. The first row stays
 * whole, the second is blown apart, and the last two get damage textures of different strength.
 * Open creates and places the models and passes the list to a Breaker, which does the breaking
 * once on its tenth update. The index ranges in Open, Breaker and Visit must therefore agree.
 */
using Battles;
using Engine;
using Engine.Figures;
using Game.Client;

namespace Gallery;

/// Everything that breaks, before, while and after, and damaged. A click breaks one.
public sealed class Scaffolds : IGalleryScene
{
    private static readonly string[] Names = ["crate", "crates", "crate-tower", "block", "tnt-box", "frost-box", "wool-box"];

    private readonly List<ScaffoldModel> _models = [];

    public void Open(Host host)
    {
        var room = new SceneObject("Room").Transform;
        room.Object.Add<RoomView>(view => view.Room = Assets.LoadNow<Room>("figures/rooms/courtyard").Result);
        BattleEye.Open(host, room);
        for (int i = 0; i < 28; i++)
        {
            var model = ScaffoldModel.Create(Assets.LoadNow<Figure>("figures/cast/" + Names[i % 7]).Result!, room);
            // The remainder picks the column, from -360 to 360 in steps of 120, and the index
            // itself picks the row depth.
            model.Transform.LocalPosition = new Vector3(i % 7 * 120 - 360, 0, i switch { < 7 => 300, < 14 => -100, < 21 => -380, _ => -640 });
            model.Transform.LocalScale = Vector3.One * 1.2f;
            // Turns the models a little unevenly, between 174 and 186 degrees: index 1 gives 180 +
            // 7 - 6 = 181, and index 2 gives 180 + 1 - 6 = 175.
            model.Transform.LocalRotation = Quaternion.AngleAxis(180 + i * 7 % 13 - 6, Vector3.Up);
            _models.Add(model);
        }
        new SceneObject("Breaker").Add<Breaker>().Models = _models;
    }

    public void Visit(Visitor visitor)
    {
        visitor.Wait(20);
        // Model 7 is the crate of the second row. Twenty waits take it past the tenth update, and
        // asking for the lid again is expected to return the part already in flight.
        visitor.Expect(_models[7].Figure.Player!.Loosen("lid")!.Velocity.SqrLength > 0, "the lid flies off");
        visitor.Wait(240);
        visitor.Expect(_models[7].Figure.Player!.Loosen("lid")!.IsAtRest, "the lid lies on the floor");
    }

    private sealed class Breaker : Component
    {
        public List<ScaffoldModel> Models = [];
        private int _frame;

        protected override void Update()
        {
            // The counter equals 10 just once, so later updates do nothing.
            if (++_frame != 10) return;
            foreach (var model in Models.Skip(7).Take(7))
                foreach (var piece in model.Pieces)
                    if (model.Figure.Loosen(piece) is { } part)
                    {
                        // Measures from a point below and behind the model, with its Z negated, so
                        // that pieces fly up and outwards. For a model at (-360, 0, -100) that
                        // point is (-360, -60, 200), and a piece at (-360, 60, 100) heads along
                        // (0, 120, -100). The next line makes the speed 600 whatever the distance.
                        var way = part.Position - (model.Transform.LocalPosition with { Z = -model.Transform.LocalPosition.Z } + new Vector3(0, -60, 100));
                        part.Velocity = way.Normalized * 600;
                        part.Spin = Rng.OnUnitSphere * 8;
                    }
            foreach (var model in Models.Skip(14)) model.SetDamageTextures(Models.IndexOf(model) < 21 ? 0.5f : 0.2f);
        }
    }
}
