/*
 * Checks that a camera's resolution falls while frames are slow and recovers when they are fast.
 * Each phase feeds the host frames of one length.
 */
using Engine;
using Game.Ui;

public class DynamicResolutionTests
{
    [Fact]
    public void Slow_frames_cost_pixels_until_there_is_time_again()
    {
        using var host = new Host();
        var camera = new SceneObject("Eye").Add<Camera>();
        camera.Object.Add<DynamicResolution>();
        DynamicResolution.IsAllowed = true;
        host.Step(0.016f);

        Step(60, 0.02f);
        Assert.Equal(1, camera.Resolution);
        Step(100, 0.08f);
        // Long frames stop at half the resolution.
        Assert.Equal(0.5f, camera.Resolution, 0.001f);
        // Frames of 0.058 seconds keep the value, which prevents flicker between two resolutions.
        Step(20, 0.058f);      // neither too long nor short enough
        Assert.Equal(0.5f, camera.Resolution, 0.001f);
        Step(100, 0.016f);
        Assert.Equal(1, camera.Resolution, 0.001f);

        void Step(int frames, float seconds)
        {
            for (int i = 0; i < frames; i++) host.Step(seconds);
        }
    }
}
