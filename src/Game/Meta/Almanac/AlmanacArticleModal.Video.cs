using System.Collections;
using Engine.Ui;
using Game.Ui;
using Video = Proto.Config.Almanac.Types.Article.Types.Video;

namespace Game.Meta;

public sealed partial class AlmanacArticleModal
{
    private const float Turn = -60;      // degrees a second

    /// The film lies over the still picture, which is there again when it ends.
    private sealed record VideoRow(Image Film, ScalingButton PlayButton, Image Waiting);

    private VideoPlayer _videoPlayer = null!;
    private VideoRow? _videoPlayerTarget;

    private void AddVideo(Video content)
    {
        var well = _articleContent.AddRect("Video");
        well.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, content.Height));
        well.Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Palette.NightDark, 26, false));
        var (still, film) = (AddPicture(well, "Image"), AddPicture(well, "Film"));
        var play = GameKit.Round<ScalingButton>(well, "video");
        play.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, play.Rect.Size);
        var waiting = Kit.Picture(well, "auto", 2);
        var row = new VideoRow(film, play, waiting);
        play.OnClick.AddListener(() => OnPlayVideo(content, row));
        play.Object.ActiveSelf = content.VideoUrl.Length > 0;
        waiting.Object.ActiveSelf = false;
        if (content.ThumbnailUrl.Length > 0) StartRoutine(DownloadVideoThumb(content, still));
    }

    private static Image AddPicture(UiRect well, string name) => well.AddRect(name).Fill().Object.Add<Image>(image =>
        (image.TakesHits, image.KeepsAspect, image.CornerRadius, image.Alpha) = (false, true, 26, 0));

    private IEnumerator DownloadVideoThumb(Video content, Image picture)
    {
        if (!Uri.TryCreate(content.ThumbnailUrl, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https")
            || !Host.TryPart<IPictureDecoder>(out var decoder))
            yield break;
        using var request = new WebRequest("GET", address).Send();
        yield return request;
        if (request.Status != 200) EngineConsole.Error($"failed to download {address}: {request.Error ?? request.Status.ToString()}");
        else if (!picture.Exists()) EngineConsole.Warning($"image destroyed during download of {address}");
        else
            try { Show(picture, content.ThumbnailUrl, decoder.Decode(request.Reply, content.ThumbnailUrl)); }
            catch (AssetException error) { EngineConsole.Error(error.Message); }      // some sites answer with a page
    }

    private static void Show(Image picture, string name, (Vector2Int Size, Color32[] Pixels) decoded)
    {
        var texture = new Texture(name, decoded.Size, decoded.Pixels);
        (picture.Sprite, picture.Alpha) = (new Sprite(name, texture, new RectInt(0, 0, decoded.Size.X, decoded.Size.Y)), 1);
        picture.Object.Add<OnDestroyCallback>().callback = texture.Destroy;
    }

    private void OnPlayVideo(Video content, VideoRow row)
    {
        StopVideo();
        _videoPlayer.Url = content.VideoUrl;
        if (!VideoPlayer.CanPlay(content.VideoUrl))
        {
            OpenVideoElsewhere();
            return;
        }
        _videoPlayerTarget = row;
        (row.PlayButton.Object.ActiveSelf, row.Waiting.Object.ActiveSelf) = (false, true);
        _videoPlayer.Prepare();
    }

    private void OpenVideoElsewhere()
    {
        StopVideo();
        Links.Open(_videoPlayer.Url);
    }

    private void ShowVideo()
    {
        if (_videoPlayerTarget is not { } row || _videoPlayer.IsPlaying) return;
        row.Waiting.Transform.LocalAngles = new Vector3(0, 0, (float)(Clock.UnscaledTime * Turn % 360));
        if (!_videoPlayer.IsPrepared) return;
        row.Waiting.Object.ActiveSelf = false;
        (row.Film.Sprite, row.Film.Alpha) = (_videoPlayer.Output, 1);
        _videoPlayer.Loops = true;
        _videoPlayer.Play();
    }

    public void StopVideo()
    {
        _videoPlayer.Stop();
        if (_videoPlayerTarget is { } row)
        {
            (row.Film.Sprite, row.Film.Alpha) = (null, 0);
            (row.PlayButton.Object.ActiveSelf, row.Waiting.Object.ActiveSelf) = (true, false);
        }
        _videoPlayerTarget = null;
    }
}
