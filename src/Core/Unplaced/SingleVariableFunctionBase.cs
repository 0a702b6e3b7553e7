/*
 * Scales outputs about a level by shifting it to zero, scaling and shifting back: 5 doubled about
 * 3 gives 7.
 */
namespace Core;

public abstract partial class SingleVariableFunctionBase
{
    public virtual void ScaleOutputDimension(float scale, float scaleAbout)
    {
        TranslateOutputDimension(-scaleAbout);
        ScaleOutputDimension(scale);
        TranslateOutputDimension(scaleAbout);
    }

    public abstract void TranslateOutputDimension(float offset);
    public abstract float IntegrateBetween(float lowerLimit, float upperLimit);
}
