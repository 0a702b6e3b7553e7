namespace Game.Battle;

public sealed class MiniCutActParameters : ActParameters
{
    public MiniCutActParameters() => TheType = Type.MiniCut;
}

/// Holds still for a mini-cut, which moves the character itself.
public sealed partial class MiniCutAct(CharacterGo character) : ActBase(character, "MiniCut", null)
{
    public override bool IsDone() => false;
}
