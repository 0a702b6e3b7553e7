using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static Raylib_cs.Raylib;

namespace Engine.Desktop;

/// The loudspeakers. Hosts take turns with them; where there are none, the game plays silently.
internal static unsafe class SoundDevice
{
    private const int ChunkLength = 1024;      // samples at a time: short enough for taps to be heard at once

    private const int FadeOut = 60;            // milliseconds that the last chunks need

    private static readonly Lazy<Task<bool>> Opening = new(() => Task.Run(Open));
    private static volatile SoundMixer? _mixer;

    public static void Serve(SoundMixer mixer)
    {
        _mixer = mixer;
        Opening.Value.ContinueWith(opened => mixer.HasOutput = opened.Result, TaskScheduler.Default);
    }

    public static void Close()
    {
        bool isOpen = Opening is { IsValueCreated: true, Value.Result: true };
        if (isOpen && _mixer is { } mixer)
        {
            mixer.IsPaused = true;
            Thread.Sleep(FadeOut);
        }
        _mixer = null;
        if (isOpen) CloseAudioDevice();
    }

    private static bool Open()
    {
        if (MayHaveDevice) InitAudioDevice();
        if (!IsAudioDeviceReady())
        {
            const string silent = "There is no sound device: the game plays silently.";
            EngineConsole.Warning(silent);
            if (EngineConsole.Output is null) Console.Error.WriteLine(silent);      // other warnings are for the log alone
            return false;
        }
        SetAudioStreamBufferSizeDefault(ChunkLength);
        var stream = LoadAudioStream(SoundClip.Rate, 32, 2);
        SetAudioStreamCallback(stream, &Fill);
        PlayAudioStream(stream);
        return true;
    }

    /// Asking for a device that can't be there costs time, and complaints of the system's own.
    private static bool MayHaveDevice
    {
        get
        {
            if (!OperatingSystem.IsLinux()) return true;
            var runtime = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "";
            return Directory.Exists("/dev/snd") || Environment.GetEnvironmentVariable("PULSE_SERVER") is not null
                || File.Exists(Path.Combine(runtime, "pulse", "native")) || File.Exists(Path.Combine(runtime, "pipewire-0"));
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* samples, uint count)
    {
        var room = new Span<float>(samples, (int)count * 2);
        room.Clear();
        if (_mixer is not { } mixer) return;
        try { mixer.Mix(room); }
        catch (Exception error)
        {
            // Out of here it would end the process; so the game goes on silently.
            (_mixer, mixer.HasOutput) = (null, false);
            EngineConsole.Error(error, "The loudspeakers");
        }
    }
}
