namespace Core;

/// A curve that can be sampled, differentiated and integrated, and scaled or moved along either axis.
public interface ISingleVariableFunction<TInput, TOutput>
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

/// Changes happen in place: clone a function that others hold, too.
public abstract class SingleVariableFunctionBase : ISingleVariableFunction<float, float>
{
    public abstract void ScaleInputDimension(float scale);

    public virtual void ScaleInputDimension(float scale, float scaleAbout)
    {
        TranslateInputDimension(-scaleAbout);
        ScaleInputDimension(scale);
        TranslateInputDimension(scaleAbout);
    }

    public abstract void ScaleOutputDimension(float scale);

    public virtual void ScaleOutputDimension(float scale, float scaleAbout)
    {
        TranslateOutputDimension(-scaleAbout);
        ScaleOutputDimension(scale);
        TranslateOutputDimension(scaleAbout);
    }

    public abstract void TranslateInputDimension(float offset);
    public abstract void TranslateOutputDimension(float offset);
    public abstract float SampleAt(float val);
    public abstract float DerivativeAt(float val);
    public abstract float IntegrateBetween(float lowerLimit, float upperLimit);
    public abstract SingleVariableFunctionBase Clone();
}
