/*
 * Holds one labelled stat: its type, its current value and the gain that the next step brings, and
 * writes each into a text label. The constructors fix the value. The benefit starts out empty and
 * is replaced as a whole by the two setters, which borrow from the value whatever format or key
 * they lack. The label methods hand over to PairValue, which makes text of number, format and key.
 * A benefit may have no number, so HasValue has to be asked before its Value is read.
 */
using Game.Floor;

namespace Game.Client;

public static partial class StatsOutputTools
{
    public sealed partial class StatsOutputData
    {
        /// A stat's value, and what the next step adds to it.
        public sealed class StatsPair
        {
            public StatType StatType { get; }
            public PairValue Value { get; }
            public PairValue BenefitValue { get; internal set; } = new();

            /// <summary>
            /// The text travels as the format of a 0, so words without placeholders come out as
            /// they are, while braces would be read as format items.
            /// </summary>
            public StatsPair(StatType type, string text) => (StatType, Value) = (type, new PairValue(0, text, null));
            public StatsPair(StatType type, LocalizedKey key, CardSetup.FormatType cardFormat) =>
                (StatType, Value) = (type, new PairValue(0, null, key, cardFormat));
            public StatsPair(StatType type, string? format, float value, LocalizedKey? key, CardSetup.FormatType cardFormat) =>
                (StatType, Value) = (type, new PairValue(value, format, key, cardFormat));

            /// <summary>
            /// Zero or less is stored as no number, which makes SetupLocalizedBenefit hide its
            /// label. The format and key are stored all the same, for
            /// SetBenefitValuePreservingFormat to pick up later.
            /// </summary>
            public void SetBenefitValue(float value, string? format = null, LocalizedKey? key = null) =>
                BenefitValue = new PairValue(value > 0 ? value : null, format ?? Value.Format, key ?? Value.LocalizedKey, Value.CardFormatType);

            public void SetBenefitValuePreservingFormat(float value)
            {
                // Zero or less leaves the earlier benefit standing here, where SetBenefitValue
                // would clear it.
                if (value > 0)
                    BenefitValue = new PairValue(value, BenefitValue.Format ?? Value.Format, BenefitValue.LocalizedKey ?? Value.LocalizedKey,
                        Value.CardFormatType);
            }

            public LocalizedKey LocalizedNameText => LocalizationGlobals.GetLocalizedKey(StatType);

            public void SetupLocalizedName(LocalizedTextLabel label) => label.SetLocalizationReference(LocalizedNameText, null);
            public void SetupLocalizedValue(LocalizedTextLabel label) => Value.SetupLocalizedValue(label);

            public void SetupLocalizedBenefit(LocalizedTextLabel label)
            {
                label.Object.ActiveSelf = BenefitValue.HasValue();
                if (BenefitValue.HasValue()) BenefitValue.SetupLocalizedValue(label);
            }

            public void SetupLocalizedValuePlusBenefit(LocalizedTextLabel label)
            {
                // With value 10 and benefit 2 the label gets 12, in the value's own format and
                // key. Without a benefit the label keeps the text it has.
                if (BenefitValue.HasValue()) Value.SetupLocalizedValue(label, Value.Value + BenefitValue.Value);
            }

            /// A number with its format; a key, where there is one, gets the formatted number as its first argument.
            public sealed class PairValue
            {
                private readonly float? _value;

                public PairValue() { }

                public PairValue(float? value, string? format, LocalizedKey? key, CardSetup.FormatType cardFormat = CardSetup.FormatType.Unspecified)
                {
                    (_value, Format, CardFormatType) = (value, format, cardFormat);
                    // TextOf reads Format, so Format must be set before this. A key with the
                    // argument "a" and the value 5 ends up with "5", "a".
                    LocalizedKey = key?.CopyWithArguments([TextOf(value), .. key.Arguments ?? []]);
                }

                /// <summary>
                /// Throws when there is no number.
                /// </summary>
                public float Value => _value!.Value;
                public bool HasValue() => _value.HasValue;
                public string? Format { get; }
                public LocalizedKey? LocalizedKey { get; }
                public CardSetup.FormatType CardFormatType { get; }

                private string TextOf(float? number) =>
                    number is { } known ? string.Format(Engine.Texts.Culture, string.IsNullOrEmpty(Format) ? "{0}" : Format, known) : "";

                public string GetLocalizedString() => LocalizedKey?.GetLocalizedString() ?? TextOf(_value);

                public void SetupLocalizedValue(LocalizedTextLabel label, float? instead = null)
                {
                    // A number given as `instead` replaces only the first argument of the key,
                    // because the constructor put the formatted number there; the later arguments
                    // stay.
                    string text = TextOf(instead ?? _value);
                    if (LocalizedKey is not { } key) label.SetNonLocalizedText(text);
                    else if (instead is not null && key.Arguments is { Length: > 0 } arguments) label.SetLocalizationReference(key, [text, .. arguments[1..]]);
                    else label.SetLocalizationReference(key);
                }
            }
        }
    }
}
