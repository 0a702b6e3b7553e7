using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// The button below gifts: it collects what waits, and closes the dialog when nothing does.
internal sealed class CollectOrClose
{
    private readonly ScalingButton _collect, _close;

    public CollectOrClose(DialogFrame frame, Modal dialog, Action collect)
    {
        _collect = frame.AddButton<ScalingButton>("reward", key: LocalizationEntries.UI_COLLECT);
        _collect.OnClick.AddListener(() => collect());
        _close = frame.AddButton<ScalingButton>("neutral", key: LocalizationEntries.UI_CLOSE);
        _close.OnClick.AddListener(dialog.Close);
        Show(isAnyWaiting: false);
    }

    public void Show(bool isAnyWaiting) => (_collect.Object.ActiveSelf, _close.Object.ActiveSelf) = (isAnyWaiting, !isAnyWaiting);
}
