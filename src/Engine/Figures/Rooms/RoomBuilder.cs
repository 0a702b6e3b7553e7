namespace Engine.Figures;

using System.Numerics;

internal readonly record struct Lamp(Vector3 At, Vector3 Colour, float Reach);

/// Puts the pieces of a room in their places.
internal sealed class RoomBuilder
{
    public readonly List<RoomSolid> Solids, Apart = [];
    public readonly List<Lamp> Lamps;
    public readonly List<Glow> Glows = [];

    private readonly SolidMaker _maker;
    private readonly Dictionary<SolidText, Surface[]> _surfaces = [];
    private readonly Random _random;

    public RoomBuilder(RoomText room, Dictionary<string, SolidText[]> props)
    {
        (_random, _maker) = (new Random(room.Seed), new SolidMaker(room.Detail));
        Solids = new Floor(room.Floor, _maker, _random).Lay();
        Lamps = [.. room.Lamps.Select(lamp => new Lamp(lamp.At, lamp.Color * lamp.Strength, lamp.Reach))];
        foreach (var piece in room.Pieces)
            if (piece.Scatter > 0) Scatter(piece, props[piece.Prop]);
            else Repeat(piece, props[piece.Prop]);
        foreach (var piece in room.Apart) Put(piece, props[piece.Prop], piece.At, piece.Turn, 1, piece.Tint, isApart: true);
    }

    private void Scatter(PieceText piece, SolidText[] prop)
    {
        for (int i = 0; i < piece.Scatter; i++)
        {
            var offset = new Vector3(_random.NextSingle() - 0.5f, _random.NextSingle(), _random.NextSingle() - 0.5f);
            float turn = _random.NextSingle() * 360;
            Put(piece, prop, piece.At + offset * piece.Over, turn, 0.75f + 0.5f * _random.NextSingle(), piece.Tint);
        }
    }

    private void Repeat(PieceText piece, SolidText[] prop)
    {
        for (int i = 0; i < piece.Times; i++)
        {
            var at = piece.At + piece.Step * i;
            float turn = piece.Turn + (_random.NextSingle() - 0.5f) * piece.Wild;
            Put(piece, prop, at, turn, 1, piece.Tint * (0.96f + 0.08f * _random.NextSingle()));
            if (piece.Mirror) Put(piece, prop, at with { X = -at.X }, -piece.Turn, 1, piece.Tint);
        }
    }

    private void Put(PieceText piece, SolidText[] prop, Vector3 at, float turn, float size, Vector3 tint, bool isApart = false)
    {
        var place = Matrix4x4.CreateScale(piece.Size * size) * Turns.From(new Vector3(0, turn, 0)) * Matrix4x4.CreateTranslation(at);
        foreach (var solid in prop)
        {
            if (solid.Light is { } reach)
            {
                var light = Vector3.Transform(solid.At, place);
                if (reach > 0) Lamps.Add(new Lamp(light, solid.Paint.Colour * solid.Strength, reach));
                Glows.Add(new Glow(light, solid.Paint.Colour, solid.Glow * piece.Size.X));
                continue;
            }
            foreach (var surface in SurfacesOf(solid))
                (isApart ? Apart : Solids).Add(new RoomSolid(surface.Moved(place), solid.Paint.Tinted(tint), solid.Line, solid.Pattern, solid.Tile,
                    piece.Flat));
        }
    }

    /// Made once for all props of a kind.
    private Surface[] SurfacesOf(SolidText solid)
    {
        if (_surfaces.TryGetValue(solid, out var known)) return known;
        var surface = _maker.Make(solid);
        return _surfaces[solid] = solid.Mirror ? [surface, surface.Mirrored()] : [surface];
    }
}
