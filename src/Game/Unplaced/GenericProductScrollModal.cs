/*
 * Fills the modal with products, title and description. The shared setup comes first, and both
 * texts are switched on before they are set.
 */
using Game.Floor;
using Proto;

namespace Game.Meta;

public sealed partial class GenericProductScrollModal
{
    public void SetupStandard(LocalizedKey title, LocalizedKey description, IEnumerable<ShopProductV2> products, string eventId, long endTime)
    {
        SetupShared(eventId, endTime);
        // The callback passed here does nothing.
        _productScrollView.Setup(products, (_, _) => { }, eventId);
        SetTitleTextEnabled(true);
        SetDescriptionTextEnabled(true);
        _titleText.SetLocalizationReference(title, null);
        _descriptionText.SetLocalizationReference(description);
    }

    public void SetupTopBar() { }
}
