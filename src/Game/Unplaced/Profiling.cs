namespace Game.Floor;

public sealed partial class Profiling
{
    /// Sends the report whatever it says.
    public void SelfReportBadExperience(string reason) => _report.SelfReported = reason;
}
