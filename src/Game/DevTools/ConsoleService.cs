/*
 * Collects log messages and feeds them to the console dialog. The logger is created at init but
 * starts only in OnDependencyReady, when it has a clock to stamp messages with. OpenConsole hands
 * over the messages kept so far and then attaches the dialog for new ones; CloseConsole detaches
 * it.
 */
using Game.Floor;

namespace Game.DevTools;

/// Keeps the engine's last messages for the developer console.
public sealed partial class ConsoleService : Service<TimeService>
{
    private ConsoleLogger? _consoleLogger;
    private DevConsoleModal? _openModal;

    public override void OnInitService(ServiceRef<TimeService> timeService)
    {
        _consoleLogger = new ConsoleLogger();
        SignalReady();
    }

    protected override void OnDependencyReady(ServiceRef<TimeService> timeService)
    {
        _consoleLogger!.SetTimeStampGetter(timeService.Get()!.GetUnixTime);
        _consoleLogger.StartLogging();
    }

    public override void OnDestroyService()
    {
        _openModal = null;
        _consoleLogger?.Dispose();
        _consoleLogger = null;
    }

    public void OpenConsole()
    {
        if (_consoleLogger is not { } logger || DevConsoleModal.Open() is not { } modal) return;
        _openModal = modal;
        modal.Setup(logger.Logs);
        logger.AttachUI(modal.AppendLog);
        modal.OnClosedCallback += CloseConsole;
    }

    /// <summary>
    /// Called back when the dialog closes; it lets go of the dialog and doesn't close it.
    /// </summary>
    public void CloseConsole()
    {
        _consoleLogger?.DetachUI();
        _openModal = null;
    }
}
