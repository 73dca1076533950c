/*
 * Keeps the players of one side in three lookups: batters and pitchers by slot, and defender by
 * position. Initialize empties them and then places a Player for each card through LocatePosition,
 * which relies on the teamInfo set just before. The current batter comes from the batting order
 * and the current pitcher from defender, so ChangePlayer has to keep slots, positions, lineup data
 * and actor positions in step. Pitches are counted in a grid of cells, which
 * RefreshPitchAnalysisZone must have built before IncPitchAnalysisData counts anything.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Match;

/// <summary>One side of a running match: who bats, who pitches, who stands where, and whose turn it is.</summary>
public sealed partial class Team(GameManager gameMgr)
{
    /// <summary>
    /// Five cells a side are the three parts of the strike zone plus one ring cell at each end.
    /// </summary>
    const int OrderSize = 9, GridSize = 5;
    /// <summary>
    /// How far the outer cells of the pitch grid reach beyond the others, so that they contain every pitch that misses the
    /// zone.
    /// </summary>
    const float GridMargin = 10;

    /// <summary>
    /// Destroy sets this to null, which is why later uses check it.
    /// </summary>
    public GameManager? gameMgr { get; private set; } = gameMgr;
    public TeamInfo teamInfo { get; private set; } = new();
    public int userCode { get; private set; }
    /// <summary>Whether the user or the computer controls this side. The play module sets it.</summary>
    public ControlType controlType { get; set; }
    public MatchPlayerStatus matchPlayerState { get; set; }
    public int pauseCount { get; set; }
    /// <summary>
    /// Substitute sets this when one lineup pitcher replaces another.
    /// </summary>
    public bool isPitcherChange { get; set; }
    public Dictionary<PlayerPosition, Player> defender { get; } = [];
    /// <summary>The nine of the batting order, then the bench.</summary>
    public Player?[] batters { get; } = new Player?[TeamInfo.batterCount];
    public Player?[] pitchers { get; } = new Player?[TeamInfo.pitcherCount];
    /// <summary>
    /// Index into the first nine slots of batters, from 0.
    /// </summary>
    public int curBattingOrder { get; private set; }
    /// <summary>The nine parts of the strike zone with a ring of cells around them, row by row from the top left.</summary>
    public ZoneRect[]? pitchAnalysisZone { get; private set; }
    public int[] pitchAnalysis { get; } = new int[GridSize * GridSize];
    public int[] pitchTypeAnalysis { get; } = new int[(int)PitchType.Max];

    public bool isMyTeam => teamInfo.myTeam;
    /// <summary>
    /// Initialize gives either side ControlType.Player, so isMyTeam is needed to tell the user's
    /// own club apart.
    /// </summary>
    public bool isControl => controlType == ControlType.Player && isMyTeam;
    /// <summary>True if the computer on this machine controls this side.</summary>
    public bool isAI => controlType == ControlType.AI && gameMgr?.gameInfo.mainClient == true;
    public FieldType fieldType => teamInfo.fieldType;
    public Player? catcher => GetDefender(PlayerPosition.C);
    public Player? pitcher => GetDefender(PlayerPosition.P);
    public Player? curBatter => FindBatterByIndex(curBattingOrder);

    // --- Who is in it

    public bool Initialize(TeamInfo? info)
    {
        if (info == null) return false;
        Take(info);
        controlType = ControlType.Player;
        foreach (var card in info.players)
            if (card != null) LocatePosition(new Player(card));
        return true;
    }

    void Take(TeamInfo info)
    {
        Clear();
        (teamInfo, userCode) = (info, info.userCode);
        matchPlayerState = MatchPlayerStatus.Init;
    }

    /// <summary>
    /// Drops the references without destroying the players, so Destroy has to do that first. The
    /// grid cells stay, as they depend only on the strike zone.
    /// </summary>
    void Clear()
    {
        defender.Clear();
        Array.Clear(batters);
        Array.Clear(pitchers);
        Array.Clear(pitchAnalysis);
        Array.Clear(pitchTypeAnalysis);
        curBattingOrder = 0;
    }

    public bool LocatePosition(Player? player)
    {
        if (player == null) return false;
        var card = player.playerBase;
        card.isHomeTeam = fieldType == FieldType.Home;
        player.isMyTeam = teamInfo.myTeam;
        player.uniformTID = card.isHomeTeam ? teamInfo.homeUniformTID : teamInfo.awayUniformTID;
        // The cast to uint turns a negative index into a huge number, so one comparison rejects
        // both ends. A card with valid indices of both kinds gets a slot in both arrays.
        if ((uint)card.batterIndex < (uint)batters.Length)
        {
            batters[card.batterIndex] = player;
            if (card.lineupPosition <= PlayerPosition.BENCH) Place(card.lineupPosition, player);
        }
        if ((uint)card.pitcherIndex < (uint)pitchers.Length)
        {
            pitchers[card.pitcherIndex] = player;
            // Only the starter goes to the mound; the other pitchers are reachable just through
            // their slots.
            if (card.pitcherIndex == teamInfo.starter) Place(PlayerPosition.P, player);
        }
        return true;
    }

    // All players on the bench have the same position, so this one may be taken already.
    void Place(PlayerPosition position, Player player)
    {
        if (position != PlayerPosition.BENCH && defender.ContainsKey(position)) Log.Error($"[Team] Exist Position : {position}");
        // The later player wins, even after the error above. The BENCH entry therefore holds only
        // the last bench player placed.
        defender[position] = player;
    }

    public void Destroy()
    {
        foreach (var player in pitchers) player?.Destroy();
        foreach (var player in batters) player?.Destroy();
        Clear();
        (gameMgr, teamInfo, pitchAnalysisZone) = (null, new TeamInfo(), null);
    }

    public void Update()
    {
        foreach (var player in batters) player?.Update();
        foreach (var player in pitchers) player?.Update();
    }

    public void LateUpdate()
    {
        foreach (var player in batters) player?.LateUpdate();
        foreach (var player in pitchers) player?.LateUpdate();
    }

    public Player? GetDefender(PlayerPosition position) => defender.GetValueOrDefault(position);
    public Player? FindBatter(int cardTID) => Find(batters, cardTID);
    public Player? FindPitcher(int cardTID) => Find(pitchers, cardTID);
    public Player? FindPlayer(int cardTID) => FindBatter(cardTID) ?? FindPitcher(cardTID);
    public Player? FindBatterByIndex(int slot) => (uint)slot < (uint)batters.Length ? batters[slot] : null;

    static Player? Find(Player?[] players, int cardTID)
    {
        // An empty slot gives null, which never equals a number, so it is skipped.
        foreach (var player in players)
            if (player?.cardTID == cardTID) return player;
        return null;
    }

    // --- Whose turn it is

    public void IncBattingOrder() => SetBattingOrder(curBattingOrder + 1);
    /// <summary>
    /// After index 8 comes 9, which wraps to 0, the leadoff batter.
    /// </summary>
    public void SetBattingOrder(int index) => curBattingOrder = index < OrderSize ? index : 0;

    /// <summary>Takes the last batter off the field, unless he has become a runner.</summary>
    public void OnNextBatter()
    {
        // Has to run before the batting order moves on, because curBatter is looked up from it.
        if (curBatter is { isBatter: true }) Engine.SetActorActive(E_PLAYER_POSITION.ePP_BATTER, false);
    }

    // --- Where the pitches went

    public void RefreshPitchAnalysisZone()
    {
        var zone = MatchUtility.strikeZoneSize;
        float width = zone.width / 3, height = zone.height / 3;
        pitchAnalysisZone ??= new ZoneRect[GridSize * GridSize];
        for (int i = 0; i < pitchAnalysisZone.Length; i++)
        {
            int column = i % GridSize, row = i / GridSize;
            // The zone is centred on x = 0. With a width of 30, column 1 runs from -15 to -5, and
            // column 0 from -25 to -15 before the margin.
            float left = -zone.width / 2 + (column - 1) * width, right = left + width;
            // y grows upwards, so row 0 lies above the zone. With yMin 40 and height 60, row 0
            // runs from 100 to 120 and row 1 from 80 to 100.
            float top = zone.yMin + zone.height + (1 - row) * height, bottom = top - height;
            if (column == 0) left -= GridMargin;
            if (column == GridSize - 1) right += GridMargin;
            if (row == 0) top += GridMargin;
            if (row == GridSize - 1) bottom -= GridMargin;
            pitchAnalysisZone[i] = new ZoneRect(left, bottom, right - left, top - bottom);
        }
    }

    public void IncPitchAnalysisData(float x, float y, PitchType pitchType)
    {
        if (pitchType >= PitchType.Max || pitchAnalysisZone == null) return;
        // If two cells contain the pitch, only the first counts. A pitch outside the grid is left
        // out of both tallies, so they grow together.
        int cell = Array.FindIndex(pitchAnalysisZone, zone => zone.Contains(x, y));
        if (cell < 0) return;
        pitchAnalysis[cell]++;
        pitchTypeAnalysis[(int)pitchType]++;
    }

    // --- Substitutions

    /// <summary>Replaces a player by another one, or lets two fielders exchange their positions.</summary>
    public bool ChangePlayer(int inning, int outCardTID, int inCardTID)
    {
        if (FindPlayer(outCardTID) is not { } outPlayer || FindPlayer(inCardTID) is not { } inPlayer) return false;
        // A match may begin with a reliever on the mound. He isn't a substitute then.
        if (outPlayer.isLineupSubPlayer && outPlayer != pitcher)
        {
            Log.Error("out는 후보여서는 안됨!! in이 후보여야함!!");
            return false;
        }
        // The same lineup data means that a player would replace himself.
        if (outPlayer.lineupData == inPlayer.lineupData) return false;

        // A substitute coming in makes this a substitution; otherwise two fielders trade places.
        // In an all-star match, a lineup pitcher coming in is also treated as a substitution.
        bool isNew = inPlayer.isLineupSubPlayer || gameMgr?.isAllStar == true && inPlayer.isLineupPitcher;
        if (isNew) Substitute(inPlayer, outPlayer);
        else
        {
            // Both positions are read here before SwapDefensePosition exchanges them in the lineup
            // data.
            defender[outPlayer.batterPos] = inPlayer;
            defender[inPlayer.batterPos] = outPlayer;
            LineupData.SwapDefensePosition(inPlayer.lineupData, outPlayer.lineupData);
        }
        // Saved because the next call overwrites it, and the outgoing player needs it.
        var role = inPlayer.actorPosition;
        inPlayer.SetActorPosition(outPlayer.actorPosition);
        outPlayer.SetActorPosition(role);
        if (isNew) Record(inPlayer, outPlayer, inning);
        gameMgr?.gameAct?.change?.AddData(this, new ChangeInfo(inPlayer, outPlayer, isNew ? ChangeInfo.ChangeType.PlayerChange : ChangeInfo.ChangeType.PositionChange));
        inPlayer.playerAttribute.RefreshAttributes();
        return true;
    }

    void Substitute(Player inPlayer, Player outPlayer)
    {
        if (outPlayer.batterIdx >= 0)
        {
            // With the outgoing player in slot 3 and the incoming one in slot 9, they trade slots.
            // An incoming player without a batting slot has none to give, so the outgoing one
            // drops out of batters.
            if (inPlayer.batterIdx >= 0) batters[inPlayer.batterIdx] = outPlayer;
            batters[outPlayer.batterIdx] = inPlayer;
        }
        if (inPlayer.batterPos is not (PlayerPosition.DH or PlayerPosition.BENCH)) defender[inPlayer.batterPos] = outPlayer;
        // Comes after the line above so that the incoming player keeps the position if both lines
        // write the same key.
        defender[outPlayer.isLineupPitcher ? PlayerPosition.P : outPlayer.batterPos] = inPlayer;
        if (inPlayer.isLineupPitcher && outPlayer.isLineupPitcher)
        {
            // The pitchers array isn't rearranged; the new pitcher is found through defender.
            LineupData.SwapPitcher(inPlayer.lineupData, outPlayer.lineupData);
            isPitcherChange = true;
        }
        else LineupData.SwapPlayer(inPlayer.lineupData, outPlayer.lineupData);
    }

    void Record(Player inPlayer, Player outPlayer, int inning)
    {
        // Without a game manager the comparison gives null != false, which is true, so this case
        // also gets the single entry.
        if (gameMgr?.isWithDH != false)
        {
            GameRecorder.OnChangePlayer(inPlayer, outPlayer, !inPlayer.isLineupPitcher, inning);
            return;
        }
        GameRecorder.OnChangePlayer(inPlayer, outPlayer, true, inning);
        // Without a designated hitter, a change that involves a pitcher is entered a second time,
        // with false. Substitute has already updated defender, so pitcher is the man now on the
        // mound.
        if (inPlayer.isPitcher || outPlayer.isLineupPitcher || pitcher == inPlayer || pitcher == outPlayer)
            GameRecorder.OnChangePlayer(inPlayer, outPlayer, false, inning);
    }
}
