using Game.Battle.Definitions;

namespace Game.Battle;

/// Other shapes of the same character, with stats and a regular attack of their own.
public abstract partial class CharacterGo
{
    public CharacterVariationsDef? GetVariationForId(string variationId) => throw new NotImplementedException();
    public void SetVariation(CharacterVariationsDef? variation, float time) => throw new NotImplementedException();
    public void UpdateVariationStats() => throw new NotImplementedException();
    public void SetupVariationActions() => throw new NotImplementedException();
    public float SpecialCountdown => throw new NotImplementedException();
}
