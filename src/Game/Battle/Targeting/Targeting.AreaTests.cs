/*
 * Yes-or-no tests that a CharacterWalk is built with, each a small struct that holds its area and
 * judges one character by its body, in the last case by the aim rules too.
 */
using static Game.Battle.SizeComponent;

namespace Game.Battle;

public static partial class Targeting
{
    public readonly struct InCircle(Vector2 pos, float range, HitTest hitTest) : ICharacterTest
    {
        /// <summary>
        /// The distance runs to the rim of the body, so a large character passes before its middle
        /// is in range. A distance equal to the range still passes.
        /// </summary>
        public bool Passes(CharacterGo candidate) => CharacterShape.Of(candidate, hitTest).GetDistanceToRim(pos) <= range;
    }

    /// Without a radius, anywhere.
    public readonly struct TouchingCircle(Vector2 pos, float radius) : ICharacterTest
    {
        public bool Passes(CharacterGo candidate) => radius <= 0 || CharacterShape.Of(candidate).IntersectsCircle(pos, radius);
    }

    public readonly struct OnLine(Vector2 pos, Vector2 direction, float width, float length, HitTest hitTest) : ICharacterTest
    {
        public bool Passes(CharacterGo candidate) => CharacterShape.Of(candidate, hitTest).IntersectsLineSegment(pos, direction, width, length);
    }

    /// <summary>
    /// The `in` parameters of a primary constructor can't be used inside members, so both are
    /// copied into fields first.
    /// </summary>
    public readonly struct InCatchArea(in AimResult aimResult, in CatchArea catchArea) : ICharacterTest
    {
        private readonly AimResult _aimResult = aimResult;
        private readonly CatchArea _catchArea = catchArea;

        public bool Passes(CharacterGo candidate) => DoesCatchAreaContainCharacter(candidate, _aimResult, _catchArea);
    }

    /// In the aim's own area, and fit to be aimed at.
    public readonly struct InAimedArea(CharacterGo source, in AimResult aimResult, AimFilterDef aimFilter, AimAssistDef aimAssistRule) : ICharacterTest
    {
        private readonly AimResult _aimResult = aimResult;

        /// <summary>
        /// The area is asked first, so the filter with its path check runs only for those inside. A
        /// custom area of Shape.None passes nobody.
        /// </summary>
        public bool Passes(CharacterGo candidate) =>
            DoesCatchAreaContainCharacter(candidate, _aimResult, _aimResult.CustomCatchArea) &&
            DoesTargetFulfilBinaryAimFilter(source, candidate, aimFilter) &&
            DoesTargetFulfilBinaryAimAssist(source, AltitudeOf(source), candidate, aimAssistRule);
    }
}
