/*
 * Answers whether a feature is open, and builds the text that tells the player why it is not. Each
 * question reads the current configuration and player again, as nothing is cached here. Disabling
 * is tested separately from unlocking, because the two lead to different messages. The texts come
 * from the feature's definition, which FindDefinition looks up through the configuration's list.
 */
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto.GameData.Features;
using Proto.GameData.Requirement;

namespace Game.Client;

/// Which features are open to the player: the server has unlocked them, and the configuration has not switched them off.
public sealed partial class FeaturesService : PlayerDataService
{
    private FeaturesConfig? Config => _gameDataService?.Get()?.FeaturesConfig?.Wrapper?.Data;

    /// <summary>
    /// Ids that are 64 apart share a bit: 3 and 67 both give 8.
    /// </summary>
    public ulong GetFeatureBitMask(FeatureId featureId) => 1UL << ((int)featureId & 63);

    public bool IsFeatureDisabled(FeatureId featureId)
    {
        // Without a configuration nothing counts as disabled.
        if (Config is not { } config) return false;
        // The first list binds everybody, developers included. The second spares developers; a
        // player who is not loaded counts as an ordinary user.
        return config.DisabledFeaturesEveryone.Contains(featureId)
            || _playerService?.Get() is not { Developer: true } && config.DisabledFeaturesUsers.Contains(featureId);
    }

    /// <summary>
    /// Without an inventory the answer is false, even when nothing is disabled.
    /// </summary>
    public bool IsFeatureUnlockedAndEnabled(FeatureId featureId) =>
        !IsFeatureDisabled(featureId) && _playerService?.Get()?.Inventory is { } inventory && inventory.HasUnlockedFeature(featureId);

    /// Tells the player why not.
    public bool IsFeatureUnlockedAndEnabledWithToastText(FeatureId featureId, string toastId)
    {
        // EmptyFeature passes before the disabled lists are looked at.
        if (featureId == FeatureId.EmptyFeature || IsFeatureUnlockedAndEnabled(featureId)) return true;
        // Disabled wins over locked, so no requirements are shown for a feature that is switched
        // off. A locked one without a definition is refused with no toast.
        if (IsFeatureDisabled(featureId)) LocalizationGlobals.ShowFeatureComingSoonToast(featureId, toastId);
        else if (GetFeatureUnlockRequirementsText(featureId) is { } text) TolvenarkFloatingTextManager.ShowToastText(toastId, text, text.Arguments ?? []);
        return false;
    }

    /// What it takes, and for which feature.
    public LocalizedKey? GetFeatureUnlockRequirementsText(FeatureId featureId)
    {
        // A definition can be found only through loaded game data and configuration, which is why
        // the code below uses both without null checks.
        if (FindDefinition(featureId) is not { } definition) return null;
        var texts = new List<string>();
        // Requirements whose asset is not found are left out of the text.
        foreach (var id in definition.UnlockRequirementIds)
            if (_gameDataService!.Get()!.GetAssetRaw(id, out Requirement? requirement))
                texts.Add(LocalizationGlobals.GetRequirementText(requirement).GetLocalizedString());
        return LocalizedKey.FromTextRef(Config!.FeatureUnlockRequirementsTextRef,
            [string.Join(", ", texts), LocalizedKey.FromTextRef(definition.Name).GetLocalizedString()]);
    }

    public LocalizedKey? GetFeatureNameLocalizedKey(FeatureId featureId) =>
        FindDefinition(featureId) is { } definition ? LocalizedKey.FromTextRef(definition.Name) : null;

    /// An entry whose definition is missing does not hide a later one.
    private FeatureDefinition? FindDefinition(FeatureId featureId)
    {
        foreach (var entry in Config?.Features ?? [])
            if (entry.FeatureId == featureId && _gameDataService!.Get()!.GetAssetRaw(entry.FeatureDefinitionId, out FeatureDefinition? definition))
                return definition;
        return null;
    }
}
