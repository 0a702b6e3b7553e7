/*
 * Builds the ring with its buttons once, hidden, and then keeps it over the building that is being
 * edited. OnCreated makes two groups under the ring, the basic buttons and one priced button for
 * each direction a copy can go. Update calls Follow every frame: it moves the ring first, then
 * pulls the priced buttons back into view, and places the cross last, because the cross has to
 * avoid the prices where they ended up. Places of buttons are measured from the ring's middle, the
 * ring's own from the middle of the view.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Direction = Game.Meta.HomeBase.Direction;

namespace Game.Meta;

public sealed partial class UIEditModeOverlay
{
    /// <summary>
    /// CornerPlace is about 123 along each axis, so a corner button's middle lies some 174 from the
    /// centre, just outside the ring's radius of 158.
    /// </summary>
    private const float Size = 316, CornerPlace = Size * 0.39f, Dash = 30, Above = 20;      // logical units
    /// <summary>
    /// The ring is about 993 round, so each dash has 45 of it: 38 with its dark border, and a gap
    /// of about 7.
    /// </summary>
    private const int Dashes = 22;

    /// <summary>
    /// The price hangs at (0, -228), which is 70 below the ring's lower rim.
    /// </summary>
    private static readonly Vector2 _acceptPlace = new(0, -Size / 2 - 70), _closePlace = new(-CornerPlace, CornerPlace);
    private static readonly Vector2 _rim = new(12, 120);                       // above and below something is written
    private static readonly Vector2 _longestWay = new(Size / 2, Size / 3);      // further on, one price would cover another

    private UIGenericButton _deleteButton = null!, _rotateButton = null!, _multiAddButton = null!, _placeButton = null!;
    private ScalingButton _closeButton = null!;
    private CurrencyPaymentButton _acceptButton = null!;
    private SceneObject _basicUiRoot = null!, _multiAddUiRoot = null!;

    protected override void OnCreated()
    {
        Rect.SizeDelta = new Vector2(Size, Size);
        Object.Add<HitArea>();
        for (int i = 0; i < Dashes; i++)
        {
            float angle = 360f * i / Dashes;
            var (sin, cos) = MathF.SinCos(angle * Maths.Deg2Rad);
            var dash = Transform.AddRect("Dash").Center(new Vector2(0.5f, 0.5f), new Vector2(cos, sin) * (Size / 2), new Vector2(16, Dash + 8));
            // A dash is taller than wide, so at angle 0, on the right, it already lies along the
            // ring. Turning it by its own angle keeps it so all the way round: at 90 degrees, on
            // top, it lies flat.
            dash.LocalAngles = new Vector3(0, 0, angle);
            dash.Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Palette.Ink, 8, false));
            dash.AddRect("Paint").Fill(4, 4, 4, 4).Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Color.White, 4, false));
        }

        var basic = Transform.AddRect("Basic").Fill();
        _basicUiRoot = basic.Object;
        // This and the accept button both mean "here", with Direction.None. Setup shows one or the
        // other.
        _placeButton = Corner(basic, "put-here", "tick", new Vector2(CornerPlace, CornerPlace), () => OnAcceptClick(Direction.None), "round-go");
        _rotateButton = Corner(basic, "turn", "auto", new Vector2(-CornerPlace, -CornerPlace), OnRotateClick);
        _multiAddButton = Corner(basic, "add-more", "plus", new Vector2(CornerPlace, -CornerPlace), OfferMore);
        _deleteButton = Corner(basic, "take-down", "bin", new Vector2(0, -Size / 2), OnDeleteClick);
        _acceptButton = Accept(basic, _acceptPlace, 0.8f, Direction.None);

        var multi = Transform.AddRect("Many").Fill();
        _multiAddUiRoot = multi.Object;
        // The buttons get the same keys as DirectionVectorOffsets, so later lookups by direction
        // find an entry. Their place is zero only until Follow runs.
        foreach (var direction in HomeBase.DirectionVectorOffsets.Keys)
        {
            var next = _acceptAndCreateButtons[direction] = Accept(multi, Vector2.Zero, 0.6f, direction);
            next.Button.IsPressedInARow = true;
        }
        _closeButton = GameKit.Icon(Transform, "close", OnCloseClick);
        _closeButton.Object.Name = "close-edit";
        _closeButton.Rect.Center(new Vector2(0.5f, 0.5f), _closePlace, _closeButton.Rect.Size);
        // Setup takes a hidden ring for a new one and lets it grow in, so it has to start hidden.
        Object.ActiveSelf = false;
    }

    private static UIGenericButton Corner(Transform parent, string name, string icon, Vector2 at, Action clicked, string piece = "round")
    {
        var button = GameKit.Round<UIGenericButton>(parent, icon, clicked, piece);
        button.Object.Name = name;
        button.Rect.Center(new Vector2(0.5f, 0.5f), at, button.Rect.Size);
        return button;
    }

    private CurrencyPaymentButton Accept(Transform parent, Vector2 at, float scale, Direction direction)
    {
        var button = CurrencyPaymentButton.Create(parent, "go", 46);
        button.Object.Name = direction == Direction.None ? "accept" : $"accept-{direction}";
        // Scaled, the accept button covers 320 by 96 and a copy's button 180 by 72. Rect.Size
        // stays unscaled, which is why RoomOf and BetweenCopies multiply by the scale.
        button.Rect.Center(new Vector2(0.5f, 0.5f), at, new Vector2(direction == Direction.None ? 400 : 300, 120));
        button.Transform.LocalScale = new Vector3(scale, scale, 1);
        button.ButtonText.Object.ActiveSelf = false;
        var sign = Kit.Picture(button.Button.Face!.Content!, direction == Direction.None ? "tick" : "plus");
        (sign.KeepsAspect, sign.Transform.SiblingIndex) = (true, 0);
        sign.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(56, 56));
        button.FreeText = LocalizationEntries.EMPTY;
        button.OnPurchase = _ => OnAcceptClick(direction);
        return button;
    }

    private void Appear()
    {
        // The place comes first, or the ring would start to grow over the building it was last
        // used for.
        Follow();
        Transform.LocalScale = new Vector3(0.8f, 0.8f, 1);
        Transform.ScaleTo(1, 0.2f).SetEase(Ease.OutBack);
    }

    /// Nothing stays where it was put before this was pressed.
    private static void Hop(Transform button)
    {
        // It comes to rest at 1.15, not at 1, so the button stays a little larger afterwards.
        button.LocalScale = new Vector3(1.4f, 1.4f, 1);
        button.ScaleTo(1.15f, 0.25f).SetEase(Ease.OutBack);
    }

    protected override void Update() => Follow();

    private void Follow()
    {
        // With no building to follow, the ring and its buttons keep their last places.
        if (!_homeBaseObject.Exists()) return;
        Rect.AnchoredPosition = _homeBase.CalcWorldPosition(_homeBaseObject!) + new Vector2(0, Above);
        // Without room below the ring, the price stands above it: on the ring it would cover what turns the building.
        bool hasRoomBelow = Rect.AnchoredPosition.Y + _acceptPlace.Y >= -RoomOf(_acceptButton).Y;
        PutInView(_acceptButton, hasRoomBelow ? _acceptPlace : -_acceptPlace);
        // The copies' buttons lie on an oval, 218 to the sides and 192 up and down, in the
        // direction seen through the camera.
        foreach (var (direction, button) in _acceptAndCreateButtons) PutInView(button, PlaceOfCopy(direction));
        // This has to follow the loop, since BetweenCopies reads the places that the prices were
        // just given.
        _closeButton.Rect.AnchoredPosition = IsMultiAddUiActive ? BetweenCopies() : _closePlace;
    }

    /// They go round with the island. At the view's edge their prices come nearer: the cross makes way for them.
    private Vector2 BetweenCopies()
    {
        var place = MathTools.Rotate2D(_closePlace, _homeBase.CameraControl.Yaw * Maths.Deg2Rad);
        var outwards = place.Normalized;
        foreach (var price in _acceptAndCreateButtons.Values)
        {
            // way is the distance between the two middles, room the least distance at which they
            // no longer touch on that axis.
            var (way, room) = (place - price.Rect.AnchoredPosition, (price.Rect.Size * price.Transform.LocalScale.X + _closeButton.Rect.Size) / 2);
            var (x, y) = (room.X - MathF.Abs(way.X), room.Y - MathF.Abs(way.Y));
            // They overlap only if both x and y are above zero, and clearing one axis is enough.
            // Going outwards along (-0.71, 0.71) with x = 20 and y = 7, the cross moves by 7 /
            // 0.71, about 10. If outwards has a zero on one axis, that quotient is infinite and
            // the other one wins.
            if (x > 0 && y > 0) place += outwards * MathF.Min(x / MathF.Abs(outwards.X), y / MathF.Abs(outwards.Y));
        }
        return place;
    }

    /// How far from the middle of the view it can be seen.
    private Vector2 RoomOf(CurrencyPaymentButton button) => (_homeBase.Rect.Size - button.Rect.Size * button.Transform.LocalScale.X) / 2 - _rim;

    /// As long as the ring can be seen, its prices can be read.
    private void PutInView(CurrencyPaymentButton button, Vector2 place)
    {
        var at = Rect.AnchoredPosition + place;
        // The inner Within finds the nearest visible place, the outer one limits the way there. In
        // a view 1000 wide the accept button has room up to 328: at 400 it moves back by the full
        // 72, but at 600 it would need 272, gets 158 and leaves the view together with its ring.
        button.Rect.AnchoredPosition = place + Within(_longestWay, Within(RoomOf(button), at) - at);

        static Vector2 Within(Vector2 most, Vector2 way) => Vector2.Max(-most, Vector2.Min(most, way));
    }

    /// Where the copy will stand, from whichever side the island is seen.
    private Vector2 PlaceOfCopy(Direction direction) =>
        _homeBase.CameraControl.ToLand(HomeBase.DirectionVectorOffsets[direction]).Normalized * new Vector2(Size / 2 + 60, Size / 2 + 34);
}
