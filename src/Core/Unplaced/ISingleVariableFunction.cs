/*
 * Describes a function of one variable that can be scaled and moved along its input and output,
 * then sampled, differentiated or integrated between two limits.
 */
namespace Core;

public partial interface ISingleVariableFunction<TInput, TOutput>
{
    void ScaleInputDimension(float scale);
    void ScaleInputDimension(float scale, TInput scaleAbout);
    void ScaleOutputDimension(float scale);
    void ScaleOutputDimension(float scale, TOutput scaleAbout);
    void TranslateInputDimension(TInput offset);
    void TranslateOutputDimension(TOutput offset);
    TOutput SampleAt(TInput val);
    TOutput DerivativeAt(TInput val);
    TOutput IntegrateBetween(TInput lowerLimit, TInput upperLimit);
}
