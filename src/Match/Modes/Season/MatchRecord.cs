using Ballclub.Match;
using static Ballclub.Season.MatchRecord.SimulRecord;

namespace Ballclub.Season;

/// <summary>The result sheet of one game of a round.</summary>
public sealed partial class MatchRecord
{
    public sealed partial class TeamRecord
    {
        /// <summary>The owner of the club, in ranked matches.</summary>
        public int userID { get; private set; }
        public int teamTID { get; private set; }
        /// <summary>The pitcher who is named with the result, and his wins and losses.</summary>
        public int pitcherID { get; private set; }
        public int pitcherWin { get; private set; }
        public int pitcherLose { get; private set; }
        public ScoreInfo scoreBoard { get; } = new(MatchLength.WithExtraInnings);
        public BaseRecord baseRecord { get; } = new();
        public List<SimulRecord> lstSimul { get; } = [];
        public List<ChangeRecord> changeRecords { get; } = [];

        public void SetTeamID(int teamID) => teamTID = teamID;
        public void SetUserID(int userID) => this.userID = userID;
        public void SetPitcher(int id, int win, int lose) => (pitcherID, pitcherWin, pitcherLose) = (id, win, lose);
        public void SetChangeData(ChangeRecord change) => changeRecords.Add(change);
        public void SetSimulRecord(SimulRecordType type, int inning, int cardTID) => lstSimul.Add(new SimulRecord(type, inning, cardTID, teamTID));

        public void SetSimulRecord(BatterRecord.Type type, int inning, int cardTID) => SetSimulRecord(type switch
        {
            BatterRecord.Type.Hit2 => SimulRecordType.Hit2,
            BatterRecord.Type.Hit3 => SimulRecordType.Hit3,
            BatterRecord.Type.Homerun => SimulRecordType.HomeRun,
            BatterRecord.Type.StealSuccess => SimulRecordType.Steal,
            _ => SimulRecordType.None,
        }, inning, cardTID);

        public void Reset()
        {
            (teamTID, pitcherID, pitcherWin, pitcherLose) = (0, 0, 0, 0);
            lstSimul.Clear();
            changeRecords.Clear();
        }
    }

    /// <summary>A play that is worth mentioning.</summary>
    public sealed class SimulRecord(SimulRecordType type, int inning, int cardTID, int teamTID)
    {
        /// <summary>FinalHit is the hit that decided the game.</summary>
        public enum SimulRecordType { None, FinalHit, HomeRun, Hit3, Hit2, Steal }

        public SimulRecordType type { get; } = type;
        public byte inningNo { get; } = (byte)inning;
        public int teamTID { get; } = teamTID;
        public PlayerData? pData { get; } = PlayerTBL.GetData(cardTID);
    }

    /// <summary>One player who came in for another.</summary>
    public sealed class ChangeRecord(int inCardTID, int outCardTID, int inning)
    {
        public byte inning { get; } = (byte)inning;
        public PlayerData? inData { get; } = PlayerTBL.GetData(inCardTID);
        public PlayerData? outData { get; } = PlayerTBL.GetData(outCardTID);
    }

    public int roundNo { get; private set; }
    public int matchNo { get; private set; }
    /// <summary>The game's entry in the schedule.</summary>
    public SeasonMatch? seasonMatch { get; private set; }
    public int lastInning { get; private set; }
    /// <summary>The half in which the game ended. If it is the top, the home team didn't have to bat again.</summary>
    public int inningType { get; private set; }
    public int awayScore { get; private set; }
    public int homeScore { get; private set; }
    public TeamRecord awayRecord { get; } = new();
    public TeamRecord homeRecord { get; } = new();

    public void SetRoundMatch(int round, int matchNo) => (roundNo, this.matchNo) = (round, matchNo);
    public void SetSeasonMatch(SeasonMatch? match) => seasonMatch = match ?? seasonMatch;
    public void SetInningType(int value) => inningType = value;
    public void SetInning(int value) => lastInning = value;

    public void SetTeamScore(int score, bool isHome)
    {
        if (isHome) homeScore = score;
        else awayScore = score;
    }

    /// <param name="side">0 for the away team, anything else for the home team</param>
    public void AddScore(int side, int inningNo, int runs) => (side == 0 ? awayRecord : homeRecord).scoreBoard.AddInningScore(inningNo, runs);

    public bool IsMyTeamMatch(int teamID) => awayRecord.teamTID == teamID || homeRecord.teamTID == teamID;

    /// <summary>The plays of the away team come first.</summary>
    public List<SimulRecord> GetListByType(SimulRecordType type) => [.. awayRecord.lstSimul.Concat(homeRecord.lstSimul).Where(play => play.type == type)];

    /// <summary>Takes over the result sheet from the server. Players who are no longer in the tables are left out.</summary>
    public void SetSheet(MatchSheet sheet)
    {
        (inningType, lastInning) = ((int)sheet.Half, sheet.Inning);
        foreach (var (side, isHome) in ((SheetTeam, bool)[])[(sheet.Away, false), (sheet.Home, true)])
        {
            var team = isHome ? homeRecord : awayRecord;
            SetTeamScore(side.Runs, isHome);
            team.SetTeamID(side.Team);
            team.SetPitcher(side.Pitcher, side.PitcherWins, side.PitcherLosses);
            team.SetUserID(side.Owner);
            team.baseRecord.SetHits(side.Hits);
            team.baseRecord.SetErrors(side.Errors);
            team.baseRecord.SetBalls(side.Walks);
        }
        foreach (var runs in sheet.Innings) AddScore((int)runs.Side, runs.Inning, runs.Runs);
        foreach (var play in sheet.Highlights)
            if (IsKnown(play.Player)) (play.Side == FieldType.Home ? homeRecord : awayRecord).SetSimulRecord((SimulRecordType)play.Type, play.Inning, play.Player);
        foreach (var change in sheet.Changes)
            if (IsKnown(change.In) && IsKnown(change.Out)) (change.Side == FieldType.Home ? homeRecord : awayRecord).SetChangeData(new ChangeRecord(change.In, change.Out, change.Inning));

        static bool IsKnown(int card) => PlayerTBL.GetDicData().ContainsKey(card);
    }

    public void Reset()
    {
        (roundNo, matchNo, lastInning, inningType) = (0, 0, 0, (int)InningType.Max);
        awayRecord.Reset();
        homeRecord.Reset();
    }
}
