/*
 * Checks a character asset and reports what is wrong through Fault, under the path of the field.
 * Check remembers the asset in _file and _character, goes through its texts, looks, stats,
 * attacks, variations and upgrades, then calls CheckParts and clears _character again. The smaller
 * checks read that field: those for projectiles, poses and points stay silent when it is null,
 * while CheckAction needs it set. CheckAbility and CheckKind judge a single ability and what is
 * special to its kind.
 */
using Engine.Figures;

namespace Game.Battle;

public sealed partial class CastRule
{
    private void Check(CharacterAsset asset)
    {
        (_file, _character) = (asset.SourceFile, asset);
        var def = asset.Def;
        // Each ending is put after the asset's TextKey, so a hero needs four texts and any other
        // character one.
        string[] endings = asset.IsHero ? ["", "_desc", "_pwr", "_pwr_desc"] : [""];
        // A typeId of 0 counts as missing, but is told only if the import hasn't already reported
        // a fault for the typeId of this file.
        if (asset.typeId != 0) CheckText("typeId", [.. endings.Select(ending => asset.TextKey + ending)]);
        else if (!_cast.ImportErrors.Any(fault => fault.StartsWith($"{_file}: typeId ", StringComparison.Ordinal)))
            Fault("typeId", "is missing; it should be one of the CharacterTypeIds.");
        // Scaffolds can show the character by themselves, so neither a default look nor a mesh is
        // asked for once there is one.
        if (asset.visualVariations.Count + asset.scaffolds.Count == 0) Fault("visualVariations", "is missing: nothing shows the character.");
        else if (asset.scaffolds.Count == 0 && !asset.HasVisualVariation("")) Fault("visualVariations", "has no default, which is the one without an id.");
        // The motions are loaded only where the look's figure has another address than its mesh.
        foreach (var (i, look) in asset.visualVariations.Index())
            if (asset.scaffolds.Count == 0 && look.mesh is not { IsSet: true }) Fault($"visualVariations[{i}].mesh", "is missing: nothing shows the character.");
            else if (asset.GetFigureAddress(look.id) is { } figure && figure != look.mesh!.Address
                && Engine.Assets.LoadNow<FigureMotions>(figure).Result is null)
                Fault("visualVariations", $"asks for the figure {figure}, which there isn't.");

        if (def.Health <= 0) Fault("Def.Health", $"{def.Health} is dead.");
        if (def.Scale <= 0) Fault("Def.Scale", $"{def.Scale} can't be seen.");
        // Buildings, and characters without a regular attack, may stand still.
        if (def is { ArcheType: ArcheType.Character, RegularAttack: not null })
        {
            if (def.RunSpeed <= 0) Fault("Def.RunSpeed", $"{def.RunSpeed} never gets to a fight.");
            if (def.WalkSpeed <= 0) Fault("Def.WalkSpeed", $"{def.WalkSpeed} never gets anywhere.");
        }
        if (def is { SpecialAbility: not null, ChargeSpeed: <= 0 }) Fault("Def.ChargeSpeed", $"{def.ChargeSpeed} never charges the special ability.");

        CheckRegularAttack("Def.RegularAttack", def.RegularAttack);
        // The id of the regular attack is passed over in any case of letters: it needn't be among
        // the Actions, and that attack was checked just before. Other ids must be found first,
        // then their attacks are held to the same rules.
        foreach (var id in def.AdditionalRegularAttacks ?? [])      // naming the regular attack makes it come more often
            if (!id.Equals(CharacterGo.REGULAR_ATTACK_ID, StringComparison.OrdinalIgnoreCase) && CheckAction("Def.AdditionalRegularAttacks", id) is { } attack)
                CheckRegularAttack($"Def.Actions \"{id}\"", attack);
        for (int i = 0; i < def.CharacterVariations.Length; i++) CheckVariation($"Def.CharacterVariations[{i}]", def.CharacterVariations[i]);
        CheckUpgrades("Def.SpecialAbilityUpgrades", def.SpecialAbilityUpgrades);
        CheckUpgrades("Def.StarRankSpecialAbilityUpgrades", def.StarRankSpecialAbilityUpgrades);
        if (asset.IsHero)
        {
            CheckGrowth(def);
            CheckHeroPower(def);
        }
        CheckParts(asset, "");
        // Must come after all checks of this character; if it stayed set, a spell or passive
        // checked later would be measured against this character's projectiles and poses.
        _character = null;
    }

    /// An attack without them is never started.
    private void CheckRegularAttack(string at, AbilityDef? attack)
    {
        if (attack is null) return;
        if (attack.AimAssist is not { Length: > 0 }) Fault($"{at}.AimAssist", "is missing: the attack never starts.");
        if (attack.AimFilters is null) Fault($"{at}.AimFilters", "is missing: the attack never starts.");
        if (attack.TargetFilters is null) Fault($"{at}.TargetFilters", "is missing: the attack never starts.");
    }

    private void CheckVariation(string at, CharacterVariationsDef variation)
    {
        // The values of the default variation aren't read by the getters, so it may leave them at
        // 0.
        if (variation.IsDefault) return;
        if (variation.Health <= 0) Fault($"{at}.Health", $"{variation.Health} is dead.");
        if (variation.RunSpeed <= 0) Fault($"{at}.RunSpeed", $"{variation.RunSpeed} never gets to a fight.");
        CheckAction($"{at}.RegularAttackId", variation.RegularAttackId);
    }

