/*
 * Checks the translated text tables against those of the fallback locale, which count as the
 * original. FindFaults reports what is wrong in files that exist, FindGaps what is not translated
 * yet. Both start from the setup, report nothing without one, and read tables through Load, where
 * null means that there is no table to compare.
 */
namespace Engine;

/// Translations have the keys and places of the original, and every table and locale of the setup has its files.
internal sealed class TextRule : ContentRule
{
    private const int Named = 20;

    public override IEnumerable<string> FindFaults(Host host)
    {
        if (!Assets.Has("texts/languages") || Assets.LoadNow<TextSetup>("texts/languages").Result is not { } setup) yield break;
        foreach (var table in setup.Tables)
        {
            var original = Load(setup.Fallback, table.Name);
            if (original is null)
                yield return $"content/texts/languages.setup: the table \"{table.Name}\" has no readable texts/{setup.Fallback}/{table.Name}.texts.";
            // Without the original there is nothing to compare the translations with.
            if (original is null) continue;
            foreach (var locale in setup.Locales)
            {
                // A translation without a file is no fault here; FindGaps counts all its texts as
                // missing.
                if (locale.Code == setup.Fallback || Load(locale.Code, table.Name) is not { } translated) continue;
                // Each key gets one report at most, from the first check that fails. A translation
                // may drop a place that only chooses words: "{0:hero|heroes}" does not demand {0},
                // but "{0} heroes" does.
                foreach (var key in translated.Keys)
                    if (original.Find(key) is not { } first)
                        yield return $"content/{translated.File}: there is no \"{key}\" to translate"
                            + Spelling.DidYouMean(Spelling.Nearest(key, original.Keys));
                    else if (translated.Find(key)!.Places.Except(first.Places).FirstOrDefault() is { } place)
                        yield return $"content/{translated.File}: {key} has a place {{{place}}} that the original lacks.";
                    else if (first.ReadPlaces.Except(translated.Find(key)!.Places).FirstOrDefault() is { } lost)
                        yield return $"content/{translated.File}: {key} lacks the place {{{lost}}} of the original.";
            }
        }
    }

    /// What a language still lacks, and shows in the original's.
    public override IEnumerable<string> FindGaps(Host host)
    {
        if (!Assets.Has("texts/languages") || Assets.LoadNow<TextSetup>("texts/languages").Result is not { } setup) yield break;
        // A table that can't be loaded counts as one without keys, so all of the original's are
        // missing. Of 25 missing, the message gives the count, 20 names and then "…".
        foreach (var locale in setup.Locales.Where(locale => locale.Code != setup.Fallback))
            foreach (var table in setup.Tables)
                if (Load(setup.Fallback, table.Name) is { } original && original.ToTranslate.Except(Load(locale.Code, table.Name)?.Keys ?? []).ToList() is { Count: > 0 } missing)
                    yield return $"content/texts/{locale.Code}/{table.Name}.texts lacks {missing.Count} {(missing.Count == 1 ? "text" : "texts")}: "
                        + string.Join(", ", missing.Take(Named)) + (missing.Count > Named ? " …" : "");
    }

    private static TextTable? Load(string locale, string table) =>
        Assets.Has($"texts/{locale}/{table}.texts") ? Assets.LoadNow<TextTable>($"texts/{locale}/{table}.texts").Result : null;
}
