/*
 * Checks which answers let a feature run that needs the player's consent. Each row puts its
 * consents into the static Consents.Asked and fetches them through a session within a short-lived
 * Host, and only then asks Consents for its verdict.
 */
using Engine;
using Game.Backend.Sdk;
using Game.Floor;
using Answer = Game.Backend.Sdk.Consents.Answer;

[Collection("Player")]
public sealed class ConsentsTests : IDisposable
{
    /// <summary>
    /// The answers outlive a test, so an empty list is fetched for whoever comes next.
    /// </summary>
    public void Dispose() => Fetch([]);

    [Theory]
    [InlineData(null, null, false, true)]                       // nobody asks for the age
    [InlineData(Answer.NotAnswered, null, false, false)]        // nobody was asked about surveys
    [InlineData(Answer.Yes, Answer.Yes, false, true)]
    [InlineData(Answer.Yes, Answer.No, true, false)]
    [InlineData(Answer.Yes, Answer.Obsolete, true, true)]
    [InlineData(Answer.Yes, Answer.NotAnswered, false, false)]
    public void A_feature_needs_its_consent(Answer? age, Answer? surveys, bool isYesByDefault, bool isEligible)
    {
        var asked = new List<Consent>();
        if (age is { } known) asked.Add(new Consent(Consents.AgeConsentKey, "1") { Answer = known });
        // The default does not outweigh a clear No: with "answer-yes", Obsolete is eligible and No
        // is not.
        if (surveys is { } answer)
            asked.Add(new Consent(Consents.IdOf(Consents.Fev.Surveys),
                "1") { Answer = answer, Properties = isYesByDefault ? new() { ["default-answer"] = "answer-yes" } : [] });
        Fetch(asked);
        Assert.Equal(isEligible, Consents.IsFeatureEligible(Consents.Fev.Surveys));
        Assert.Equal(age == Answer.NotAnswered, Consents.ShouldPromptForAgeCheck());
    }

    private static void Fetch(List<Consent> asked)
    {
        using var host = new Host();
        Consents.Asked = asked;
        new Consents(new Game.Backend.Sdk.Session(new IdentitySessionParameters())).GetConsents("en", _ => { }, (_, _) => { });
        // Comes before the host goes and before anything is asserted.
        Application.Update();
    }
}