    /// <summary>
    /// Returns the action so that the caller can go on checking it; on null the fault has already
    /// been told, with the nearest spelling as a hint.
    /// </summary>
    private AbilityDef? CheckAction(string at, string id)
    {
        var actions = _character!.Def.Actions ?? [];
        if (_character.Def.GetAction(id) is { } action) return action;
        Fault(at, $"\"{id}\" is the Id of none of the Actions{Spelling.DidYouMean(Spelling.Nearest(id, actions.Select(action => action.Id ?? "")))}");
        return null;
    }

    /// What a passive makes its owner do. Those that anybody may have name actions of somebody else.
    private void CheckActions(string at, string[] ids)
    {
        // Here the case of letters doesn't matter. Without a character or without Actions the
        // comparison yields null, not false, and nothing is told; otherwise CheckAction is called
        // only to word the fault.
        foreach (var id in ids)
            if (_character?.Def.Actions?.Any(action => id.Equals(action.Id, StringComparison.OrdinalIgnoreCase)) == false) CheckAction(at, id);
    }

    private void CheckAbility(string at, AbilityDef ability)
    {
        // None is as wrong as two: with none there is nothing to perform, with two it isn't clear
        // which is meant.
        int kinds = ability.GetAllSpecializations().Count();
        if (kinds != 1) Fault(at, $"has {kinds} kinds, such as CloseCombat or Beam, instead of one.");
        CheckPose($"{at}.Pose", ability.Pose);
        CheckPose($"{at}.InitialDelayPose", ability.InitialDelayPose);
        if (ability.CloseCombat is { CatchArea.ConeAngle: > 0 } or { CatchArea.LineWidth: > 0 }
            && ability.AimFilters is { AimUsage: AimFilterDef.AimUsageModifier.AsAimPosition })
            Fault($"{at}.AimFilters.AimUsage",
                "AsAimPosition begins a cone or a line at the target instead of the attacker's feet; it should be AsAimDirection.");
    }

    private void CheckKind(string at, IAbilityDefSpecialisation kind)
    {
        switch (kind)
        {
            case RangedAbilityDef shot: CheckProjectile($"{at}.ProjectileIndex", shot.ProjectileIndex); break;
            case BeamAbilityDef { SizeUpTime: <= 0 } beam: Fault($"{at}.SizeUpTime", $"{beam.SizeUpTime} never lets the beam grow."); break;
            case LineAttackAbilityDef line:
                CheckPoint($"{at}.StartAttachmentPoint", line.StartAttachmentPoint);
                CheckPose($"{at}.PoseLoopOut", line.PoseLoopOut);
                CheckPose($"{at}.PoseLoopBack", line.PoseLoopBack);
                CheckPose($"{at}.PoseSpecialEnd", line.PoseSpecialEnd);
                break;
            case MoveAttackAbilityDef run:
                CheckPose($"{at}.AnimStart", run.AnimStart);
                CheckPose($"{at}.AnimLoop", run.AnimLoop);
                CheckPose($"{at}.AnimLoopStop", run.AnimLoopStop);
                CheckPose($"{at}.AnimEnd", run.AnimEnd);
                break;
            // Without a character the guard is null rather than false, so a transformation in a
            // spell or passive passes unjudged.
            case TransformAbilityDef { TransformedVariationId: var id } when _character?.Def.CharacterVariations.Any(variation => variation.Id == id) == false:
                Fault($"{at}.TransformedVariationId", $"\"{id}\" is the Id of none of the CharacterVariations.");
                break;
        }
        // Stands after the switch because a beam may have both faults, no SizeUpTime and no
        // CatchArea.
        if (kind is ChargeChainAbilityDef { CatchArea: null } or BeamAbilityDef { CatchArea: null } or TargetedBeamAbilityDef { CatchArea: null })
            Fault($"{at}.CatchArea", "is missing.");
    }

    // What stands in a spell, a passive or a boost is for any character: only the character's own definition says whose figure it is.

    private void CheckProjectile(string at, int index)
    {
        if (_character is null) return;
        int count = _character.Def.Projectiles?.Length ?? 0;
        // The cast turns -1 into a huge number, so one comparison covers both ends: with 2
        // projectiles, 0 and 1 pass while -1 and 2 are told. Without Projectiles the count is 0
        // and no index passes.
        if ((uint)index >= count) Fault(at, $"{index} is none of the {count} Projectiles.");
    }

    private void CheckPose(string at, string? pose)
    {
        // An empty pose is allowed, and the motions are looked up only once the figure is known to
        // exist.
        if (_character is { Def.ArcheType: ArcheType.Character } && !string.IsNullOrEmpty(pose) && HasFigure(_character) && !_character.HasAnimation(pose))
            Fault(at, $"\"{pose}\" is no motion of the character's figure.");
    }

    /// Where the figure itself is missing, that alone is told, not each of its motions.
    private bool HasFigure(CharacterAsset asset) =>
        asset.scaffolds.Count > 0 || asset.GetVisualVariationOrDefault("").mesh is { } mesh && _index.Find(mesh.Address) is not null;

    private void CheckPoint(string at, string? point)
    {
        if (string.IsNullOrEmpty(point) || _character is null) return;
        // Each look has a figure of its own, so one point can be told several times. A figure that
        // doesn't load gives null and is passed over here.
        foreach (var look in _character.visualVariations)
            if (look.mesh is { IsSet: true } mesh && Engine.Assets.LoadNow<Figure>(mesh.Address).Result?.HasPoint(point) == false)
                Fault(at, $"\"{point}\" is no point of {mesh.Address}.");
    }
}
