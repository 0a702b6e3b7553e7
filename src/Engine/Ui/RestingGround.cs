namespace Engine.Ui;

/// Whatever lies lowest in the interface and has rested for a while is drawn once, into a picture that stands for it until something there changes.
/// Only where nothing lies below the interface, and where the device doesn't smooth edges: so the picture is the same.
internal sealed class RestingGround(Host host)
{
    private const int Rest = 10;            // frames
    private const int FewestLayers = 2;

    private readonly List<Look> _looks = [];
    private TargetTexture? _picture;
    private Color _below;
    private int _inPicture, _least, _frames;

    private readonly record struct Look(Graphic Graphic, int Version, Blend Blend, RectInt? Clip, long Textures);

    /// Answers how many layers from the bottom are drawn with it.
    public int Draw(Painter painter, Camera camera, List<Layer> layers)
    {
        int resting = CountResting(painter.Graphics, layers);
        if (host.Drawing.PlainWindow is not { } below || painter.Graphics.SmoothsEdges) resting = 0;
        else if (below != _below) (_below, resting) = (below, 0);
        if (_picture is { } old && (old.IsDestroyed || old.Size != host.Screen.Size))
        {
            old.Destroy();
            (_picture, resting) = (null, 0);
        }

        if (resting < _inPicture) (_inPicture, _frames) = (0, 0);
        _least = _frames == 0 ? resting : Math.Min(_least, resting);
        if (++_frames == Rest)
        {
            _frames = 0;
            if (_least >= FewestLayers && _least > _inPicture) Take(painter, camera, layers);
        }
        if (_inPicture == 0) return 0;

        var (width, height) = ((float)host.Screen.Size.X, (float)host.Screen.Size.Y);
        painter.Quad(new DrawState { Texture = _picture!.DeviceId, Blend = Blend.Opaque }, Vector3.Zero, new Vector3(0, height, 0),
            new Vector3(width, height, 0), new Vector3(width, 0, 0), new Rect(0, 0, 1, 1), Color32.White);
        return _inPicture;
    }

    private int CountResting(IGraphics graphics, List<Layer> layers)
    {
        int resting = 0, i = 0;
        for (; i < layers.Count && layers[i].Drawn is Graphic { Material: null } graphic; i++)
        {
            var look = new Look(graphic, graphic.Version, graphic.Blend, layers[i].Clip, graphic.TextureVersions(graphics));
            if (i == _looks.Count) _looks.Add(look);
            else if (_looks[i] != look) _looks[i] = look;
            else if (resting == i) resting++;
        }
        _looks.RemoveRange(i, _looks.Count - i);
        return resting;
    }

    private void Take(Painter painter, Camera camera, List<Layer> layers)
    {
        _picture ??= new TargetTexture("Resting interface", host.Screen.Size);
        _inPicture = _least;
        painter.Flush();
        painter.Graphics.Begin(camera.View with { Target = _picture.DeviceId, Clear = _below });
        for (int i = 0; i < _inPicture; i++) ((Graphic)layers[i].Drawn).Send(painter, layers[i].Clip);
        painter.Flush();
        painter.Graphics.Begin(camera.View);
    }
}
