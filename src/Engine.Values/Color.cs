/*
 * Holds a colour as four floats, with arithmetic, blending, and conversion to and from hex text
 * and bytes. Arithmetic does not clamp, so values may leave 0 to 1 on the way; the conversion to
 * Color32 brings them back into range. Parsing goes the other way, through Color32 into floats.
 */
using System.Globalization;

namespace Engine;

/// Red, green, blue and alpha from 0 to 1.
public record struct Color(float R, float G, float B, float A = 1)
{
    public static Color White => new(1, 1, 1);
    public static Color Black => new(0, 0, 0);
    public static Color Clear => new(0, 0, 0, 0);
    public static Color Red => new(1, 0, 0);
    public static Color Green => new(0, 1, 0);
    public static Color Blue => new(0, 0, 1);
    public static Color Yellow => new(1, 0.92156863f, 0.015686275f);
    public static Color Cyan => new(0, 1, 1);
    public static Color Magenta => new(1, 0, 1);
    public static Color Gray => new(0.5f, 0.5f, 0.5f);

    public readonly Color WithAlpha(float alpha) => new(R, G, B, alpha);

    public static Color Lerp(Color a, Color b, float t)
    {
        t = Maths.Clamp01(t);
        return new Color(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);
    }

    /// "#RGB", "#RRGGBB" or "#RRGGBBAA", with or without the sign.
    public static bool TryParse(string? text, out Color color)
    {
        // A failed parse leaves transparent black here; null counts as empty text and fails too.
        color = default;
        var digits = (text ?? "").AsSpan().TrimStart('#');
        // Each digit is doubled: F80 becomes FF8800.
        if (digits.Length == 3) digits = string.Concat(digits[..1], digits[..1], digits[1..2], digits[1..2]) + string.Concat(digits[2..], digits[2..]);
        // AllowHexSpecifier admits digits alone, so a sign or a space among them fails.
        if (digits.Length is not (6 or 8) || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint bits)) return false;
        // Without alpha the colour is opaque: FF8800 becomes FF8800FF, which puts red in the top
        // byte as with eight digits.
        if (digits.Length == 6) bits = bits << 8 | 255;
        color = new Color32((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
        return true;
    }

    public static Color Parse(string text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"\"{text}\" is no colour; expected something like #FF8800.");

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
    public static Color operator *(Color a, float b) => new(a.R * b, a.G * b, a.B * b, a.A * b);
    public static Color operator +(Color a, Color b) => new(a.R + b.R, a.G + b.G, a.B + b.B, a.A + b.A);
    public static Color operator -(Color a, Color b) => new(a.R - b.R, a.G - b.G, a.B - b.B, a.A - b.A);

    public static implicit operator Color32(Color a) => new(Byte(a.R), Byte(a.G), Byte(a.B), Byte(a.A));
    public static implicit operator Color(Color32 a) => new(a.R / 255f, a.G / 255f, a.B / 255f, a.A / 255f);
    public static implicit operator Vector4(Color a) => new(a.R, a.G, a.B, a.A);

    /// <summary>
    /// Rounds to the nearest byte instead of cutting off, so that a byte turned into a float and
    /// back stays the same; 0.5 gives 127.5 and so 128.
    /// </summary>
    private static byte Byte(float share) => (byte)MathF.Round(Maths.Clamp01(share) * 255);

    public override readonly string ToString() => string.Create(CultureInfo.InvariantCulture, $"RGBA({R:F3}, {G:F3}, {B:F3}, {A:F3})");
}
