namespace Game.Battle;

/// Lets idle enemies taunt. They keep still yet.
public sealed partial class AmbientAnimations(LevelGo levelGo)
{
    private readonly LevelGo _levelGo = levelGo;

    public void Tick() { }
}
