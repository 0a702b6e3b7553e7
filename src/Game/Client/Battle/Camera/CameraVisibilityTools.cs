using Game.Battle;

namespace Game.Client;

public static class CameraVisibilityTools
{
    public const float DefaultBuffer = 100;     // world units

    public static bool CharacterIsInCameraView(Camera? cam, CharacterGo character, float buffer)
    {
        if (!cam.Exists()) return false;
        var (eye, place) = (cam.Transform.Position, character.Position);
        float reach = character.SizeComponent.GetCharacterAreaRadius() + buffer, height = cam.HalfHeight + reach, width = cam.HalfHeight * cam.Aspect + reach;
        return MathF.Abs(place.X - eye.X) <= width && MathF.Abs(place.Y - eye.Y) <= height;
    }
}
