using Engine.Ui;

namespace Game.Ui;

/// The base of every dialog.
public abstract partial class Modal : Component
{
    private Canvas? _canvas;

    public Canvas Canvas => _canvas ??= Get<Canvas>()!;
    public bool IsClosing { get; set; }
    public bool IsSystemModal { get; set; }

    /// Once, when the dialog has closed and before it is gone.
    public Action? OnClosedCallback { get; set; }

    public virtual void Close()
    {
        if (IsClosing) return;
        IsClosing = true;
        OnClosedCallback?.Invoke();
        Object.Destroy();
    }

    public Modal SetShowCloseButton(bool show) => this;
    public virtual void OnClosePressed() => Close();
}
