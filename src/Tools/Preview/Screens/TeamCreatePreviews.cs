/*
 * Shows the club list, the lineup page and the confirmation box used when a club is chosen. The
 * lineup and confirmation cases put a club number into a fresh SetInfo and pass it to Apply after
 * Init, so no signed-in account is set up here.
 */
using Ballclub.TeamCreate;

namespace Ballclub.Tools;

// Choosing a club: each page as the scene opens it.

sealed class TeamCreateListSceneUIPreview
{
    public void Clubs(TeamCreateListSceneUI page)
    {
        page.Init();
        page.Apply();
    }
}

sealed class TeamCreateLineupSceneUIPreview
{
    public void Kites(TeamCreateLineupSceneUI page) => Open(page, 1, LineupType.Pitcher);
    public void Anvils(TeamCreateLineupSceneUI page) => Open(page, 2, LineupType.Batter);
    public void Lanterns(TeamCreateLineupSceneUI page) => Open(page, 3, LineupType.Pitcher);
    public void Moths(TeamCreateLineupSceneUI page) => Open(page, 4, LineupType.Batter);
    public void Herons(TeamCreateLineupSceneUI page) => Open(page, 5, LineupType.Pitcher);

    /// <summary>
    /// The tab is picked after Apply, once the page has its club; anything but Pitcher shows the
    /// batters.
    /// </summary>
    static void Open(TeamCreateLineupSceneUI page, int club, LineupType tab)
    {
        var chosen = new SetInfo();
        chosen.SetSelectTeamTID(club);
        page.Init();
        page.Apply(chosen);
        if (tab == LineupType.Pitcher) page.SetPitcherCard();
        else page.SetBatterCard();
    }
}

sealed class TeamCreateBoxUIPreview
{
    public void Asks(TeamCreateBoxUI box)
    {
        var chosen = new SetInfo();
        chosen.SetSelectTeamTID(4);
        box.Init();
        box.Apply(chosen);
    }
}
