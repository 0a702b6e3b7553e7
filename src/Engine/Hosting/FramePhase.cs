namespace Engine;

/// The moments of a frame at which parts of the layer do their work, in this order.
public enum FramePhase
{
    /// Window and input events, before anything else.
    Input,
    /// After the updates of components.
    AfterUpdate,
    /// After routines and awaited tasks: tweens, poses, effects.
    Animate,
    /// After the late updates: sizes and layout groups.
    Layout,
    Draw,
    /// After drawing: waits for the end of the frame.
    End,
}
