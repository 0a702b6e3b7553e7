/*
 * Finds OpenGL's functions at run time and offers them as raw pointers, beside a few helpers that
 * go through Rlgl. `Load` opens the system's library, keeps its handle in `_library` and has
 * `Find` resolve each pointer by name. Until that has run, with a context current, the pointers
 * are null and must not be called. Calls go straight to the driver: no argument is checked here,
 * and an error waits there until `GetError` asks. Bindings and switches belong to the context, so
 * what one caller sets stays set for the next.
 */
using System.Runtime.InteropServices;
using System.Text;
using Raylib_cs;

namespace Engine.Desktop;

/// The functions of OpenGL 3.3 that the drawing library has no way to, or only one with 16-bit indices.
public static unsafe class Gl
{
    public const uint Triangles = 4, UnsignedInt = 0x1405, UnsignedByte = 0x1401, Float = 0x1406, Rgba = 0x1908;
    public const uint ArrayBuffer = 0x8892, ElementBuffer = 0x8893, StreamDraw = 0x88E0, StaticDraw = 0x88E4;
    public const uint Blend = 0x0BE2, DepthTest = 0x0B71, ScissorTest = 0x0C11, CullFace = 0x0B44;
    public const uint ColorBit = 0x4000, DepthBit = 0x100;
    public const uint WholeDepth = DepthBit | 0x400;      // to clear: both lie in one picture, and one alone takes far longer
    public const uint ReadFramebuffer = 0x8CA8, DrawFramebuffer = 0x8CA9, Framebuffer = 0x8D40;
    public const uint Texture2D = 0x0DE1, Sampler = 0x8B5E, Texture0 = 0x84C0, PackAlignment = 0x0D05;
    public const uint Zero = 0, One = 1, OneMinusSourceColor = 0x0301, OneMinusSourceAlpha = 0x0303, DestinationColor = 0x0306;
    public const uint SourceAlpha = 0x0302, Add = 0x8006, LessOrEqual = 0x0203, Always = 0x0207, Clockwise = 0x0900, CounterClockwise = 0x0901;

    /// <summary>
    /// Zero until `Load` has opened the library; `Find` looks names up through it.
    /// </summary>
    private static nint _library;
    private static delegate* unmanaged<byte*, nint> _windowsLoader;

    /// <summary>
    /// Each signature must be the native one. The compiler can't compare them, and a wrong width or
    /// count spoils the call instead of throwing.
    /// </summary>
    public static delegate* unmanaged<uint, void> Enable, Disable, DepthFunc, FrontFace, BlendEquation, ActiveTexture, UseProgram, BindVertexArray, Clear;
    /// <summary>
    /// A native boolean is one byte: 0 stops writing to the depth buffer, 1 allows it.
    /// </summary>
    public static delegate* unmanaged<byte, void> DepthMask;
    public static delegate* unmanaged<void> Finish, Flush;
    public static delegate* unmanaged<uint, uint, void> BindBuffer, BindFramebuffer, BindTexture;
    public static delegate* unmanaged<uint, uint, uint, uint, void> BlendFuncSeparate;
    public static delegate* unmanaged<int, int, int, int, void> Viewport, Scissor;
    public static delegate* unmanaged<float, float, float, float, void> ClearColor;
    /// <summary>
    /// The size is in bytes, not in elements, and as wide as a pointer.
    /// </summary>
    public static delegate* unmanaged<uint, nint, void*, uint, void> BufferData;
    /// <summary>
    /// The count is of indices, not triangles. With an element buffer bound, the pointer is a byte
    /// offset into it.
    /// </summary>
    public static delegate* unmanaged<uint, int, uint, void*, void> DrawElements;
    public static delegate* unmanaged<int, int, int, int, uint, uint, void*, void> ReadPixels;
    public static delegate* unmanaged<uint, int, void> PixelStore;
    public static delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void> BlitFramebuffer;
    /// <summary>
    /// Place, count, numbers. The count is of whole vectors, so a single one passes 1 even through
    /// `Uniform4`.
    /// </summary>
    public static delegate* unmanaged<int, int, float*, void> Uniform1, Uniform2, Uniform3, Uniform4;
    /// <summary>
    /// The byte asks for transposing; 0 takes the sixteen floats column by column.
    /// </summary>
    public static delegate* unmanaged<int, int, byte, void*, void> UniformMatrix4;
    public static delegate* unmanaged<uint, uint, int*, void> GetProgram;
    public static delegate* unmanaged<uint, uint, int, int*, int*, uint*, byte*, void> GetActiveUniform;
    public static delegate* unmanaged<uint, int, float*, void> GetUniform;
    public static delegate* unmanaged<uint> GetError;
    private static delegate* unmanaged<uint, nint> _getString;
    private static delegate* unmanaged<uint, int*, void> _getInteger;

