/*
 * Colours backgrounds from the club table. ClubHalvesUI does it for two clubs and ClubFieldUI for
 * one, and both go through the static ClubFieldUI.Paint, so a change there affects both.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>The background of a match-up: each half has the two colours of its club.</summary>
[Authored("the ground of a match-up in the clubs' colours")]
public sealed class ClubHalvesUI : UIBase
{
    [Authored] Graphic? tex_AwayBG = null;
    [Authored("the stripes on it")] Graphic? tex_AwayMask = null;
    [Authored] Graphic? tex_HomeBG = null;
    [Authored] Graphic? tex_HomeMask = null;

    /// <summary>
    /// Left goes to the away elements and right to the home elements. A side that is null keeps its
    /// present colours.
    /// </summary>
    public void Apply(TeamListData? left, TeamListData? right)
    {
        if (left != null) ClubFieldUI.Paint(left.teamGroupTID, tex_AwayBG, tex_AwayMask);
        if (right != null) ClubFieldUI.Paint(right.teamGroupTID, tex_HomeBG, tex_HomeMask);
    }
}

/// <summary>A background in the two colours of a club.</summary>
[Authored("a field in a club's colours")]
public sealed class ClubFieldUI : UIBase
{
    [Authored] Graphic? ground = null;
    [Authored] Graphic? stripes = null;

    public void Apply(int teamGroupID) => Paint(teamGroupID, ground, stripes);

    internal static void Paint(int teamGroupID, Graphic? ground, Graphic? stripes)
    {
        // An id without a club in the table leaves both colours as they were.
        if (TeamGroupTBL.GetData(teamGroupID) is not { } club) return;
        UIUtil.SetColor(ground, club.simulTeamBG);
        UIUtil.SetColor(stripes, club.simulTeamMaskBG);
    }
}
