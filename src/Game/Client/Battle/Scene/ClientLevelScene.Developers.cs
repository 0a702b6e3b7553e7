using Game.Battle;
using Game.DevTools;
using Game.Floor;
using static Proto.CombatModifier.Types;

namespace Game.Client;

public sealed partial class ClientLevelScene
{
    /// For reports of errors: where the battle runs, and which it is.
    public string WhereForDevelopers() =>
        (IsRemoteServer ? $"\nServer Pod Id {(_podName.Length > 0 ? _podName : "<noparse><unknown></noparse>")}" : LagForDevelopers())
        + (_startArgs?.GameplayConfig?.ParamsPlacementRpg is null ? "" : $"\nLevel: {NameOfDungeon(_startArgs)}");

    private static string LagForDevelopers() =>
        ServerLevelScene.Instance is null || DebugGlobals.NetworkLagSimulation == DebugGlobals.NetworkLagLevel.None
            ? "" : $"\nLatency simulation: {DebugGlobals.NetworkLagSimulation}";

    /// A slider that changes a rule of the running fight.
    public static void AddDebugMenuCombatTweakable(DebugModalBase<DebugOptionsPage>.DebugPage page, string title, CombatModifierType type)
    {
        if (ServerLevelScene.Instance?.GameMode.BattleRules.CombatModifiers is not { } rules) return;
        float now = rules.GetValue(type, CombatModifierSource.SourceDevLiveTweaks, out float set) ? set : 1;
        page.AddSlider(value => string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{title} {value:0.0}x"), 0, 10, now,
            value => rules.SetValue(type, MathF.Round(value, 1), CombatModifierSource.SourceDevLiveTweaks), true);
    }
}
