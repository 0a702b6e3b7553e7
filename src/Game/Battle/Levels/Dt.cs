namespace Game.Battle;

/// The simulation step that is running. The server's and the client's scene of one process share it.
public static class Dt
{
    /// Seconds.
    public static float Fixed = 0.016f;

    /// How many steps of this frame have started, and how many it has.
    public static int SubStep = 1, NumSubSteps = 1;
}

/// What takes part in simulation steps.
public interface ITickable
{
    void Tick();
    bool ShouldTick();
}
