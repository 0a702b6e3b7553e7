using Engine;

/// Touches the interface of a host as a player does. Places are pixels from the lower left.
public sealed class Finger(Host host, int id = 0)
{
    public void Down(float x, float y) => Touch(x, y, true);
    public void Up(float x, float y) => Touch(x, y, false);

    public void Click(float x, float y)
    {
        Down(x, y);
        Up(x, y);
    }

    public void Drag(float x, float y, float byX, float byY, int frames = 5)
    {
        Down(x, y);
        for (int i = 1; i <= frames; i++) Down(x + byX * i / frames, y + byY * i / frames);
        Up(x + byX, y + byY);
    }

    private void Touch(float x, float y, bool isDown)
    {
        host.Input.Touch(id, new Vector2(x, y), isDown);
        host.Step(1 / 60f);
    }
}
