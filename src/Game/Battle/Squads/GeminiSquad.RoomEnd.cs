/*
 * Undoes a split at the end of a room, if the definition says so. CollectAnalyticsOnRoomEnd has to
 * come before OnRoomChanged, which destroys the children and empties their list. OnRoomChanged
 * works out health and charge from the halves, revives a dead parent with them and marks the squad
 * for removal. HypothesizeLivingMembers foretells the outcome with the same calculations and
 * changes nothing.
 */
namespace Game.Battle;

/// At the end of a room the halves vanish, and the hero has what health and charge they kept.
public sealed partial class GeminiSquad
{
    public void CollectAnalyticsOnRoomEnd()
    {
        if (!UndoesSplit || _parent is null) return;
        foreach (var child in _children)
            if (child.Exists()) _parent.Analytics.MergeFrom(child.Analytics);
    }

    public void OnRoomChanged()
    {
        // Comes before the test, so the priority ends with the room even for squads that stay
        // split.
        DropTargetSettingPriority();
        if (!UndoesSplit || !_director.IsServer || _parent is null) return;

        bool wasDead = !Lives(_parent);
        // Both are worked out from the children, so this has to precede the loop that destroys
        // them.
        float health = CalculateRevivedHealth(), charge = CalculateRevivedCharge();
        // A parent that still lives keeps its own health and charge. A dead one stays dead if no
        // half has health left.
        if (wasDead && health > 0)
        {
            _parent.Revive(_parent.Position, _parent.ServerAngle, true);
            _parent.SetHitpointsFraction(health, "Gemini Squad undoing parent split");
        }

        var scene = (ServerLevelScene)_director.LevelScene;
        foreach (var child in _children)
        {
            if (!child.Exists()) continue;
            child.DieOnServer(null, CombatMaths.TeamId.None, "Gemini squad undoing parent split", false);
            scene.DestroyCharacter(child, true);
        }
        _children.Clear();
        _parent.SetSquad(null);
        // The director drops the squad in its next Tick and sends the clients the shorter list.
        _shouldRemove = true;
        if (wasDead) _parent.GetSpecialCharger().SetCharge(charge);
    }

    private float CalculateRevivedHealth()
    {
        float left = 0, whole = 0;
        foreach (var child in _children)
        {
            if (!child.Exists()) continue;
            // A dead half adds nothing here, but its maximum still counts below. One half at 30 of
            // 100 and a dead one of 100 give 30 / 200 = 0.15.
            if (Lives(child)) left += child.Hitpoints;
            whole += child.MaxHitpoints;
        }
        // The test also avoids dividing by zero when there are no children.
        return left > 0 ? left / whole : 0;
    }

    /// Each further half counts less.
    private float CalculateRevivedCharge()
    {
        if (SharesCharge) return _specialCharger!.ChargeNormalized;
        if (_def.SpecialCharging != GeminiSquadDef.SpecialChargingType.SeparateCharge) return 0;

        float charge = 0;
        // Counts up before each division, so the first living half counts in full and the second
        // by half. Charges of 0.6 and 0.4 give 0.6 + 0.2 = 0.8, and in the other order 0.4 + 0.3 =
        // 0.7.
        int alive = 0;
        foreach (var child in _children)
            if (Lives(child)) charge += child._specialCharger.ChargeNormalized / ++alive;
        return charge;
    }

    /// Who will be alive, also once the room has changed.
    public IEnumerable<CharacterHypothesis> HypothesizeLivingMembers(bool afterRoomChangeEvent)
    {
        // The halves will be gone by then, so the parent alone is named, with the health and
        // charge it would be revived with if it is dead now.
        if (afterRoomChangeEvent && UndoesSplit && _parent is not null)
        {
            var parent = CharacterHypothesis.TakeAnExistingCharacter(_parent);
            yield return Lives(_parent) ? parent : parent.SetCharge(CalculateRevivedCharge()).SetNormalizedHealth(CalculateRevivedHealth());
            yield break;
        }
        foreach (var member in _allMembers)
            if (Lives(member)) yield return CharacterHypothesis.TakeAnExistingCharacter(member);
    }
}
