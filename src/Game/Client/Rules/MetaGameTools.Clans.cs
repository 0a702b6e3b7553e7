using Proto;
using RoleDefinition = Proto.ClanRules.Types.RoleDefinition;

namespace Game.Client;

/// What members of a clan may do to it and to each other. The backend says so, and decides again when it is done.
public sealed partial class MetaGameTools
{
    private ClanRules ClanRules => WorldConfiguration.ClanRules ?? new ClanRules();

    private RoleDefinition? RightsOf(ClanMemberRole role) => ClanRules.RoleDefinitions.FirstOrDefault(definition => definition.Role == role);

    public bool CanKickMember(ClanMemberRole kickerRole, ClanMemberRole targetRole) => RightsOf(kickerRole)?.CanKick.Contains(targetRole) == true;
    public bool CanPromoteMember(ClanMemberRole promoterRole, ClanMemberRole targetRole) => RightsOf(promoterRole)?.CanPromote.Contains(targetRole) == true;
    public bool CanDemoteMember(ClanMemberRole demoterRole, ClanMemberRole targetRole) => RightsOf(demoterRole)?.CanDemote.Contains(targetRole) == true;
    public bool CanEditClanSettings(ClanMemberRole memberRole) => RightsOf(memberRole)?.CanEditSettings == true;
    public bool CanChangeClanMessage(ClanMemberRole memberRole) => RightsOf(memberRole)?.CanChangeMessage == true;
    public bool CanHandleJoinRequests(ClanMemberRole memberRole) => RightsOf(memberRole)?.CanHandleJoinRequests == true;

    /// Above the member, up to the promoter's own; the lowest first.
    public List<ClanMemberRole> GetPromotionRoles(ClanMemberRole currentRole, ClanMemberRole roleOfPromoter)
    {
        var roles = ClanRules.ClanHierarchy.Reverse().SkipWhile(role => role != roleOfPromoter).TakeWhile(role => role != currentRole).ToList();
        roles.Reverse();
        return roles;
    }

    /// Below the member, whoever asks; the lowest first.
    public List<ClanMemberRole> GetDemotionRoles(ClanMemberRole currentRole, ClanMemberRole roleOfDemoter) =>
        [.. ClanRules.ClanHierarchy.TakeWhile(role => role != currentRole)];
}
