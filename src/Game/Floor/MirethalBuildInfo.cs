/*
 * Derives version and build tag from the assembly's informational version, once, when the class is
 * first used, and formats them for display.
 */
using System.Reflection;

namespace Game.Floor;

/// What the build says about itself.
public static class MirethalBuildInfo
{
    public const bool Cheats = false;
    public const string ProductName = "Tolvenark";
    public const string DefaultGameServerURL = "";

    /// <summary>
    /// "1.4.2+9f3c2ab71d" splits into version 1.4.2 and tag 9f3c2ab7; without the attribute it is
    /// 0.1.0 and "dev". It must stay above Version and BuildTag, since static initializers run in
    /// written order.
    /// </summary>
    private static readonly string[] Informational =
        (typeof(MirethalBuildInfo).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion ?? "0.1.0").Split('+');

    /// Three numbers.
    public static string Version { get; } = Informational[0];

    /// A short commit id; "dev" without one.
    public static string BuildTag { get; } = Informational.Length > 1 ? Informational[1][..Math.Min(8, Informational[1].Length)] : "dev";
    public static string Branch => "main";
    /// <summary>
    /// The time the assembly file was last written, in UTC, so rewriting the file changes it.
    /// </summary>
    public static string Date { get; } = File.GetLastWriteTimeUtc(typeof(MirethalBuildInfo).Assembly.Location)
        .ToString("dd.MM.yyyy hh:mm:ss tt zzz", System.Globalization.CultureInfo.InvariantCulture);

    public static string GetFormattedBuildInfos() =>
        $"{Caption("Build tag")} {BuildTag}\n{Caption("Branch")} {Branch}\n{Caption("Build time")} {Date}\n";

    private static string Caption(string name) => TextTools.Color($"{name} (BuildInfo):", "#6fdf6f");
}
