using Ballclub.Platform.Base;
using Ballclub.Platform.Host;

namespace Ballclub.Match;

/// <summary>
/// A match of two computer clubs in a headless host, stepped as fast as the machine allows: for tools and checks. It is
/// the match that a player watches, with nobody to see it.
/// </summary>
public sealed class WatchedMatch
{
    readonly HeadlessHost host;

    public GameManager Match => Instance.gameMgr!;
    public Exception? Failure { get; private set; }

    /// <param name="awayTeam">A row of the computer's teams.</param>
    public WatchedMatch(HeadlessHost host, ulong seed, int awayTeam, int homeTeam, int stadiumTID)
    {
        this.host = host;
        host.World.Failed += (_, failure) => Failure ??= failure;
        Chance.Seed(seed);
        var set = new DataManager(GameMode.Season);
        set.Initialize();
        set.SetModuleType(GameSubMode.Single, PlayType.View);
        set.setInfo.stadiumTID = stadiumTID;
        set.setInfo.gameLevel = GameLevel.Normal;
        set.teamMgr.AddTeam(MakeTeam(awayTeam, FieldType.Away));
        set.teamMgr.AddTeam(MakeTeam(homeTeam, FieldType.Home));

        host.World.Load(set.GetStadiumRes(), additive: true);
        new SceneObject("Match").Add<MatchScene>();
        host.Step();
        GameGlobal.Inst.Initialize();
        Instance.Initialize(set, null);
        Instance.Loading();
        Instance.LoadMatch01(null);
    }

    static TeamInfo? MakeTeam(int team, FieldType side)
    {
        var info = TeamFactory.Make_Team_ByAiTeamID(team, side, false);
        info?.ApplyStat();
        return info;
    }

    /// <summary>Called after each step.</summary>
    public Action? Stepped { get; set; }

    public void Step()
    {
        host.Step();
        Stepped?.Invoke();
    }

    /// <summary>Until the match has come to this state, or stops by a fault.</summary>
    public bool RunTo(GameStateType state)
    {
        while (Match.GetGameState() != state && Failure == null) Step();
        return Failure == null;
    }
}
