namespace Game.Ui;

/// What the top bar shows by itself, and how its counters look.
[Authored]
public sealed class TopBarLook
{
    private const string Address = "Assets/Top.bar";

    public TopBarLayoutConfig Layout = new();
    public TopBarCurrenciesConfig Currencies = new();

    /// Has templates, which battles without a window can't load: read when the bar is built.
    public static AssetHandle<TopBarLook> Load()
    {
        Engine.Assets.Register(new DataLoader<TopBarLook>(".bar"));
        return Engine.Assets.LoadNow<TopBarLook>(Address);
    }

    /// The check itself knows only what has been asked for before.
    internal sealed class Rule : ContentRule
    {
        public override IEnumerable<string> FindFaults(Host host) => Load().Faults;
    }
}
