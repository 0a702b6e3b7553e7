using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// The clan's notice above the chat. One that is too long wanders by.
public sealed class ClanDailyMessageBox : Component
{
    private const float ScrollSpeed = 0.01f, Pause = 2;      // seconds for a unit; seconds

    private UiRect _clanMessageMask = null!;
    private LocalizedTextLabel _clanMessageText = null!;
    private Sequence? _scrollTextSequence;
    private float _textOverflowWidth;
    private bool _adjustmentPending;

    public static ClanDailyMessageBox Create(Transform parent)
    {
        var row = Kit.Frame(parent, "row");
        var bell = Kit.Picture(row.Transform, "bell");
        bell.KeepsAspect = true;
        bell.Rect.Place(new Vector2(0, 0.5f), new Vector2(20, 2), new Vector2(44, 44));
        return row.Object.Add<ClanDailyMessageBox>(box =>
        {
            box._clanMessageMask = row.Transform.AddRect("Window").Fill(78, 6, 20, 6);
            box._clanMessageMask.Object.Add<ClipArea>();
            box._clanMessageText = GameKit.Print(box._clanMessageMask, 28);
            (box._clanMessageText.Align, box._clanMessageText.IsRich, box._clanMessageText.Wraps) = (TextAlign.Left, false, false);
        });
    }

    public void SetMessage(string newMessage)
    {
        _clanMessageText.SetNonLocalizedText(newMessage);
        Adjust();
    }

    public void Adjust() => _adjustmentPending = true;

    protected override void Update()
    {
        if (!_adjustmentPending) return;
        _adjustmentPending = false;
        var text = _clanMessageText.Rect;
        float width = _clanMessageText.MeasureFor(float.MaxValue).X, overflow = width - _clanMessageMask.Width;
        if (overflow == _textOverflowWidth) return;
        _textOverflowWidth = overflow;
        _scrollTextSequence?.Kill();
        _scrollTextSequence = null;
        text.Place(new Vector2(0, 0.5f), Vector2.Zero, new Vector2(MathF.Max(width + 4, _clanMessageMask.Width), _clanMessageMask.Height));
        if (overflow <= 0) return;
        _scrollTextSequence = Tweens.Sequence().AppendPause(Pause).Append(text.AnchorTo(new Vector2(-overflow, 0), overflow * ScrollSpeed).SetEase(Ease.Linear))
            .AppendPause(Pause);
        _scrollTextSequence.SetLoops(-1);
    }
}