    public static GraphicsDevice Describe()
    {
        return new(Ask(0x1F01), Ask(0x1F00), "OpenGL", Ask(0x1F02));

        // Copies the driver's text into a managed string; a null pointer becomes an empty one.
        static string Ask(uint what) => Marshal.PtrToStringUTF8(_getString(what)) ?? "";
    }

    /// In MiB. Drivers that don't know the question leave an error behind.
    public static int CountMemory()
    {
        // Starts at zero because a driver that refuses the question writes nothing here, and the
        // answer is then 0.
        int kilobytes = 0;
        _getInteger(0x9048, &kilobytes);
        // Takes the refusal off the driver's record, or a later `GetError` would blame an innocent
        // call.
        GetError();
        // Rounded down to whole MiB: 1500 KiB give 1.
        return kilobytes / 1024;
    }

    /// The default program, or none, when it doesn't compile.
    public static uint Compile(string vertexCode, string fragmentCode)
    {
        // C strings end at a zero byte, which .NET strings don't carry, so it is added. The arrays
        // stay pinned only until the call returns.
        fixed (byte* vertex = Encoding.UTF8.GetBytes(vertexCode + '\0'), fragment = Encoding.UTF8.GetBytes(fragmentCode + '\0'))
            return Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
    }

    public static int FindUniform(uint program, string name)
    {
        // Gives -1 when the program has no active uniform of that name; setting a uniform at -1
        // does nothing.
        fixed (byte* text = Encoding.UTF8.GetBytes(name + '\0')) return Rlgl.GetLocationUniform(program, (sbyte*)text);
    }

