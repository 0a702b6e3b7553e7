using Proto;

namespace Game.Meta;

/// Shows a picture and its texts, whatever the time.
public sealed class DummyBanner : BaseTimedBanner
{
    public void Setup(BannerPresentation presentation)
    {
        var mode = new ModeParams { UsesTimer = false };
        mode.SetBannerPresentation(presentation);
        SetupInternal(mode);
    }
}
