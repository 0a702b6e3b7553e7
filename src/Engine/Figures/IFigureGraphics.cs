namespace Engine.Figures;

/// Draws painted solids in the view that the device has now. The window's assembly implements it; flush the painter first.
public interface IFigureGraphics
{
    /// Sky, floor, props and the shine of lamps.
    void DrawRoom(Room room, in Matrix toWorld);

    /// `joints` lead from each joint's space to that of the setting; `light` is what the room casts on the spot.
    void Draw(SolidMesh mesh, ReadOnlySpan<Matrix> joints, in FigureSetting setting, in FigureLook look, Vector3 light);
}

/// The surroundings of solids. Their space has x to the right, y up and z towards the viewer, and `ToWorld` leads out of it.
/// `Ink` is the width of outlines in logical units of the window, `Grain` the strength of the wood's, `Ramp` a texture that takes the place of lit and shaded.
public readonly record struct FigureSetting(Matrix ToWorld, FigureLight Light, float Ink = FigureSetting.BattleInk, float Grain = 0, int Ramp = 0)
{
    public const float BattleInk = 1.9f, CloseInk = 3.2f, CloseGrain = 0.075f;

    /// The world has z away from the viewer.
    public static readonly Matrix PlainToWorld = Matrix.Scale(new Vector3(1, 1, -1));

    /// In menus and wherever there is no room around.
    public static readonly FigureSetting Plain = new(PlainToWorld, FigureLight.Plain);
    public static readonly FigureSetting CloseUp = new(PlainToWorld, FigureLight.Plain, CloseInk, CloseGrain);
}
