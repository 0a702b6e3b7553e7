namespace Core;

/// True while anybody holds it open.
public class BinaryGate<TOperator>() : ValueGate<TOperator, bool>(false) where TOperator : notnull
{
    public override bool Value => IsOpen();
    protected override void Reevaluate() { }
}

/// An on/off gate whose requesters go by texts.
public sealed class FaucetStr : BinaryGate<string>;
