namespace Game.Battle;

/// A chance that fills up with every try, and fires when it is full.
public sealed class RandomBucketDef
{
    public float VarianceMin = 0.5f, VarianceMax = 1.5f;
    public float StartChance, Chance, BucketFullAt = 1;
}
