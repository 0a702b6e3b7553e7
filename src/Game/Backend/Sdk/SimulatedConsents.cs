/*
 * Builds the consents that a pretend publisher asks for, from names separated by spaces. Each
 * known name adds one consent at version "1", in the fixed order tos, age, ads, and an unknown
 * name adds nothing. Dialogs find the sections by id: TosDialog reads "body" and "button-tos", so
 * an id changed here must change there as well.
 */
namespace Game.Backend.Sdk;

/// What a publisher might ask before anybody plays, for developers who want to see it: "tos", "age" and "ads".
internal static class SimulatedConsents
{
    public static List<Consent> Create(string names)
    {
        // Names must match whole and in lower case. "ads tos tos" gives the terms first and then
        // the adverts, once each, and "TOS" gives nothing.
        var wanted = names.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        List<Consent> asked = [];
        if (wanted.Contains("tos"))
            asked.Add(new Consent(Consents.TosConsentKey,
                "1") { Sections = [Text("body", "Please read our terms of use, and say whether you agree with them."),
                    new("button-tos", "https://example.com/terms")] });
        if (wanted.Contains("age"))
            asked.Add(new Consent(Consents.AgeConsentKey,
                "1") { Sections = [Text("title", "How old are you?"), Text("body", "We ask once, and tell nobody."), Text("years", "Years"),
                    Text("answer-continue", "Go on")] });
        if (wanted.Contains("ads"))
            asked.Add(new Consent(GDPRConsentModal.ConsentId, "1")
            {
                Sections =
                [
                    Text("title", "Your data"), Text("body", "May we use what you do in the game to show you adverts that suit you?"),
                    Text("button-accept", "Yes, you may"),
                    new("button-options", "https://example.com/options") { Text = "Choose yourself" },
                    new("button-privacy", "https://example.com/privacy") { Text = "What we know about you" },
                ],
            });
        return asked;
    }

    private static ConsentSection Text(string id, string text) => new(id, "") { Text = text };
}
