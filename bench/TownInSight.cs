/*
 * Prepares a saved player with a grown town, starts the game on it and times frames in several
 * situations. Once the menu is quiet, it measures the page of battles, the town as it appears, at
 * rest, dragged and under the wheel, and the first page again. The local `Measure` prints frame
 * times for each, and `Shares` splits the frames of the menu and of the resting town into parts.
 * The order matters, as each step starts from the page that the last one left.
 */
using System.Diagnostics;
using Engine;
using Engine.Desktop;
using Game.Floor;
using Game.Meta;
using Game.Ui;
using LocalBackend;
using MenuPanel = Proto.MainMenuScene.Types.Panel;

namespace Bench;

/// Looks at a grown town, drags it about, and turns to another page: how long frames take, and what is left of the town then.
public static class TownInSight
{
    private const int Frames = 200;

    public static void Run(Window window)
    {
        GameFiles.Folder = Directory.CreateTempSubdirectory("town").FullName;
        EngineConsole.Output = null;
        var past = new BackendPlayer();
        past.Inventory.Player.Level = 40;
        past.Inventory.TutorialsSeen = ulong.MaxValue;
        // Currencies without a cap get 100,000; the others are filled up.
        foreach (var held in past.Inventory.GameCurrencies) held.Count = held.Cap > 0 ? held.Cap : 100_000;
        new Town(past).Grow(3);
        // Saved and closed before the backend starts on the same folder, so that it finds this
        // player there.
        using (var store = new PlayerStore(GameFiles.PathOf("backend"))) store.Save("", past.Documents);

        using var server = RealGame.StartBackend();
        using var host = RealGame.Open(window, server);
        var shares = new Shares(host, window);

        // Asks for 100 frames in all with the menu ready and no window open; an interruption
        // doesn't set the count back.
        for (int quiet = 0, i = 0; quiet < 100; i++)
        {
            if (i == 20_000 || host.IsQuitting) throw new InvalidOperationException("No menu came.");
            window.Frame(host, 1 / 60f, readInput: false);
            if (host.Scenes.FindFirst<MainMenuScene>()?.IsAsyncInitComplete() != SceneRoot.InitCompleteResult.Ready) Thread.Sleep(2);
            else if (Rozaru.Modals.Get()!.IsModalOpen()) Rozaru.Modals.Get()!.CloseAllModal(true, true);
            else quiet++;
        }
        Measure("The page of battles");
        shares.Measure("the menu", Frames, Frame);
        MainMenuScene.Instance!.GoToPanel(MenuPanel.HomeBase);
        // Without a warm-up the first frames after the change of page count, which are the ones of
        // interest here.
        Measure("The town as it appears", warmUp: 0);
        Measure("The town at rest");
        shares.Measure("the town", Frames, Frame);
        int step = 0;
        // The finger sways by up to 250 across and 300 down around the middle; at step 1 it is
        // about 25 to the right. `++step` is evaluated first, so both coordinates use the same
        // step.
        Measure("The town under a finger", each: () => host.Input.Touch(0,
            (Vector2)host.Screen.Size / 2 + new Vector2(MathF.Sin(++step * 0.1f) * 250, MathF.Cos(step * 0.13f) * 300), isDown: true));
        // Lifts the finger, or the town would still be held during the next measurement.
        host.Input.Touch(0, (Vector2)host.Screen.Size / 2, isDown: false);
        step = 0;
        Measure("The town under the wheel", each: () =>
        {
            host.Input.Move((Vector2)host.Screen.Size / 2);
            host.Input.Scroll = MathF.Sin(++step * 0.05f) * 0.6f;
        });
        MainMenuScene.Instance.GoToPanel(MenuPanel.Battle);
        Measure("The page of battles again");
        Directory.Delete(GameFiles.Folder, true);

        void Frame() => window.Frame(host, 1 / 60f, readInput: false);

        void Measure(string what, int warmUp = 60, Action? each = null)
        {
            for (int i = 0; i < warmUp; i++) Frame();
            var (times, watch) = (new List<double>(), new Stopwatch());
            var (bytes, used) = (GC.GetAllocatedBytesForCurrentThread(), Environment.CpuUsage.TotalTime);
            for (int i = 0; i < Frames; i++)
            {
                // Runs before the watch restarts: the input's own cost is missing from the frame
                // times, but is in the processor time and bytes.
                each?.Invoke();
                watch.Restart();
                Frame();
                times.Add(watch.Elapsed.TotalMilliseconds);
            }
            times.Sort();
            // Of 200 sorted times, index 100 is the median and index 198 the second longest.
            Console.WriteLine($"{what,-28} {times[Frames / 2],6:F1} ms a frame, one in a hundred {times[Frames * 99 / 100],6:F1} ms, all cores {(Environment.CpuUsage.TotalTime - used).TotalMilliseconds / Frames,6:F1} ms, {(GC.GetAllocatedBytesForCurrentThread() - bytes) / Frames} bytes");
        }
    }
}
