/*
 * Gives modals a null-tolerant path to the fade-out canvas and harmless defaults to override:
 * restarting does nothing, and the debug-options check answers false.
 */
using Engine.Ui;

namespace Game.Ui;

public abstract partial class Modal
{
    public Canvas? fadeOutCanvas => FadeOut?.Canvas;
    public virtual void DevRestart() { }
    public virtual bool IsDebugOptionsModal() => false;
}
