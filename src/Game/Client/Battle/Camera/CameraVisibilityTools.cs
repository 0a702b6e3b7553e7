/*
 * Tells whether a character, taken as a circle widened by a buffer, reaches into the camera's
 * view, measured in shares of the screen.
 */
using Game.Battle;

namespace Game.Client;

public static partial class CameraVisibilityTools
{
    /// The camera is tilted, and stands far beside what it sees.
    public static bool CharacterIsInCameraView(Camera? cam, CharacterGo character, float buffer)
    {
        if (!cam.Exists()) return false;
        var seen = cam.WorldToView(character.Position);
        // A share of the view's height; dividing by the aspect makes it one of the width. 100
        // units at a half height of 500 give 0.1.
        float margin = (character.SizeComponent.GetCharacterAreaRadius() + buffer) / (2 * cam.HalfHeight);
        return IsBetween(seen.X, margin / cam.Aspect) && IsBetween(seen.Y, margin);

        static bool IsBetween(float share, float margin) => share >= -margin && share <= 1 + margin;
    }
}
