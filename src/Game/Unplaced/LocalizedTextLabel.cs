/*
 * Shows a StringBuilder's text as it is and marks the label as not localized.
 */
using System.Text;

namespace Game.Floor;

public partial class LocalizedTextLabel
{
    public void SetNonLocalizedText(StringBuilder value)
    {
        _useAsNonLocalizedText = true;
        // Text held in a single chunk is shown straight from the builder's memory, without making
        // a string. Text split over several chunks matches no single length and is joined below.
        foreach (var chunk in value.GetChunks())
            if (chunk.Length == value.Length)
            {
                Show(chunk.Span);
                return;
            }
        Text = value.ToString();
    }
}
