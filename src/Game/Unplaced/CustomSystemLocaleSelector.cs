/*
 * Takes the system culture from the current UI culture, not from the one that formats numbers and
 * dates.
 */
using System.Globalization;

namespace Game.Floor;

public partial class CustomSystemLocaleSelector
{
    public virtual CultureInfo GetSystemCulture() => CultureInfo.CurrentUICulture;
}
