using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>The ground of a match-up: each half in the two colours of its club.</summary>
[Authored("the ground of a match-up in the clubs' colours")]
public sealed class ClubHalvesUI : UIBase
{
    [Authored] Graphic? tex_AwayBG = null;
    [Authored("the stripes on it")] Graphic? tex_AwayMask = null;
    [Authored] Graphic? tex_HomeBG = null;
    [Authored] Graphic? tex_HomeMask = null;

    public void Apply(TeamListData? left, TeamListData? right)
    {
        Paint(left, tex_AwayBG, tex_AwayMask);
        Paint(right, tex_HomeBG, tex_HomeMask);
    }

    static void Paint(TeamListData? team, Graphic? ground, Graphic? stripes)
    {
        if (team == null || TeamGroupTBL.GetData(team.teamGroupTID) is not { } club) return;
        UIUtil.SetColor(ground, club.simulTeamBG);
        UIUtil.SetColor(stripes, club.simulTeamMaskBG);
    }
}
