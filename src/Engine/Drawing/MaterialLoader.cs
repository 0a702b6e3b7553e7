/*
 * Turns a text file into a material in two steps. Read parses the lines, asks for the textures and
 * gathers each remaining value as an action, since there is no material yet to set it on. Finish
 * unpacks the same tuple, creates the material and runs the actions in file order, so of two lines
 * that set the same value the later one wins.
 */
namespace Engine;

/// Materials out of text, a line for each value:
///     Shader = Flash
///     Texture = effects/spark.png
///     color = #FFFFFF80
///     amount = 0.5
///     softEdge = true
///     mask = effects/mask.png
internal sealed class MaterialLoader() : AssetLoader<Material>(".material")
{
    protected override object Read(AssetFile file)
    {
        var faults = new List<string>();
        var (shader, texture) = ("", (AssetHandle<Texture>?)null);
        var settings = new List<Action<Material>>();
        foreach (var line in AuthoredLine.ReadAll(file.Address, file.ReadText(), faults))
        {
            // Splits at the first = only: "a = b = c" gives the name "a" and the value "b = c".
            var (name, value) = line.Text.Split('=', 2, StringSplitOptions.TrimEntries) is [var left, var right] ? (left, right) : (line.Text, "");
            if (name == "Shader") shader = value;
            else if (name == "Texture") texture = file.Need<Texture>(value);
            else if (value is "true" or "false") settings.Add(material => material.Switch(name, value == "true"));
            else if (ReadNumbers(value) is { } numbers) settings.Add(material => material[name] = numbers);
            else if (file.Index.Find(value) is not null)
            {
                var picture = file.Need<Texture>(value);
                // Result is read when Finish runs the action, not here.
                settings.Add(material => material.Set(name, picture.Result));
            }
            else faults.Add($"{line.Spot}: \"{line.Text}\" is not Shader, Texture, or a name = with one to four numbers, a colour, true, false or a picture.");
        }
        // Thrown after the loop, so that one exception lists every faulty line.
        if (faults.Count > 0) throw new AssetException(string.Join(Environment.NewLine, faults));
        return (shader, texture, settings);
    }

    protected override Material Finish(AssetFile file, object read)
    {
        var (shader, texture, settings) = ((string, AssetHandle<Texture>?, List<Action<Material>>))read;
        var material = new Material(shader) { Name = file.Address, Texture = texture?.Result };
        settings.ForEach(set => set(material));
        return material;
    }

    private static Vector4? ReadNumbers(string text)
    {
        if (TextValues.Parse(typeof(Color), text, out _) is Color color) return color;
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // Null sends Read on to look for a picture. One bad word rejects the whole text: "1 2 x"
        // is no vector.
        if (words.Length is 0 or > 4) return null;
        Span<float> numbers = stackalloc float[4];
        for (int i = 0; i < words.Length; i++)
            if (TextValues.Parse(typeof(float), words[i], out _) is float number) numbers[i] = number;
            else return null;
        return new Vector4(numbers[0], numbers[1], numbers[2], numbers[3]);
    }
}
