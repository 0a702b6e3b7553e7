namespace Engine;

internal sealed partial class ValueBinder
{
    /// The short ways to write what a `ParticleValue` is most of the time: a number, two with dots between, or a curve.
    private Maker BindParticleValue(Authored value, string field)
    {
        var made = value switch
        {
            AuthoredText { Text: var text } when text.Split("..") is [var low, var high]
                && TextValues.Parse(typeof(float), low, out _) is float min && TextValues.Parse(typeof(float), high, out _) is float max =>
                ParticleValue.Between(min, max),
            AuthoredText { Text: var text } when TextValues.Parse(typeof(float), text, out _) is float number => number,
            _ when ReadCurve(value) is { } curve => ParticleValue.Along(curve),
            _ => null,
        };
        return made is null ? Wrong(value, field, "no value of an effect", "5, 2..8 or a curve as [0 1, 1 0]") : (_, _) => made;
    }
}
