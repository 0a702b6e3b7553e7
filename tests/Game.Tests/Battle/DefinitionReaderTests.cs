/*
 * Reads definitions from JSON text and checks both the values and the messages about faults. Read
 * passes the text to a DefinitionReader and returns the object together with the reader's list of
 * faults, so a mistake in the text is reported and not thrown. One test covers well-formed input,
 * the other goes through one mistake at a time.
 */
using Core;
using Game.Battle;

public class DefinitionReaderTests
{
    private static (T? Read, List<string> Faults) Read<T>(string json) where T : class, new()
    {
        var reader = new DefinitionReader("content/characters/archer.json");
        return (reader.Read<T>(json), reader.Faults);
    }

    [Fact]
    public void What_a_file_leaves_out_keeps_its_default()
    {
        // The text also tries the liberties a writer may take: a comment, trailing commas, a field
        // name in lower case, and two flags in one string, which become one combined entry.
        var (archer, faults) = Read<CharacterDef>("""
            {
                // who she is
                "Health": 900, "size": "small", "Traits": ["Goblins"],
                "SideEffectImmunities": ["Frozen, Stunned"],
                "DeathSound": "archer/death", "AppearEffect": { "Path": "effects/puff", "UsageReference": "appear" },
                "Slingshot": { "Distance": [150, 600] },
                "RegularAttack": { "RangedCombat": { "ProjectileIndex": 0, "Power": { "BaseDamage": 120.5 } } },
                "SpecialAbilityUpgrades": [{ "Mod": { "Beam": { "OnlyDamageOnce": true, "EndDelay": 2 } } }],
            }
            """);
        Nothing.IsWrong(faults);
        // WalkSpeed is not in the text, so 100 is the default of CharacterDef; PowerTime further
        // down is a default too, inside a nested object.
        Assert.Equal((900, CharacterDef.CharacterSize.Small, 100f), (archer!.Health, archer.Size, archer.WalkSpeed));
        Assert.Equal([CombatMaths.SideEffectId.Frozen | CombatMaths.SideEffectId.Stunned], archer.SideEffectImmunities!);
        Assert.Equal(("appear", ""), (archer.AppearEffect.UsageReference, archer.DeathEffect.UsageReference));
        // An asset may be given as a bare path or as an object with Path and UsageReference; both
        // end up as a path.
        Assert.Equal(("archer/death", "effects/puff"), (archer.DeathSound.Path, (string)archer.AppearEffect));
        Assert.Equal(new FloatRange(150, 600), archer.Slingshot!.Distance);
        Assert.Equal((120.5f, 0.5f), (archer.RegularAttack!.RangedCombat!.Power!.BaseDamage, archer.RegularAttack.PowerTime));

        var mod = archer.SpecialAbilityUpgrades![0].Mod!.Beam!;
        // A mod must tell "not mentioned" from a real value: a switch does it with HasValue, and a
        // number with float.MaxValue.
        Assert.Equal((true, float.MaxValue), (mod.OnlyDamageOnce.HasValue, mod.SizeUpTime));
        Assert.False(new ChargeAbilityDef.ModDef().HideWhenMoving.HasValue);
    }

    [Theory]
    [InlineData("""{ "Helth": 9 }""", ": Helth is no field of CharacterDef; did you mean \"Health\"?")]
    [InlineData("""{ "RegularAttack": { "Beam": { "Power": { "TypeOfAttack": "Magic" } } } }""",
        ": RegularAttack.Beam.Power.TypeOfAttack \"Magic\" is no AttackType; did you mean \"Magical\"?")]
    [InlineData("""{ "StarHealth": [1, 2.5] }""", ": StarHealth[1] 2.5 should be a whole number.")]
    [InlineData("""{ "Slingshot": { "Distance": [100] } }""", ": Slingshot.Distance [100] should be 2 numbers.")]
    [InlineData("{\n \"Health\": 9 \n \"Armor\": 1 }", ":3: ")]
    public void A_fault_names_file_entry_and_value(string json, string fault) =>
        Assert.StartsWith("content/characters/archer.json" + fault, Assert.Single(Read<CharacterDef>(json).Faults));
}
