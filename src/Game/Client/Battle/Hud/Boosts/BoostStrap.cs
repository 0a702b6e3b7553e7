/*
 * Announces a picked boost for a moment and then switches itself off: Show fills either the two
 * half lines or the single name and time, and starts a timed fade.
 */
using Engine.Ui;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using Proto;
using BoostTools = Game.Battle.BoostTools;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Client;

/// What was picked, above the gate: the first seconds belong to the fight.
public sealed class BoostStrap : LevelUiBase
{
    private const float Stays = 2, Comes = 0.3f, Goes = 0.25f;      // seconds

    [Authored] private BoostUi _face = null!;
    [Authored] private BoostHalfUi _good = null!, _bad = null!;
    [Authored] private LocalizedTextLabel _name = null!;      // where there is no price
    [Authored] private BoostTimeUi _time = null!;
    [Authored] private CanvasGroup _whole = null!;

    public void Show(BoostInstance boost, IReadOnlyList<BoostDef> halves, IReadOnlyList<CharacterHypothesis> team, TeamId activatedByTeam, LevelGo level)
    {
        // Without halves, whatever is showing stays as it is.
        if (halves.Count == 0) return;
        bool isPair = halves.Count > 1;
        Object.ActiveSelf = true;
        _face.Setup(boost.PositiveNegativeBoostPair?.PositiveBoostId ?? boost.BoostId, team, activatedByTeam, level);
        // The first of the halves goes on the good line, so the caller's order matters.
        _good.Show(isPair ? halves[0] : null, NameOf(halves[0]), level);
        _bad.Show(isPair ? halves[1] : null, isPair ? NameOf(halves[1]) : "", level);
        _name.SetNonLocalizedText(isPair ? "" : NameOf(halves[0]));
        _time.Show(isPair ? null : halves[0], level);

        // Ends the sequence of an earlier Show, whose last call would otherwise switch the object
        // off in the middle of this one.
        Tweens.Kill(this);
        _whole.Alpha = 1;
        _whole.Transform.TolvenarkTweenShowOutBack(Comes);
        // Fades from 2 to 2.25 seconds, then goes inactive.
        Tweens.Sequence().Insert(Stays, _whole.FadeTo(0, Goes)).InsertCall(Stays + Goes, () => Object.ActiveSelf = false).SetTarget(this);

        string NameOf(BoostDef half) => BoostTools.GetBoostNameString(half, false, team, activatedByTeam, level);
    }
}
