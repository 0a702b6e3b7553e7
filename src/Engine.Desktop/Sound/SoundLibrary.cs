using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Desktop;

/// The drawing library's half that plays sounds. It knows one device, and can be loaded again where that one never lets go.
internal sealed unsafe class SoundLibrary
{
    private const string Name = "raylib";
    private readonly nint _library;

    private SoundLibrary(nint library) => _library = library;

    public static SoundLibrary Usual => new(NativeLibrary.Load(Name, typeof(Raylib).Assembly, null));

    /// With a memory of its own. Only on Linux, where a file may go while it is in use.
    public static SoundLibrary Another()
    {
        string known = File.ReadLines("/proc/self/maps").First(static line => line.EndsWith($"lib{Name}.so"));
        string copy = Path.GetTempFileName();
        try
        {
            File.Copy(known[known.IndexOf('/')..], copy, overwrite: true);
            var another = new SoundLibrary(NativeLibrary.Load(copy));
            ((delegate* unmanaged[Cdecl]<int, void>)another["SetTraceLogLevel"])((int)TraceLogLevel.None);
            return another;
        }
        finally { File.Delete(copy); }
    }

    private nint this[string function] => NativeLibrary.GetExport(_library, function);

    /// False where there are no loudspeakers.
    public bool Open(int rate, int chunk, delegate* unmanaged[Cdecl]<void*, uint, void> fill)
    {
        ((delegate* unmanaged[Cdecl]<void>)this["InitAudioDevice"])();
        if (((delegate* unmanaged[Cdecl]<byte>)this["IsAudioDeviceReady"])() == 0) return false;
        ((delegate* unmanaged[Cdecl]<int, void>)this["SetAudioStreamBufferSizeDefault"])(chunk);
        var stream = ((delegate* unmanaged[Cdecl]<uint, uint, uint, AudioStream>)this["LoadAudioStream"])((uint)rate, 32, 2);
        ((delegate* unmanaged[Cdecl]<AudioStream, delegate* unmanaged[Cdecl]<void*, uint, void>, void>)this["SetAudioStreamCallback"])(stream, fill);
        ((delegate* unmanaged[Cdecl]<AudioStream, void>)this["PlayAudioStream"])(stream);
        return true;
    }

    public void Close() => ((delegate* unmanaged[Cdecl]<void>)this["CloseAudioDevice"])();
}
