namespace Engine.Figures;

/// The light that comes from everywhere. It colours figures and things, whatever room they stand in; white changes nothing.
public sealed class AmbientLight
{
    public Color Color { get; set; } = Color.White;

    /// What a room casts on a spot, in this light.
    internal static Vector3 On(RoomView? view, Vector3 place)
    {
        var color = Host.Current.Part<AmbientLight>().Color;
        var light = view?.Room?.LightAt(place) ?? Vector3.One;
        return new Vector3(light.X * color.R, light.Y * color.G, light.Z * color.B);
    }
}
