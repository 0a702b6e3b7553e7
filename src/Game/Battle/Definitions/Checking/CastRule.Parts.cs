/*
 * Walks a definition with everything nested in it and reports values that lead to nothing in a
 * fight, or do nothing there. CheckParts gets each part and its place from DefinitionWalk and
 * picks a case by the part's type. Short rules are judged in the case itself, longer ones go on to
 * CheckPower, CheckAbility, CheckKind and the like. The place starts from the entry handed in and
 * ends up in the fault, so callers should hand in something a reader can find again.
 */
using Proto;

namespace Game.Battle;

public sealed partial class CastRule
{
    /// The rules for everything that may stand anywhere in a definition.
    private void CheckParts(object definition, string entry)
    {
        // The first case that fits takes the part, so narrow cases must stand above wider ones,
        // and a part that fits none passes in silence.
        foreach (var (at, part) in DefinitionWalk.Through(definition, entry))
            switch (part)
            {
                case VfxRefDef { IsSet: true } effect:
                    if (Game.Client.EffectRule.FaultOf(effect.Path!) is { } unseen) Fault(at + ":", unseen);
                    break;
                // Stands before the search in _sounds, so that a sound in _unready is told to lack
                // its record, not to be unknown.
                case SoundDef { IsSet: true } sound when _unready.Contains(sound.Path!):
                    Fault(at, $"\"{sound.Path}\" has no record; expected content/AudioEvents/{sound.Path}.event.");
                    break;
                case SoundDef { IsSet: true } sound when !_sounds.Contains(sound.Path!):
                    Fault(at, $"\"{sound.Path}\" is no event of the banks in content/sounds{Spelling.DidYouMean(Spelling.Nearest(sound.Path!, _sounds))}");
                    break;
                // Places that end in "Sprite" go by the rule for portraits. Below the next case
                // this one would never be reached.
                case AssetReference { IsSet: true } picture when at.EndsWith("Sprite"):
                    if (Engine.Figures.Portrait.FaultOf(_index, picture.Address) is { } why) Fault(at + ":", why);
                    break;
                case AssetReference { IsSet: true } reference: CheckAddress(at, reference.Address); break;
                case ProjectileDef projectile:
                    // SpriteName is a bare name within the atlas: "arrow" is looked up as
                    // ProjectileAtlas/arrow.
                    CheckAddress($"{at}.SpriteName", $"ProjectileAtlas/{projectile.SpriteName}");
                    if (projectile.Speed <= 0) Fault($"{at}.Speed", $"{projectile.Speed} lets it hang in the air.");
                    CheckPoint($"{at}.StartAttachmentPoint", projectile.StartAttachmentPoint);
                    break;
                case PowerDef power: CheckPower(at, power); break;
                case AbilityDef ability: CheckAbility(at, ability); break;
                case IAbilityDefSpecialisation kind: CheckKind(at, kind); break;
                // Zero counts as no character chosen and passes; the case for spells below does
                // the same.
                case CharacterTypeId kind and not 0 when !IsInCast(kind):
                    Fault(at, $"{kind} has no file in content/{NewCharacterAssets.CharactersFolder}."); break;
                case SpellTypeId spell and not 0 when SpellOf(spell) is null:
                    Fault(at, $"{spell} has no file in content/{NewCharacterAssets.SpellsFolder}."); break;
                // The list pattern wants exactly two numbers, so null, one or three are all
                // reported. A point wrong in both Coordinate and CanScale is told of Coordinate
                // first, since one case takes it.
                case PathPointDef { Coordinate: not [_, _] }: Fault($"{at}.Coordinate", "should be two numbers, to the right and ahead."); break;
                case PathPointDef { CanScale: not [_, _] }:
                    Fault($"{at}.CanScale", "should be two of true and false, for each number of the coordinate."); break;
                case PathDef { PathPoints: null or [] }: Fault($"{at}.PathPoints", "is missing: the path leads nowhere."); break;
                case PathMagicDef { Paths: null }: Fault($"{at}.Paths", "is missing: nothing flies."); break;
                // A missing CatchArea gives null here, which is neither shape, so it is reported
                // as well.
                case MovingMagicDef wave when wave.CatchArea?.Convert().AreaShape is not (CatchArea.Shape.Line or CatchArea.Shape.Cone):
                    Fault($"{at}.CatchArea", "should be a line or a cone.");
                    break;
                case SummonMagicDef { CharacterId: var name } when !IsInCast(NewCharacterAssets.CharacterTypeIdConverter(name)):
                    Fault($"{at}.CharacterId", $"\"{name}\" has no file in content/{NewCharacterAssets.CharactersFolder}{Spelling.DidYouMean(Spelling.Nearest(name, _cast.AllCharacterAssets.Select(asset => asset.typeId.ToString())))}");
                    break;
                case PassiveDef passive:
                    CheckActions($"{at}.ActionIds", passive.ActionIds ?? []);
                    CheckEffect(passive, at);
                    break;
                case HarvestReceiverDef receiver: CheckProjectile($"{at}.ProjectileIndex", receiver.ProjectileIndex); break;
                case SlingshotDef { Trajectory: null }: Fault($"{at}.Trajectory", "is missing: the hero can't fly."); break;
                case SlingshotDef.TrajectoryDef flight:
                    // Both speeds must be 0 or less to be reported: a StartSpeed of 0 with an
                    // EndSpeed of 5 passes.
                    if (flight is { StartSpeed: <= 0, EndSpeed: <= 0 }) Fault($"{at}.StartSpeed", "is not above 0: the flight never ends.");
                    CheckPose($"{at}.Pose", flight.Pose);
                    break;
                case SlingshotAnimationDef animation: CheckPose($"{at}.Pose", animation.Pose); break;
                case SlingshotLoopTheLoopDef loop: CheckPose($"{at}.Pose", loop.Pose); break;
                case SlingshotRangedAttackDef shot: CheckProjectile($"{at}.ProjectileIdx", shot.ProjectileIdx); break;
            }
    }

    /// <summary>
    /// Heroes and foes alike count, since the whole cast is searched.
    /// </summary>
    private bool IsInCast(CharacterTypeId kind) => _cast.AllCharacterAssets.Any(asset => asset.typeId == kind);

    private void CheckPower(string at, PowerDef power)
    {
        // Without a distance the speed doesn't matter, so a power that knocks nobody back may
        // leave both at 0.
        if (power.KnockBackDistance != 0 && power.KnockBackSpeed <= 0) Fault($"{at}.KnockBackSpeed", $"{power.KnockBackSpeed} moves nobody.");
        if (power.BaseDamage < 0) Fault($"{at}.BaseDamage", $"{power.BaseDamage} is less than nothing; expected Healing for what does good.");
        // Mods can be looked up only in a spell that was found; without one there is nothing to
        // compare the ids with.
        if (SpellOf(power.SpellId) is not { } spell) return;
        foreach (var id in power.SpellModIds ?? [])
            if (spell.Def.GetSpellMod(id) is null)
                Fault($"{at}.SpellModIds", $"\"{id}\" is no mod of {spell.SourceFile}{Spelling.DidYouMean(Spelling.Nearest(id, (spell.Def.Mods ?? []).Select(mod => mod.Id ?? "")))}");
    }
}
