namespace Game.Ui;

public sealed partial class AsyncImageLoader
{
    public string ImageToLoad => _imageToLoad;
}

public abstract partial class PanelTabController<T>
{
    public void EnableTab(T tab, bool isEnabled) => GetTabButton(tab)!.SetInteractable(isEnabled);
    public void TrySetDimmed(T tab, bool isDimmed) => GetTabButton(tab)!.TrySetDimmed(isDimmed);
    public int GetBadgeInfoCount() => _tabs.Sum(tab => tab.Badge?.InfoCount ?? 0);
}

public sealed partial class SceneObjectSelector
{
    public static SceneObjectSelector Create(SceneObject on, int selected, params SceneObject[] objects) =>
        on.Add<SceneObjectSelector>(made => (made._objects, made._defaultObject) = ([.. objects], selected < 0 ? null : objects[selected]));
}

public sealed partial class UIProgressBar
{
    public void SetMargin(Vector2 margin) => _overlayMargin = margin;

    public void SetLabelFormat(string format) => (_labelFormat, _useLocalizedLabelFormat) = (format, false);
}
