/*
 * Silences the compiler's CS0649 for fields that carry an attribute class named
 * `AuthoredAttribute`, and leaves the other warnings standing. For each warning it goes from the
 * location to the syntax, then to the declared symbol and its attributes.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Authoring;

/// Templates set fields that the compiler sees nobody assign: it warns only of those that aren't [Authored].
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class AuthoredFields : DiagnosticSuppressor
{
    private static readonly SuppressionDescriptor Known = new("AUTHORED", "CS0649", "Templates set it.");

    public override ImmutableArray<SuppressionDescriptor> SupportedSuppressions => [Known];

    public override void ReportSuppressions(SuppressionAnalysisContext context)
    {
        foreach (var warning in context.ReportedDiagnostics)
        {
            if (warning.Location.SourceTree is not { } file) continue;
            // The warning's span covers the field's name, which leads to the declarator, and that
            // has the field as its symbol.
            var field = file.GetRoot(context.CancellationToken).FindNode(warning.Location.SourceSpan);
            if (context.GetSemanticModel(file).GetDeclaredSymbol(field, context.CancellationToken) is { } symbol
                && symbol.GetAttributes().Any(static known => known.AttributeClass?.Name == "AuthoredAttribute"))
                context.ReportSuppression(Suppression.Create(Known, warning));
        }
    }
}
