namespace Game.Meta;

public sealed partial class UiTemplateBannerExtensions
{
    public override void MatchTemplate() { }
    public override void MatchChanges() { }
}
