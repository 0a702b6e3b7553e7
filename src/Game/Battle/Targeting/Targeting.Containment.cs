/*
 * Decides whether a catch area placed at an aim touches a character, first by altitude and then by
 * the shape of the body, so a character can count while its position lies outside.
 */
using static Game.Battle.CatchArea;

namespace Game.Battle;

public static partial class Targeting
{
    /// Does the area, placed at the aim, touch the character's body?
    public static bool DoesCatchAreaContainCharacter(CharacterGo character, in AimResult aimResult, in CatchArea catchArea)
    {
        switch (catchArea.AreaShape)
        {
            // These two shapes have no extent, so they are answered before altitude or body is
            // looked at.
            case Shape.None: return false;
            case Shape.AimTarget: return character == aimResult.Character;
        }
        // The band is relative to the aim: at altitude 3, limits of -1 and 1 mean 2 to 4. An open
        // limit is passed on unshifted, as adding to it could overflow. The comparison with Path
        // relies on the order of the enum, so a new shape's place in it decides whether it is
        // tested here.
        if (!IsInBand(character, aimResult.Altitude, catchArea.MinRelativeAltitude, catchArea.MaxRelativeAltitude) && catchArea.AreaShape < Shape.Path)
            return false;

        var body = CharacterShape.Of(character);
        switch (catchArea.AreaShape)
        {
            case Shape.Circle: return body.IntersectsCircle(aimResult.Position, catchArea.CircleRadius);
            case Shape.Line: return body.IntersectsLineSegment(aimResult.Position, aimResult.Direction, catchArea.LineWidth, catchArea.LineLength);
            case Shape.Cone:
                return body.IntersectsCone(aimResult.Position, aimResult.Direction, catchArea.ConeAngle, catchArea.ConeMinWidth, catchArea.ConeLength);
            case Shape.Path or Shape.MultiplePaths:
                Log.Combat?.Warning($"DoesCatchAreaContainCharacter: {catchArea.AreaShape} not implemented");
                return IsInBand(character, aimResult.Altitude, catchArea.MinRelativeAltitude, catchArea.MaxRelativeAltitude)
                    && body.GetDistanceToRim(aimResult.Position) <= catchArea.PathScale;
            // A shape without a case fails loudly instead of quietly matching nobody.
            default: throw new ArgumentOutOfRangeException(nameof(catchArea), catchArea.AreaShape, null);
        }
    }

    /// The least and the greatest number leave their side open.
    private static bool IsInBand(CharacterGo character, int altitude, int minRelative, int maxRelative) => character.Altitude.FundamentalIsBetweenAltitudes(
        minRelative == int.MinValue ? minRelative : minRelative + altitude, maxRelative == int.MaxValue ? maxRelative : maxRelative + altitude);
}
