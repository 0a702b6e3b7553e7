/*
 * Builds the scenes of animated figures and times them drawn or only posed. FigureScene.Cast loads
 * the figures, and FigureScene.Open sets them in a courtyard in rows, gives each a motion and
 * keeps the fight going. BattleOf13 and CrowdOf200 differ only in the count and the asset variant
 * they pass to it. Posing takes the cast without any scene objects and advances bare players
 * itself.
 */
using Battles;
using Engine;
using Engine.Figures;

namespace Bench;

/// A battle: figures that fight in a room, seen from above.
public sealed class BattleOf13 : Benchmark
{
    public override string What => "13 figures in their room";
    public override void Open(Host host) => FigureScene.Open(host, 13, "");
}

public sealed class CrowdOf200 : Benchmark
{
    public override string What => "200 figures in a room";
    public override void Open(Host host) => FigureScene.Open(host, 200, "[coarse]");
}

/// What posing costs without drawing.
public sealed class Posing : Benchmark
{
    private const int Rounds = 100;

    public override string What => $"posing 13 figures, {Rounds} times";

    public override void Open(Host host)
    {
        var players = FigureScene.Cast(13, "").Select(figure => new FigurePlayer(figure)).ToArray();
        foreach (var player in players) player.Play("CombatRun");
        host.At(FramePhase.Animate, () =>
        {
            for (int round = 0; round < Rounds; round++)
                foreach (var player in players)
                {
                    player.Advance(1 / 60f);
                    player.Place(Matrix.Identity);
                }
        });
    }
}

internal static class FigureScene
{
    private static readonly string[] Names = ["odo", "hulda", "tansy", "ambrose", "nix", "grubbin", "mossback", "sporrel", "knitwick", "hushlet"];

    /// <summary>
    /// Names repeat after the tenth, so figure 10 is "odo" again. The sequence is lazy: each figure
    /// is loaded when the caller reaches it.
    /// </summary>
    public static IEnumerable<Figure> Cast(int count, string kind) =>
        Enumerable.Range(0, count).Select(i => Assets.LoadNow<Figure>($"figures/cast/{Names[i % Names.Length]}{kind}").Result!);

    public static void Open(Host host, int count, string kind)
    {
        var ground = new SceneObject("Room").Add<RoomView>(view => view.Room = Assets.LoadNow<Room>("figures/rooms/courtyard").Result).Transform;
        BattleEye.Open(host, ground);

        // Gives 3 columns for 13 figures (√8.45 ≈ 2.9) and 12 for 200 (√130 ≈ 11.4). Max keeps the
        // divisor above zero when count is 0.
        int columns = Math.Max(1, (int)MathF.Ceiling(MathF.Sqrt(count * 0.65f))), i = 0;
        string[] motions = ["CombatRun", "CombatStand", "Attack", "Walk"];
        foreach (var figure in Cast(count, kind))
        {
            var view = new SceneObject("Figure", ground).Add<FigureView>(view => (view.Figure, view.Team) = (figure, i % 2 == 0 ? Team.Ours : Team.Theirs));
            // Figure 4 of 13 stands in column 1 and row 1: x = 1.5 / 3 * 800 - 400 = 0, z = 1 *
            // 1300 / 5 - 550 = -290. The row relies on the whole-number division i / columns.
            view.Transform.LocalPosition = new Vector3((i % columns + 0.5f) / columns * 800 - 400, 0, i / columns * 1300f / (count / columns + 1) - 550);
            view.Transform.LocalScale = Vector3.One * (count > 50 ? 0.6f : Room.FigureSize);
            view.Player!.Play(motions[i % motions.Length]);
            // Each strike starts the next attack from its beginning, so the attackers don't fall
            // idle while frames are timed.
            view.Player.Struck += player => player.Play("Attack", restart: true);
            i++;
        }
    }
}
