namespace Engine;

/// A point of a curve with the slopes before and after it. An infinite slope makes a step.
public record struct Keyframe(float Time, float Value, float InTangent = 0, float OutTangent = 0);
