using System.Collections;
using Engine.Ui;
using Game.Ui;
using Video = Proto.Config.Almanac.Types.Article.Types.Video;

namespace Game.Meta;

public sealed partial class AlmanacArticleModal
{
    private sealed record VideoRow(LayoutElement Room, Image Picture, ScalingButton PlayButton);

    private VideoPlayer _videoPlayer = null!;
    private VideoRow? _videoPlayerTarget;

    private void AddVideo(Video content)
    {
        var well = _articleContent.AddRect("Video");
        var room = well.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, content.Height));
        well.Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Palette.NightDark, 26, false));
        var picture = well.AddRect("Image").Fill().Object.Add<Image>(image =>
            (image.TakesHits, image.KeepsAspect, image.CornerRadius, image.Alpha) = (false, true, 26, 0));
        var play = GameKit.Round<ScalingButton>(well, "video");
        play.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, play.Rect.Size);
        var row = new VideoRow(room, picture, play);
        play.OnClick.AddListener(() => OnPlayVideo(content, row));
        play.Object.ActiveSelf = content.VideoUrl.Length > 0;
        if (content.ThumbnailUrl.Length > 0) StartRoutine(DownloadVideoThumb(content, picture));
    }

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
        {
            var (size, pixels) = decoder.Decode(request.Reply, content.ThumbnailUrl);
            var texture = new Texture(content.ThumbnailUrl, size, pixels);
            (picture.Sprite, picture.Alpha) = (new Sprite(content.ThumbnailUrl, texture, new RectInt(0, 0, size.X, size.Y)), 1);
            picture.Object.Add<OnDestroyCallback>().callback = texture.Destroy;
        }
    }

    private void OnPlayVideo(Video content, VideoRow row)
    {
        StopVideo();
        _videoPlayer.Url = content.VideoUrl;
        _videoPlayer.Prepare();
        if (!_videoPlayer.CanPlay) return;      // it plays elsewhere, and may be wanted again
        _videoPlayerTarget = row;
        row.PlayButton.Object.ActiveSelf = false;
    }

    private void ShowVideo()
    {
        if (_videoPlayerTarget is not { } row || !_videoPlayer.IsPrepared || _videoPlayer.IsPlaying) return;
        (row.Picture.Sprite, row.Picture.Alpha) = (_videoPlayer.Output, 1);
        _videoPlayer.Loops = true;
        _videoPlayer.Play();
    }

    public void StopVideo()
    {
        _videoPlayer.Stop();
        _videoPlayerTarget = null;
    }
}
