using Engine.Ui;

namespace Game.DevTools;

/// Pictures one after another.
public sealed class GalleryScene : SceneRoot
{
    [Authored] private Sprite[] _sprites = [];
    [Authored] private Image _image = null!;
    [Authored] private ScalingButton _closeButton = null!, _prevButton = null!, _nextButton = null!;
    private int _imageIndex;

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        EngineConsole.Info($"{_sprites.Length}");
        Step(0);
        _closeButton.OnClick.AddListener(Leave);
        _prevButton.OnClick.AddListener(() => Step(-1));
        _nextButton.OnClick.AddListener(() => Step(1));
    }

    protected override void Update()
    {
        if (Host.Input.WasPressed(Key.Escape)) Leave();
    }

    private void Step(int by)
    {
        if (_sprites.Length == 0) return;
        _imageIndex = (_imageIndex + by + _sprites.Length) % _sprites.Length;
        _image.Sprite = _sprites[_imageIndex];
    }

    private static void Leave() => Init.Instance!.PopSceneStackAndLoad();
}
