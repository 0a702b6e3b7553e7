/*
 * Tests when a feature counts as open and where its name comes from. The arrange callback writes
 * the switches and definitions into the made-up world before the services are built, while the
 * unlock mask is set on the live inventory afterwards.
 */
using Proto.GameData.Features;

[Collection("Player")]
public class FeaturesServiceTests
{
    [Theory]
    [InlineData(FeatureId.Shop, true, true)]
    [InlineData(FeatureId.Clan, false, false)]          // not unlocked
    [InlineData(FeatureId.Heroes, false, false)]        // switched off for players
    [InlineData(FeatureId.EmptyFeature, true, true)]
    [InlineData(FeatureId.Events, false, false)]        // switched off for everyone
    public void A_feature_is_open_when_it_is_unlocked_and_not_switched_off(FeatureId feature, bool isOpen, bool isOpenWithToast)
    {
        using var player = new MadeUpPlayer(made =>
        {
            made.World.FeaturesConfig[0].DisabledFeaturesUsers.Add(FeatureId.Heroes);
            made.World.FeaturesConfig[0].DisabledFeaturesEveryone.Add(FeatureId.Events);
        });
        // Clan stays out of the mask, so it fails for want of an unlock. Heroes and Events are in
        // it, so their rows fail by the switches alone. EmptyFeature passes without a bit.
        player.Inventory.FeaturesMask = player.Features.GetFeatureBitMask(FeatureId.Shop) | player.Features.GetFeatureBitMask(FeatureId.Heroes)
            | player.Features.GetFeatureBitMask(FeatureId.Events);

        Assert.Equal(isOpen, player.Features.IsFeatureUnlockedAndEnabled(feature));
        Assert.Equal(isOpenWithToast, player.Features.IsFeatureUnlockedAndEnabledWithToastText(feature, "coming_soon"));
    }

    [Fact]
    public void The_first_definition_that_exists_gives_the_name()
    {
        using var player = new MadeUpPlayer(made =>
        {
            var definition = new FeatureDefinition { Header = made.Header(), Name = new() { RawText = "Shop" } };
            made.World.FeatureDefinitions.Add(definition);
            // Made-up headers count up from 101, so 99 matches no definition and the lookup has to
            // go on to the second entry. Clan has no entry and gives null.
            made.World.FeaturesConfig[0].Features.Add(new FeatureEntry { FeatureId = FeatureId.Shop, FeatureDefinitionId = 99 });
            made.World.FeaturesConfig[0].Features.Add(new FeatureEntry { FeatureId = FeatureId.Shop, FeatureDefinitionId = definition.Header.Id });
        });
        Assert.Equal("Shop", player.Features.GetFeatureNameLocalizedKey(FeatureId.Shop)?.GetLocalizedString());
        Assert.Null(player.Features.GetFeatureNameLocalizedKey(FeatureId.Clan));
    }
}
