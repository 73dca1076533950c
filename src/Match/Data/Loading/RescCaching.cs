using Ballclub.Vell.Model;

namespace Ballclub.Match;

/// <summary>Loads what is needed for the players and the ballpark, in steps of a few assets each.</summary>
public sealed class RescCaching
{
    public void Initialize(DataManager? dataMgr)
    {
        if (dataMgr == null) return;
        TeamInfo? away = dataMgr.teamMgr.awayTeam, home = dataMgr.teamMgr.homeTeam;
        foreach (var load in ResourceCaching.LoadSteps(away, home)) Add(RescType.Player, load);
        RegStadium(away, home, dataMgr.GetStadiumRes());
        Add(RescType.Match, Resource.FontTable.Clear);
    }

    static void Add(RescType type, Action load) => RescLoader.ADD(type, () =>
    {
        load();
        return true;
    });

    static void RegStadium(TeamInfo? away, TeamInfo? home, string park)
    {
        Add(RescType.Stadium, () => ResourceCaching.LoadStadiumTexture(away));
        Add(RescType.Stadium, () => ResourceCaching.LoadStadiumTexture(home));
        // The ballpark is loaded at the same time as these steps. This one waits for it, because all later steps need it.
        RescLoader.ADD(RescType.Stadium, () =>
        {
            if (GameWorld.Current.Find(park) == null) return false;
            TheMatch.gameMgr?.stadiumMgr?.Initialize(false);
            return true;
        });
    }

    public void Destroy()
    {
        Resource.FontTable.Clear();
        Resource.ModelTable.Clear();
        Resource.ShaderTable.Clear();
        Resource.TextureTable.Clear();
        Resource.MaterialTable.Clear();
        Resource.AnimationTable.Clear();
    }
}