    /// Needs a window's context. Throws with the name of what is missing.
    internal static void Load()
    {
        // The handle doubles as the mark that loading was begun, so further calls cost nothing.
        if (_library != 0) return;
        // Must come before the first `Find`, which reads the handle.
        _library = Library();

        // The casts are unchecked: in each line the name, the cast and the field have to agree. A
        // new function needs its field above and its line here.
        Enable = (delegate* unmanaged<uint, void>)Find("glEnable");
        Disable = (delegate* unmanaged<uint, void>)Find("glDisable");
        DepthFunc = (delegate* unmanaged<uint, void>)Find("glDepthFunc");
        FrontFace = (delegate* unmanaged<uint, void>)Find("glFrontFace");
        BlendEquation = (delegate* unmanaged<uint, void>)Find("glBlendEquation");
        ActiveTexture = (delegate* unmanaged<uint, void>)Find("glActiveTexture");
        UseProgram = (delegate* unmanaged<uint, void>)Find("glUseProgram");
        BindVertexArray = (delegate* unmanaged<uint, void>)Find("glBindVertexArray");
        Clear = (delegate* unmanaged<uint, void>)Find("glClear");
        Finish = (delegate* unmanaged<void>)Find("glFinish");
        Flush = (delegate* unmanaged<void>)Find("glFlush");
        DepthMask = (delegate* unmanaged<byte, void>)Find("glDepthMask");
        BindBuffer = (delegate* unmanaged<uint, uint, void>)Find("glBindBuffer");
        BindFramebuffer = (delegate* unmanaged<uint, uint, void>)Find("glBindFramebuffer");
        BindTexture = (delegate* unmanaged<uint, uint, void>)Find("glBindTexture");
        BlendFuncSeparate = (delegate* unmanaged<uint, uint, uint, uint, void>)Find("glBlendFuncSeparate");
        Viewport = (delegate* unmanaged<int, int, int, int, void>)Find("glViewport");
        Scissor = (delegate* unmanaged<int, int, int, int, void>)Find("glScissor");
        ClearColor = (delegate* unmanaged<float, float, float, float, void>)Find("glClearColor");
        BufferData = (delegate* unmanaged<uint, nint, void*, uint, void>)Find("glBufferData");
        DrawElements = (delegate* unmanaged<uint, int, uint, void*, void>)Find("glDrawElements");
        ReadPixels = (delegate* unmanaged<int, int, int, int, uint, uint, void*, void>)Find("glReadPixels");
        PixelStore = (delegate* unmanaged<uint, int, void>)Find("glPixelStorei");
        BlitFramebuffer = (delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void>)Find("glBlitFramebuffer");
        // The forms that read through a pointer give all four sizes one signature, which lets
        // `MaterialShader` choose among them in a switch.
        Uniform1 = (delegate* unmanaged<int, int, float*, void>)Find("glUniform1fv");
        Uniform2 = (delegate* unmanaged<int, int, float*, void>)Find("glUniform2fv");
        Uniform3 = (delegate* unmanaged<int, int, float*, void>)Find("glUniform3fv");
        Uniform4 = (delegate* unmanaged<int, int, float*, void>)Find("glUniform4fv");
        UniformMatrix4 = (delegate* unmanaged<int, int, byte, void*, void>)Find("glUniformMatrix4fv");
        GetProgram = (delegate* unmanaged<uint, uint, int*, void>)Find("glGetProgramiv");
        GetActiveUniform = (delegate* unmanaged<uint, uint, int, int*, int*, uint*, byte*, void>)Find("glGetActiveUniform");
        GetUniform = (delegate* unmanaged<uint, int, float*, void>)Find("glGetUniformfv");
        GetError = (delegate* unmanaged<uint>)Find("glGetError");
        _getString = (delegate* unmanaged<uint, nint>)Find("glGetString");
        _getInteger = (delegate* unmanaged<uint, int*, void>)Find("glGetIntegerv");
    }

    private static nint Library()
    {
        // Tried in order, and the first that loads wins. On Linux the versioned names come before
        // the bare one, which often exists only with development packages.
        string[] names = OperatingSystem.IsWindows() ? ["opengl32.dll"]
            : OperatingSystem.IsMacOS() ? ["/System/Library/Frameworks/OpenGL.framework/OpenGL"]
            : ["libGL.so.1", "libOpenGL.so.0", "libGL.so"];
        foreach (var name in names)
            if (NativeLibrary.TryLoad(name, out var library)) return library;
        // Reached only when every candidate failed, though the message names just the first.
        throw new WindowException($"The library {names[0]} is missing.");
    }

    /// <summary>
    /// Asks the library's own exports first, then on Windows the driver, and throws if neither
    /// knows the name, so a returned pointer is never zero.
    /// </summary>
    private static nint Find(string name)
    {
        if (NativeLibrary.TryGetExport(_library, name, out var function)) return function;

        // Windows exports only the oldest functions; the rest come from the driver.
        if (OperatingSystem.IsWindows())
        {
            _windowsLoader = (delegate* unmanaged<byte*, nint>)NativeLibrary.GetExport(_library, "wglGetProcAddress");
            // `wglGetProcAddress` takes a zero-terminated ANSI name and answers for the current
            // context, which is why a window must exist by now. Zero means unknown and falls
            // through to the exception.
            fixed (byte* text = System.Text.Encoding.ASCII.GetBytes(name + '\0')) function = _windowsLoader(text);
            if (function != 0) return function;
        }
        throw new WindowException($"The graphics driver has no {name}: it needs OpenGL 3.3.");
    }
}
