/*
 * Fills a dialog with running figures to try out animation. `Build` strews them along a diagonal,
 * since one random share serves for both anchor coordinates, and starts them all with the same
 * motion. The last one made stays in `_anim`, and `Update` changes its motion when a touch begins.
 */
using Engine.Figures;
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.DevTools;

/// Ten figures that run at once, and one that takes another motion with each touch.
[Dialog("DevAnimTestModal")]
public sealed class DevAnimTestModal : Modal
{
    private const int Runners = 10;

    private FigureView? _anim;

    public static DevAnimTestModal Open() => UIModalService.Open<DevAnimTestModal>();

    protected override void Build()
    {
        var content = Transform.AddRect("Content").Fill();
        // `<=` gives eleven rounds: ten runners, and the one that answers touches.
        for (int i = 0; i <= Runners; i++)
        {
            // Slightly different speeds make the runners drift out of step.
            float speed = Rng.Range(0.9f, 1.1f), share = Rng.Range(0f, 1f);
            var place = content.AddRect("Runner");
            place.Center(new Vector2(share, share), Vector2.Zero, new Vector2(100, 100));
            var figure = place.Object.Add<FigureView>(view => view.Figure = Engine.Assets.LoadNow<Figure>("figures/cast/odo").Result);
            figure.Player?.Play("Run");
            // A figure without a player keeps its place but gets neither motion nor speed.
            if (figure.Player is { } player) player.Speed = speed;
            _anim = figure;
        }
        var ok = GameKit.Button(content, "go", LocalizationEntries.UI_OK, OnClosePressed);
        ok.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 40), new Vector2(340, 130));
    }

    protected override void Update()
    {
        base.Update();
        // Only the first pointer counts, and only while its phase is `Pressed`. With no pointer,
        // figure or player the pattern fails and nothing happens.
        if (Host.Input.Pointers is [{ Phase: PointerPhase.Pressed }, ..] && _anim is { Player: { } player, Figure: { } shown })
            player.Play(shown.Motions.ElementAt(Rng.Range(0, shown.Motions.Count)));
    }

    public override void OnBackPressed() => OnClosePressed();
}
