using Economy;
using Engine.Ui;
using Game.Floor;

namespace Game.Ui;

public sealed partial class TopBarService
{
    private const int Order = 100;                       // above the pages, below flying texts
    private const float LineHeight = 118, Margin = 12;   // logical units, as in the line's template

    private void BuildLook()
    {
        _rootCanvas = Canvas.Create("Top bar", Order, Scene);
        _rootCanvas.Transform.SetParent(Transform, keepWorld: false);
        _bar = _rootCanvas.Transform.AddRect("Bar").Top(LineHeight + Margin);

        (_lineTemplate, _flexibleSpaceTemplate) = (Need("Menu/TopBar/Line"), Need("Menu/TopBar/Space"));
        (_fallbackGameCurrencyTemplate, _plainCounterTemplate) = (Need("Menu/TopBar/Counter"), Need("Menu/TopBar/PlainCounter"));
        _defaultCurrenciesConfig = new TopBarCurrenciesConfig
        {
            _serializeEntries =
            [
                new() { CurrencyId = Id(Currencies.Energy),
                    Config = new CurrencyConfig { Template = Need("Menu/TopBar/RefillCounter"), AmountTextFromat = "{0}/{1}" } },
                new() { CurrencyId = Id(Currencies.Gold), Config = new CurrencyConfig() },
                new() { CurrencyId = Id(Currencies.Gems), Config = new CurrencyConfig() },
                new() { CurrencyId = Id(Currencies.HeroExperience), Config = new CurrencyConfig() },
                new() { CurrencyId = Id(Currencies.PlayerExperience), Config = new CurrencyConfig { Template = _plainCounterTemplate } },
                new() { CurrencyId = Id(Currencies.Mana), Config = new CurrencyConfig() },
                new() { CurrencyId = Id(Currencies.SpinTicket), Config = new CurrencyConfig() },
            ],
        };
        _defaultLayoutConfig = new TopBarLayoutConfig
        {
            LayoutConfig =
            [
                new()
                {
                    Rows =
                    [
                        new() { EntryType = TopBarLayoutConfig.EEntryType.Template, Template = Need("Menu/TopBar/PlayerProfileWidget") },
                        new() { CurrencyId = Id(Currencies.Energy) },
                        new() { CurrencyId = Id(Currencies.Gold) },
                        new() { CurrencyId = Id(Currencies.Gems) },
                    ],
                },
            ],
        };
    }

    private static CurrencyEnumRef Id(CurrencyEnum currency) => new() { currentValue = currency };

    private static Template Need(string address)
    {
        var load = Engine.Assets.LoadNow<Template>(address);
        return load.Result ?? throw new InvalidOperationException($"The top bar needs {address}.", load.Error);
    }
}
