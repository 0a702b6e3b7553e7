/*
 * Rearranges the bar for a new layout. SetLayoutConfig hides everything, then ElementOf finds or
 * makes the object for each entry, and SetLineAndRow puts it in its line and shows it. Counters
 * and template instances are kept by currency and template, so one that is listed twice ends up in
 * its last place only.
 */
namespace Game.Ui;

/// Everything in the bar is made once and put where the layout wants it.
public sealed partial class TopBarService
{
    private void SetLayoutConfig(TopBarLayoutConfig layout)
    {
        if (layout == _currentLayoutConfig) return;
        // Before the hiding, because it switches the counters that gave up their places on again.
        SendGuestsAway();
        foreach (var line in _lines)
        {
            foreach (var element in line.Transform.Children) element.Object.ActiveSelf = false;
            line.ActiveSelf = false;
        }
        for (int line = 0; line < layout.LayoutConfig.Count; line++)
            for (int row = 0; row < layout.LayoutConfig[line].Rows.Count; row++)
                if (ElementOf(layout.LayoutConfig[line].Rows[row]) is { } element) SetLineAndRow(element, line, row);
        // Set last: GetCounter still needs the previous layout to tell which counters are new.
        _currentLayoutConfig = layout;
    }

    private SceneObject? ElementOf(TopBarLayoutConfig.LayoutEntry entry) => entry.EntryType switch
    {
        TopBarLayoutConfig.EEntryType.Template => GetTemplateInstance(entry.Template!),
        TopBarLayoutConfig.EEntryType.FlexibleSpace => GetFlexibleSpace(),
        TopBarLayoutConfig.EEntryType.GameCurrency => GetCounter(entry),
        _ => throw new ArgumentOutOfRangeException(nameof(entry), entry.EntryType, "No kind of entry."),
    };

    private SceneObject? GetCounter(TopBarLayoutConfig.LayoutEntry entry)
    {
        // Entries without a valid currency or a config are left out, and the rest of the layout is
        // still built.
        if (entry.CurrencyId.IsInvalid) return null;
        var currency = (CurrencyEnum)entry.CurrencyId;
        if (_defaultCurrenciesConfig.GetCurrencyConfig(currency) is not { } config)
        {
            _logger?.Error($"Missing currency config for '{NameOf(currency)}'");
            return null;
        }
        var counter = _currencies.GetOrAdd(currency, () => (config.Template ?? _fallbackGameCurrencyTemplate).Instantiate<UIGameCurrency>(_bar));
        counter.Setup(currency, config, UIGameCurrency.ValueSource.PlayerInventory);
        // Only for counters that the previous layout lacked; with the first layout there is none
        // to compare, and Show isn't called.
        if (_currentLayoutConfig?.HasLayoutEntry(entry) == false) counter.Show(true);
        return counter.Object;
    }

    private SceneObject GetFlexibleSpace()
    {
        foreach (var space in _flexibleSpaces)
            if (!space.ActiveSelf) return space;
        var made = _flexibleSpaceTemplate.Instantiate(_bar);
        _flexibleSpaces.Add(made);
        return made;
    }

    private SceneObject GetTemplateInstance(Template template) => _templateInstances.GetOrAdd(template, () => template.Instantiate(_bar));

    private void SetLineAndRow(SceneObject element, int line, int row)
    {
        while (_lines.Count <= line) AddLine();
        element.Transform.SetParent(_lines[line].Transform, keepWorld: false);
        element.Transform.SiblingIndex = row;
        _lines[line].ActiveSelf = element.ActiveSelf = true;
    }

    private void AddLine()
    {
        // The count before adding is the new line's index: the third line sits two line heights
        // below the first.
        var made = _lineTemplate.Instantiate(_bar);
        ((UiRect)made.Transform).AnchoredPosition = new Vector2(0, -Margin - _lines.Count * LineHeight);
        _lines.Add(made);
    }
}
