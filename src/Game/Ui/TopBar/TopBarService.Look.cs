/*
 * Builds the bar's canvas and loads the templates and default configs that the rest of the service
 * works with. OnCreated runs BuildLook before it stores the default layout as the scene's state,
 * and any asset that fails to load stops it with an exception.
 */
using Engine.Ui;

namespace Game.Ui;

public sealed partial class TopBarService
{
    private const int Order = 100;                       // above the pages, below flying texts
    private const float LineHeight = 118, Margin = 12;   // logical units, as in the line's template

    private void BuildLook()
    {
        _rootCanvas = Canvas.Create("Top bar", Order, Scene);
        _rootCanvas.Transform.SetParent(Transform, keepWorld: false);
        // One line and its margin: 118 + 12 = 130 logical units.
        _bar = _rootCanvas.Transform.AddRect("Bar").Top(LineHeight + Margin);

        (_lineTemplate, _flexibleSpaceTemplate) = (Need("Menu/TopBar/Line"), Need("Menu/TopBar/Space"));
        (_fallbackGameCurrencyTemplate, _plainCounterTemplate) = (Need("Menu/TopBar/Counter"), Need("Menu/TopBar/PlainCounter"));
        var load = TopBarLook.Load();
        var look = load.Result ?? throw new InvalidOperationException("The top bar can't be read.", load.Error);
        (_defaultLayoutConfig, _defaultCurrenciesConfig) = (look.Layout, look.Currencies);
    }

    /// <summary>
    /// Turns a failed load into an exception that names the address and keeps the load error as its
    /// cause.
    /// </summary>
    private static Template Need(string address)
    {
        var load = Engine.Assets.LoadNow<Template>(address);
        return load.Result ?? throw new InvalidOperationException($"The top bar needs {address}.", load.Error);
    }
}
