using System.Globalization;
using Game.App;

namespace Game.Backend;

/// Makes developers wait for content that is long there: "30 fails mobile" are thirty mebibytes for each label, over the carrier's network, and the first try
/// fails.
public sealed class SimulatedDownloads : AssetDownloads
{
    private const float BytesPerSecond = 12 << 20;

    private readonly HashSet<string> _fetched = [];
    private readonly long _size;
    private readonly bool _isMobile;
    private bool _fails;

    public SimulatedDownloads(string how)
    {
        var words = how.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        _size = (long)(double.Parse(words[0], CultureInfo.InvariantCulture) * Init.MegaSize);
        (_fails, _isMobile) = (words.Contains("fails"), words.Contains("mobile"));
    }

    public override Network Reachability => _isMobile ? Network.CarrierData : Network.LocalArea;

    public override long SizeOf(IEnumerable<string> labels) => _size * labels.Distinct().Count(label => !_fetched.Contains(label));

    public override AssetDownload Start(IEnumerable<string> labels)
    {
        var (wanted, fails) = (labels.ToArray(), _fails);
        _fails = false;
        return new Running(SizeOf(wanted), fails, () => _fetched.UnionWith(wanted));
    }

    private sealed class Running(long size, bool fails, Action done) : AssetDownload
    {
        private readonly double _start = Clock.RealTime;
        private bool _isDone;

        public override long DownloadedBytes => Math.Min(size, (long)((Clock.RealTime - _start) * BytesPerSecond));
        public override bool HasFailed => fails && DownloadedBytes >= size / 2;

        public override bool IsDone
        {
            get
            {
                if (_isDone || HasFailed) return true;
                if (DownloadedBytes < size) return false;
                done();
                return _isDone = true;
            }
        }
    }
}
