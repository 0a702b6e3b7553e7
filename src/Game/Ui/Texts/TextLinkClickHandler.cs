/*
 * Passes taps on a label's links to the listeners of OnLinkClicked, from OnCreated until
 * OnDestroyed.
 */
using Engine.Ui;

namespace Game.Ui;

/// Hears of taps on the links in a text. What a link means is its owner's business.
public sealed partial class TextLinkClickHandler : Component
{
    public delegate void LinkEventDelegate(string linkId);

    private readonly Dictionary<string, Action?> _actions = [];
    private Label? _textRef;

    public event LinkEventDelegate? OnLinkClicked;

    /// <summary>
    /// Looked up on first use, so it works before OnCreated too; the label has to be on the same
    /// object.
    /// </summary>
    public Label TextRef => _textRef ??= Get<Label>()!;

    protected override void OnCreated()
    {
        TextRef.TakesHits = true;
        TextRef.LinkClicked += OnClicked;
    }

    protected override void OnDestroyed() => TextRef.LinkClicked -= OnClicked;

    private void OnClicked(string linkId)
    {
        _actions.GetValueOrDefault(linkId)?.Invoke();
        OnLinkClicked?.Invoke(linkId);
    }
}

public static class TextLabelLinkExtension
{
    /// <summary>
    /// Repeated calls give the same handler, so listeners on one label share it.
    /// </summary>
    public static TextLinkClickHandler GetOrAddTextLinkClickHandler(this Label label) => label.Object.GetOrAdd<TextLinkClickHandler>();
}
