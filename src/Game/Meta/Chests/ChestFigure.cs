using Engine.Ui;
using Game.Floor;
using Proto;

namespace Game.Meta;

/// A chest that drops in, rattles, springs open and gives out cards. Its motions have names, and tell when they are through.
public sealed class ChestFigure : Component
{
    public const string FallDown = "Chest_intro", Open = "Chest_open", Idle = "Chest_idle", Click = "Chest_click", Depleted = "Chest_depleted",
        Attention1 = "Chest_attention01", Attention2 = "Chest_attention02";
    public const string OpenEvent = "sound_openchest";

    private const float DropHeight = 900, LidTime = 0.32f, FlashSpeed = 12;      // logical units, seconds, degrees a second

    private Image _chest = null!, _rays = null!, _glow = null!;
    private Sprite? _open;
    private Sequence? _motion;
    private Vector3 _rest;

    /// Ends that are told: not those of loops.
    public event Action<string>? Completed;
    public event Action<string>? Happened;

    /// Where cards come out.
    public Vector3 Mouth => Transform.PointToWorld(new Vector3(0, 70, 0));

    public static ChestFigure Create(Transform parent, float size)
    {
        var place = parent.AddRect("Chest");
        place.SizeDelta = new Vector2(size, size);
        return place.Object.Add<ChestFigure>(chest =>
        {
            chest._rays = Kit.Picture(place, "rays", 1.6f);
            (chest._rays.Color, chest._rays.Blend, chest._rays.Alpha) = (Palette.Critical, Blend.Screen, 0);
            chest._glow = Kit.Picture(place, "glow", 1.4f);
            (chest._glow.Color, chest._glow.Blend, chest._glow.Alpha) = (Palette.Critical, Blend.Screen, 0);
            var body = place.AddRect("Body");      // it stands on its foot, and is squeezed from there
            (body.AnchorMin, body.AnchorMax, body.Pivot) = (new Vector2(0.5f, 0), new Vector2(0.5f, 0), new Vector2(0.5f, 0));
            body.SizeDelta = place.SizeDelta;
            chest._chest = body.Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
            chest._rest = body.LocalPosition;
        });
    }

    /// An empty look hides the chest, which goes on moving.
    public void SetLook(ChestVisual visual)
    {
        _chest.Enabled = _rays.Enabled = _glow.Enabled = visual != ChestVisual.Empty;
        if (visual == ChestVisual.Empty) return;
        var pictures = PicturesOf(visual);
        (_chest.Sprite, _open) = (pictures[0], pictures[1]);
    }

    /// Closed, open, and emptied.
    internal static Sprite[] PicturesOf(ChestVisual visual)
    {
        string file = Path.GetFileNameWithoutExtension(Host.Current.Part<AssetStore>().Index.Find(Globals.GetChestSpriteAddress(visual))?.Address
            ?? "chest-wooden");
        return [Kit.Piece(file)!, Kit.Piece(file + "-open")!, Kit.Piece(file + "-empty")!];
    }

    public void Play(string motion)
    {
        _motion?.Kill();
        var body = _chest.Transform;
        (body.LocalPosition, body.LocalRotation, body.LocalScale) = (_rest, Quaternion.Identity, Vector3.One);
        _motion = Tweens.Sequence();
        switch (motion)
        {
            case FallDown:
                body.LocalPosition = _rest + new Vector3(0, DropHeight, 0);
                _motion.Append(body.MoveLocalTo(_rest, 0.38f).SetEase(Ease.InQuad)).Append(body.PunchScale(new Vector3(0.22f, -0.25f, 0), 0.45f, 2))
                    .AppendPause(0.25f)
                    .Append(body.ShakeTurn(new Vector3(0, 0, 7), 0.5f));
                break;
            case Open:
                _motion.Append(body.ScaleTo(new Vector3(1.12f, 0.82f, 1), LidTime * 0.8f).SetEase(Ease.OutQuad))
                    .InsertCall(0, () => Happened?.Invoke(OpenEvent))
                    .InsertCall(LidTime, Spring)
                    .Insert(LidTime, body.ScaleTo(new Vector3(0.94f, 1.14f, 1), 0.12f)).Append(body.ScaleTo(1, 0.25f).SetEase(Ease.OutBack));
                break;
            case Click: _motion.Append(body.PunchScale(new Vector3(0.1f, -0.12f, 0), 0.35f, 2)); break;
            case Attention1: _motion.Append(body.PunchTurn(new Vector3(0, 0, 9), 0.6f, 4)); break;
            case Attention2: _motion.Append(body.PunchPosition(new Vector3(0, 60, 0), 0.55f, 2)); break;
            case Idle:
                _motion.Append(body.ScaleTo(new Vector3(1.02f, 0.98f, 1), 0.7f).SetEase(Ease.InOutSine)).Append(body.ScaleTo(1, 0.7f).SetEase(Ease.InOutSine));
                break;
            case Depleted:
                _motion.Append(_rays.FadeTo(0.2f, 0.5f)).Join(_glow.FadeTo(0, 0.5f));
                break;
        }
        _motion.OnEnd(() =>
        {
            if (motion == Idle) Play(Idle);
            else Completed?.Invoke(motion);
        }).SetTarget(this);
    }

    private void Spring()
    {
        _chest.Sprite = _open;
        _rays.FadeTo(0.55f, 0.3f).SetTarget(this);
        _glow.FadeTo(0.9f, 0.15f).SetTarget(this);
    }

    protected override void Update() => _rays.Transform.LocalRotation = Quaternion.Euler(0, 0, (float)(-FlashSpeed * Clock.UnscaledTime % 360));
    protected override void OnDestroyed()
    {
        _motion?.Kill();
        Tweens.Kill(this);
    }
}
