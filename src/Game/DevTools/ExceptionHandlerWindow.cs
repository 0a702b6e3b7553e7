using Engine.Ui;
using Game.Floor;

namespace Game.DevTools;

/// Listens to everything that is logged. Players get the error screen for an exception; developers a dialog with what led to it.
public sealed partial class ExceptionHandlerWindow : Component
{
    public static bool UseFriendlyExceptionHandling = true;

    private bool _hookedUp;

    // Developers
    private readonly List<int> _ignoredExceptions = [];
    private readonly string?[] _logTail = new string?[TailLength];
    private int _logTailNext, _counter, _currentExceptionHash;
    private bool _ignoreAll;
    private Canvas? _canvas;
    private SceneObject _modalGroup = null!, _smallVersion = null!, _largeVersion = null!;
    private Image _backdrop = null!;
    private Label _text = null!, _smallText = null!, _logText = null!, _versionText = null!, _topText = null!;

    protected override void OnCreated()
    {
        if (!UseFriendlyExceptionHandling) BuildDialog();
        EngineConsole.Written += OnWritten;
        _hookedUp = true;
    }

    protected override void OnDestroyed() => Unhook();

    public void Unhook()
    {
        if (!_hookedUp) return;
        _hookedUp = false;
        EngineConsole.Written -= OnWritten;
    }

    /// What other threads write is handled in the next frame.
    private void OnWritten(string text, string stackTrace, ConsoleKind kind)
    {
        if (Host.IsMainThread) Handle(text, stackTrace, kind);
        else Host.Tasks.Post(_ => Handle(text, stackTrace, kind), null);
    }

    private void Handle(string text, string stackTrace, ConsoleKind kind)
    {
        if (!_hookedUp) return;
        if (UseFriendlyExceptionHandling) HandleExceptionInAFriendlyWay(text, stackTrace, kind);
        else HandleException(text, stackTrace, kind);
    }

    private static string LineOf(string logString, ConsoleKind type) => type == ConsoleKind.Info ? logString : $"{type}:{logString}";

    public void HandleExceptionInAFriendlyWay(string logString, string stackTrace, ConsoleKind type)
    {
        CrashReporter.Log(LineOf(logString, type));
        if (type != ConsoleKind.Exception || Game.Backend.ReplyGuard.Takes()) return;
        EngineConsole.Info($"HandleException => {type}, {logString}\n----------\n{stackTrace}");
        SomethingWentWrong.Show("{0}", logString);
    }
}
