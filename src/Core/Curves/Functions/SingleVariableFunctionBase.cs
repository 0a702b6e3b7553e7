namespace Core;

/// A curve that can be sampled, differentiated and integrated, and scaled or moved along either axis.
public partial interface ISingleVariableFunction<TInput, TOutput>;

/// Changes happen in place: clone a function that others hold, too.
public abstract partial class SingleVariableFunctionBase : ISingleVariableFunction<float, float>
{
    public abstract void ScaleInputDimension(float scale);

    public virtual void ScaleInputDimension(float scale, float scaleAbout)
    {
        TranslateInputDimension(-scaleAbout);
        ScaleInputDimension(scale);
        TranslateInputDimension(scaleAbout);
    }

    public abstract void ScaleOutputDimension(float scale);

    public abstract void TranslateInputDimension(float offset);
    public abstract float SampleAt(float val);
    public abstract float DerivativeAt(float val);
    public abstract SingleVariableFunctionBase Clone();
}
