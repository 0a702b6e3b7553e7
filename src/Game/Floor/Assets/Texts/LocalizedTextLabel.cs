using Engine.Ui;
using Proto.L10n;
using Proto.Vantor;

namespace Game.Floor;

/// A label that shows a localized key, or a plain text. It resolves its key once and does not follow the language afterwards.
public partial class LocalizedTextLabel : Label
{
    [Authored("Key")] private LocalizedKey? _localizedKey;
    [Authored] private bool _useAsNonLocalizedText, _setTextBeforeEnabled;      // copies keep the text that was set
    private bool _rtlSupport;

    /// Also in languages that are written from the left, a text with Hebrew or Arabic letters begins at the right.
    public bool ForceRtlSupport { get; set; }

    /// In texts with tags, pictures stand for the emoji that the game has some of.
    public bool EmojiSupport { get; set; }

    /// Where it looks for them first.
    public EmojiSpriteAsset? EmojiSprites { get; set; }

    public LocalizedKey? StringReference => _localizedKey;

    protected override void OnCreated()
    {
        _rtlSupport = ForceRtlSupport || Engine.Texts.Selected is not null && Engine.Texts.Culture.TextInfo.IsRightToLeft;
        Turn(Text);
        base.OnCreated();
    }

    protected override string Preprocess(string text)
    {
        if (EmojiSupport && IsRich) EmojiSearchEngine.ParseEmojiCharSequence(EmojiSprites, ref text);
        Turn(text);
        return text;
    }

    private void Turn(ReadOnlySpan<char> text)
    {
        bool isRightToLeft = false;
        for (int i = 0; _rtlSupport && !isRightToLeft && i < text.Length; i++) isRightToLeft = TextLayout.IsRightToLeft(text[i..(i + 1)]);
        IsRightToLeft = isRightToLeft;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (_localizedKey is { } key && key.IsValid())
        {
            if (!_useAsNonLocalizedText && !_setTextBeforeEnabled) SetLocalizationReference(key, key.Arguments);
        }
        else _useAsNonLocalizedText = true;
    }

    public void SetLocalizationReference(LocalizedKey? localizedReference, params object?[]? arguments)
    {
        if (localizedReference is null) return;
        _localizedKey = localizedReference;
        (_useAsNonLocalizedText, _setTextBeforeEnabled) = (false, true);
        Text = localizedReference.GetLocalizedString(arguments);
    }

    public void SetLocalizationReference(LocalizedKey? localizedReference) => SetLocalizationReference(localizedReference, localizedReference?.Arguments);
    public void SetLocalizationReference(string table, string entry, params object?[]? arguments) =>
        SetLocalizationReference(new LocalizedKey(table, entry, arguments), arguments);

    /// Nothing where the backend says nothing.
    public void SetLocalization(Text? text)
    {
        var key = text?.Ref is null ? LocalizedKey.Empty : new LocalizedKey(text);
        SetLocalizationReference(key, key.Arguments);
    }

    public void SetLocalizationTextRef(TextRef? textRef, params object?[] arguments) => SetLocalizationReference(LocalizedKey.FromTextRef(textRef), arguments);

    public void SetArguments(params object?[]? arguments)
    {
        if (arguments is not null && _localizedKey is not null) Text = _localizedKey.GetLocalizedString(arguments);
    }

    public void SetNonLocalizedText(string value)
    {
        _useAsNonLocalizedText = true;
        Text = value;
    }

    public void SetNonLocalizedText(char[] value, int count)
    {
        _useAsNonLocalizedText = true;
        Show(value.AsSpan(0, count));
    }

    private void Show(ReadOnlySpan<char> value)
    {
        if (EmojiSupport)
        {
            Text = value.ToString();
            return;
        }
        Turn(value);
        SetText(value);
    }
}
