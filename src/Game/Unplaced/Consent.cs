/*
 * Gives a consent its grants, none by default, and an answer that starts enabled.
 */
namespace Game.Backend.Sdk;

public sealed partial record Consent
{
    public IReadOnlyList<string> Grants { get; init; } = [];
    public bool AnswerEnabled { get; init; } = true;
}
