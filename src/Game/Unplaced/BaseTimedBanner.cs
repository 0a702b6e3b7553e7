/*
 * Lets developers force a banner into a state by number, and turns a banner's presentation data
 * into the texts, offsets and image address that it displays.
 */
using Game.Floor;
using Proto;
using static Game.Floor.LocalizationEntries;

namespace Game.Meta;

public abstract partial class BaseTimedBanner
{
    /// For developers: forces a state by its number.
    public void DebugSetState(int state) => ChangeState((ModeState)state);

    public sealed partial class ModeParams
    {
        public void SetBannerPresentation(BannerPresentation presentation)
        {
            Subtitle = LocalizationGlobals.MetaGame(presentation.SubTitle);
            Description = presentation.Description.Length > 0 ? LocalizationGlobals.MetaGame(presentation.Description) : null;
            BannerOffsets = presentation.Offsets;
            // The word "empty" asks for a blank title, while a title of no length looks up
            // "Undefined!!!" so that the gap shows. An empty description becomes null instead.
            Title = presentation.Title == "empty" ? EMPTY : LocalizationGlobals.MetaGame(presentation.Title.Length > 0 ? presentation.Title : "Undefined!!!");
            BannerImageAddress = Globals.GetEventBannerImageAddress(presentation.Image);
        }
    }
}
