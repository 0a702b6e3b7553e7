/*
 * Starts a backend and the game on a fresh temporary folder, waits for a quiet menu, then fights
 * and aborts battles in a row. After each return to the menu `Held` reads the process's memory and
 * prints it, so that growth from battle to battle shows. `Frame` drives the game by one step for
 * every wait, and the readings after the first and last battle go to `Scores`.
 */
using Engine;
using Engine.Desktop;
using Engine.Ui;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Meta;
using Game.Ui;

namespace Bench;

/// Goes from the menu into five battles one after the other, and says what the game holds each time that it is back.
public static class Memory
{
    private const int Battles = 5, FramesOfFight = 240, FramesInMenu = 60;

    public static void Run(Window window)
    {
        GameFiles.Folder = Directory.CreateTempSubdirectory("memory").FullName;
        EngineConsole.Output = null;
        using var server = RealGame.StartBackend();
        using var host = RealGame.Open(window, server);

        ReachMenu();
        Held("The menu");
        for (int i = 1; i <= Battles; i++)
        {
            var battle = new DirectBattle(new HurriedClock(), "Grotto1", recording: null, fights: true, room: 1);
            battle.Follow(host);
            for (int frame = 0; !battle.HasBegun; frame++) Frame(frame);
            for (int frame = 0; frame < FramesOfFight; frame++) Frame(frame);
            battle.Leave(host);
            ClientLevelScene.FindCurrentClientScene()!.LocalPlayer!.EndLevel(GameOverProperties.ReasonType.Aborted);
            ReachMenu();
            double held = Held($"after battle {i}");
            // The label must equal a key of `Before` in `Scores`: with another value of `Battles`
            // the last one finds no earlier figure.
            if (i is 1 or Battles) Scores.Say(i == 1 ? "after a battle, MB" : $"after {Battles} battles, MB", held);
        }
        Directory.Delete(GameFiles.Folder, true);

        void Frame(int number)
        {
            // Each waiting loop counts from 0, so the limit holds for one wait, not for the whole
            // run.
            if (number == 20_000 || host.IsQuitting) throw new InvalidOperationException("The game doesn't go on.");
            window.Frame(host, 1 / 60f, readInput: false);
            Thread.Sleep(2);      // something is read in the background
        }

        void ReachMenu()
        {
            for (int quiet = 0, frame = 0; quiet < FramesInMenu; frame++)
            {
                Frame(frame);
                // Ten frames down and ten up make a new press every 20 frames, until the window is
                // gone.
                if (host.Scenes.FindFirst<BattleEndModal>() is not null && Interface.Current.Pointers.PlaceToPress("Go on") is { } on)
                    host.Input.Touch(0, on, isDown: frame % 20 < 10);
                else if (host.Scenes.FindFirst<MainMenuScene>()?.IsAsyncInitComplete() != SceneRoot.InitCompleteResult.Ready) quiet = 0;
                else if (Rozaru.Modals.Get()!.IsModalOpen()) Rozaru.Modals.Get()!.CloseAllModal(true, true);
                else quiet++;
            }
        }
    }

    /// Megabytes, with what the device's driver keeps in the process.
    private static double Held(string when)
    {
        // The collector's figure dates from its latest collection, whereas the working set is read
        // now.
        double all = Environment.WorkingSet / 1e6, heap = GC.GetGCMemoryInfo(GCKind.Any).TotalCommittedBytes / 1e6;
        Console.WriteLine($"{when,-20} {all,6:F0} MB, of it {heap,4:F0} MB managed");
        return all;
    }
}
