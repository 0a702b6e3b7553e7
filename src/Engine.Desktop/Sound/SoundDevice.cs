using System.Net.Sockets;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// The loudspeakers. Hosts take turns with them; where there are none, the game plays silently.
/// A thread of their own opens and closes them, and opens them anew when sound no longer flows: nobody else ever waits for a sound server.
internal static unsafe class SoundDevice
{
    private const int ChunkLength = 1024;      // samples at a time: short enough for taps to be heard at once

    // Milliseconds
    private const int FadeOut = 60;            // the last chunks need them
    private const int Patience = 1000;         // for a device that closes
    private const int BetweenLooks = 1000;
    private const int MostBetweenTries = 32_000;
    private const int FewSilentLooks = 3;      // a device that asks for nothing meanwhile is gone

    private static readonly AutoResetEvent _leaves = new(false);
    private static volatile SoundMixer? _mixer;
    private static volatile int _chunks;
    private static Thread? _keeper;

    public static void Serve(SoundMixer mixer)
    {
        _mixer = mixer;
        if (_keeper is not null) return;
        _keeper = new Thread(Keep) { IsBackground = true, Name = "Loudspeakers" };
        _keeper.Start();
    }

    public static void Close()
    {
        if (_keeper is null) return;
        if (_mixer is { HasOutput: true } mixer)
        {
            mixer.IsPaused = true;
            Thread.Sleep(FadeOut);
        }
        _mixer = null;
        _leaves.Set();
        _keeper.Join(Patience);
        _keeper = null;
    }

    private static void Keep()
    {
        try { Keep(SoundLibrary.Usual); }
        catch (Exception error) { EngineConsole.Error(error, "The game plays silently"); }
    }

    private static void Keep(SoundLibrary library)
    {
        if (!Open(library))
        {
            const string silent = "There is no sound device: the game plays silently.";
            EngineConsole.Warning(silent);
            if (EngineConsole.Output is null) Console.Error.WriteLine(silent);      // other warnings are for the log alone

            // A sound server may start after the game. Each try can bring complaints of the system's own, so they get rarer.
            int wait = BetweenLooks;
            do
            {
                if (_leaves.WaitOne(wait)) return;
                wait = Math.Min(2 * wait, MostBetweenTries);
            }
            while (!Open(library));
        }

        bool isOpen = true;
        int mostSilentLooks = FewSilentLooks;
        for (int seen = -1, silentLooks = 0; !_leaves.WaitOne(BetweenLooks);)
        {
            silentLooks = seen == _chunks ? silentLooks + 1 : 0;
            seen = _chunks;
            if (silentLooks < mostSilentLooks) continue;
            if (isOpen)
            {
                EngineConsole.Info("The sound device has gone.");
                mostSilentLooks *= 2;      // it may only sleep, and a new one with it
                if (_mixer is { } mixer) mixer.HasOutput = false;
                if (!Closes(library))
                {
                    if (!OperatingSystem.IsLinux()) return;
                    library = SoundLibrary.Another();
                }
            }
            isOpen = Open(library);
            silentLooks = 0;
        }
        if (isOpen) library.Close();
    }

    /// The thread of a device that is silent waits for its server, and whoever closes that device waits for the thread.
    private static bool Closes(SoundLibrary library)
    {
        var closing = new Thread(library.Close) { IsBackground = true };
        closing.Start();
        return closing.Join(Patience);
    }

    private static bool Open(SoundLibrary library) => MayHaveDevice && library.Open(SoundClip.Rate, ChunkLength, &Fill);

    /// Asking for a device that can't be there costs time, and complaints of the system's own.
    private static bool MayHaveDevice
    {
        get
        {
            if (!OperatingSystem.IsLinux() || Directory.Exists("/dev/snd")) return true;
            const string local = "unix:";
            var runtime = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "";
            // It may name several, one after the other: then the library finds out.
            return Environment.GetEnvironmentVariable("PULSE_SERVER") is { } server
                ? !server.StartsWith(local) || server.Contains(' ') || Answers(server[local.Length..])
                : Answers(Path.Combine(runtime, "pulse", "native")) || Answers(Path.Combine(runtime, "pipewire-0"));
        }
    }

    /// A server that has crashed leaves its socket behind.
    private static bool Answers(string socket)
    {
        if (!File.Exists(socket)) return false;
        try
        {
            using var line = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
            line.Connect(new UnixDomainSocketEndPoint(socket));
            return true;
        }
        catch (SocketException) { return false; }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* samples, uint count)
    {
        var room = new Span<float>(samples, (int)count * 2);
        room.Clear();
        _chunks++;
        if (_mixer is not { } mixer) return;
        try
        {
            mixer.HasOutput = true;
            mixer.Mix(room);
        }
        catch (Exception error)
        {
            // Out of here it would end the process; so the game goes on silently.
            (_mixer, mixer.HasOutput) = (null, false);
            EngineConsole.Error(error, "The loudspeakers");
        }
    }
}
