namespace Game.Client;

/// A lifted hero dangles from the player's finger. Here the model gets its place in the world too.
public sealed partial class SkinnedModelCharacterRenderer
{
    private const string PickUpPoint = "AP_PickUp";
    private const float BlendSpeed = 3;                                 // a second
    private const float HeightInStrap = 14, StrapSpeed = 300;           // world units, and a second
    private const float AboveHanging = 30;                              // world units: who hangs stretches
    private const float Pull = 2600, Drag = 5, LargestSwing = 50;    // world units a second, each second; degrees

    private static readonly Quaternion _upright = Quaternion.AngleAxis(-90, Vector3.Right);      // height leads to the viewer

    public override void EnablePickUpPhysics(float angleY, float height)
    {
        if (!_characterModel.Exists() || _pickUpPhysicsBlendSpeed > 0) return;
        _pickUpPoint = _characterModel.GetAttachmentTransform(PickUpPoint) is { } point
            ? _characterModel.Transform.PointToLocal(point.Position) : new Vector3(0, 2, 0);
        _pendulum = default;
        (_pickUpAngleY, _pickUpHeight, _heldHeight, _pickUpPhysicsBlend, _pickUpPhysicsBlendSpeed) = (angleY, height, height, 0, BlendSpeed);
    }

    public override void DisablePickUpPhysics()
    {
        if (_characterModel.Exists() && _pickUpPhysicsBlendSpeed > 0) _pickUpPhysicsBlendSpeed = -BlendSpeed;
    }

    private void PlaceMeshRoot()
    {
        var (root, angle, height) = (_meshRoot!.Transform, Angle, 0f);
        if (_pickUpPhysicsBlendSpeed != 0)
        {
            _pickUpPhysicsBlend = Maths.Clamp01(_pickUpPhysicsBlend + _pickUpPhysicsBlendSpeed * Clock.Delta);
            bool isLifted = _pickUpPhysicsBlendSpeed > 0;
            if (!isLifted && _pickUpPhysicsBlend <= 0.001f) _pickUpPhysicsBlend = _pickUpPhysicsBlendSpeed = 0;
            // Who sits in the slingshot's strap is not held up any more.
            float held = _character.GetOwningPlayer()?.Pickups is { } pickups && pickups.SlingshotIsBeingLoaded() && pickups.GetPickingUpHero() == _character
                ? HeightInStrap : _pickUpHeight;
            _heldHeight = Maths.MoveTowards(_heldHeight, held, StrapSpeed * Clock.Delta);
            height = _heldHeight * (isLifted ? Easing.CubicEaseInOut(_pickUpPhysicsBlend) : Easing.CubicEaseOut(_pickUpPhysicsBlend));
            float turn = Maths.Repeat(_pickUpAngleY - Angle, 360);
            angle += _pickUpPhysicsBlend * (turn > 180 ? turn - 360 : turn);
            if (_character.HealthBar.Exists())      // above, or it hides the face
                _character.HealthBar.SetOffsetAddition(new Vector3(0, 0, -height - AboveHanging * _pickUpPhysicsBlend));
        }
        root.LocalPosition = new Vector3(0, 0, -height);
        root.LocalRotation = _upright * Quaternion.AngleAxis(90 - angle, Vector3.Up) * Quaternion.AngleAxis(-ElevationAngle, Vector3.Right);
        root.LocalScale = Vector3.One * (DebugScale * Scale);
        Dangle(root);
    }

    /// The model turns about the point that it hangs from.
    private void Dangle(Transform root)
    {
        var model = _characterModel!.Transform;
        if (_pickUpPhysicsBlend <= 0)
        {
            (model.LocalPosition, model.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
            return;
        }
        var point = Vector3.Scale(_pickUpPoint, model.LocalScale);
        var hand = root.PointToWorld(point);
        var hangs = _pendulum.Swing(hand, MathF.Max(20, point.Y * Scale * 0.6f), Vector3.Forward * Pull, Drag, Clock.Delta);
        float hanging = Maths.Clamp01((_heldHeight - HeightInStrap) / MathF.Max(1, _pickUpHeight - HeightInStrap));      // who sits in the strap does not
        float swing = MathF.Min(Vector3.Angle(Vector3.Forward, hangs), LargestSwing) * Easing.CubicEaseInOut(_pickUpPhysicsBlend) * hanging;
        var turn = Quaternion.AngleAxis(swing, Vector3.Cross(Vector3.Forward, hangs));
        var rootTurn = root.Rotation;
        model.LocalRotation = Quaternion.Inverse(rootTurn) * turn * rootTurn;
        model.LocalPosition = point - model.LocalRotation * point;
    }
}
