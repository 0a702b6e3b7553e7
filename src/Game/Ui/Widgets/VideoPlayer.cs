namespace Game.Ui;

/// Plays a film from the web into a picture. A device without a decoder, like this one, shows the film's page in the browser instead.
public class VideoPlayer : Component
{
    /// Makes the platform's player for an object.
    public static Func<SceneObject, VideoPlayer> Create { get; set; } = holder => holder.Add<VideoPlayer>();

    public string Url { get; set; } = "";
    public bool Loops { get; set; }

    public virtual bool CanPlay => false;
    public virtual bool IsPrepared => false;
    public virtual bool IsPlaying => false;

    /// The film as it is now, once it is prepared.
    public virtual Sprite? Output => null;

    public virtual void Prepare() => Links.Open(Url);
    public virtual void Play() { }
    public virtual void Stop() { }
}
