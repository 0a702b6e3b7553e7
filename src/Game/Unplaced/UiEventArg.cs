namespace Game.Battle;

public partial struct UiEventArg
{
    public static UiEventArg FloatValue(float value) => new(Type.FloatValue, value, 0, default);
    public static UiEventArg IntValue(int value) => new(Type.IntValue, 0, value, default);
}
