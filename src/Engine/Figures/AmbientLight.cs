namespace Engine.Figures;

public enum AmbientMode { Sky, SkyEquatorGround, Flat }

/// Light of one colour, or of three: from above, from the sides and from below.
public readonly record struct AmbientColors(AmbientMode Mode, Color Sky, Color Equator, Color Ground)
{
    /// What it comes to on a figure that shows all its sides.
    public Color Mean => Mode == AmbientMode.SkyEquatorGround ? Color.Lerp(Color.Lerp(Sky, Ground, 0.5f), Equator, 0.5f) : Sky;
}

/// The light that comes from everywhere. It colours figures and things, whatever room they stand in; white changes nothing.
public sealed class AmbientLight
{
    public AmbientColors Colors { get; set; } = new(AmbientMode.Flat, Color.White, Color.White, Color.White);

    /// What a room casts on a spot, in this light.
    internal static Vector3 On(RoomView? view, Vector3 place)
    {
        var color = Host.Current.Part<AmbientLight>().Colors.Mean;
        var light = view?.Room?.LightAt(place) ?? Vector3.One;
        return new Vector3(light.X * color.R, light.Y * color.G, light.Z * color.B);
    }
}
