namespace Ballclub.Match;

/// <summary>
/// Plans substitutions on a copy of a team's lineup, then lists the steps that lead to it. For the side at bat, the plan
/// contains the batter and the runners, for the side in the field its nine fielders.
/// </summary>
public sealed partial class ChangeManager
{
    const int Fielders = 9;

    public PlayerChangeData? mainPlayer { get; private set; }
    public List<PlayerChangeData> subPlayers { get; } = [];
    /// <summary>The batter and the runners, from first base on; or the fielders in the order of their positions.</summary>
    public PlayerChangeData[]? mainPlayers { get; private set; }
    public List<PlayerChangeData> subPitchers { get; } = [];
    public List<PlayerChangeData> subBatters { get; } = [];
    /// <summary>Cards that the screen marks as changed.</summary>
    public List<int> changeIDs { get; } = [];
    public bool isStart { get; private set; }
    public Team? changeTeam { get; private set; }
    public bool isAttack { get; private set; }

    static Team? attackTeam => TheMatch.attackTeam;
    static Team? defenseTeam => TheMatch.defenseTeam;

    public void Start(bool isAttack)
    {
        this.isAttack = isAttack;
        mainPlayers = new PlayerChangeData[isAttack ? 4 : Fielders];
        for (int i = 0; i < mainPlayers.Length; i++) mainPlayers[i] = new PlayerChangeData(Standing(i));
        AddCandidates();
        changeIDs.Clear();
        isStart = true;
    }

    /// <summary>Sets the plan back to the current lineup.</summary>
    public void Reset()
    {
        if (mainPlayers == null) return;
        subPlayers.Clear();
        subBatters.Clear();
        subPitchers.Clear();
        changeIDs.Clear();
        changeTeam = isAttack ? attackTeam : defenseTeam;
        mainPlayer = new PlayerChangeData(isAttack ? changeTeam?.curBatter : changeTeam?.pitcher);
        if (changeTeam != null) subPlayers.AddRange(isAttack ? SubBattersFor(changeTeam) : SubPitchersFor(changeTeam));
        for (int i = 0; i < mainPlayers.Length; i++)
        {
            if (isAttack) mainPlayers[i] = new PlayerChangeData(Standing(i));
            else mainPlayers[i].Set(Standing(i));
        }
        AddCandidates();
    }

    public void Clear()
    {
        (mainPlayer, changeTeam, mainPlayers, isStart) = (null, null, null, false);
        subPlayers.Clear();
        subPitchers.Clear();
        subBatters.Clear();
        changeIDs.Clear();
    }

    // --- Who is there, and who may come

    Player? Standing(int place) => !isAttack ? GetDefender((PlayerPosition)place + 1) : GetAttacker(place switch
    {
        0 => BaseType.Base_H,
        1 => BaseType.Base_1,
        2 => BaseType.Base_2,
        _ => BaseType.Base_3,
    });

    public Player? GetAttacker(BaseType baseType) => baseType switch
    {
        BaseType.Base_1 => TheMatch.GetPlayer(E_PLAYER_POSITION.ePP_RUNNER_1B),
        BaseType.Base_2 => TheMatch.GetPlayer(E_PLAYER_POSITION.ePP_RUNNER_2B),
        BaseType.Base_3 => TheMatch.GetPlayer(E_PLAYER_POSITION.ePP_RUNNER_3B),
        BaseType.Base_H => attackTeam?.curBatter,
        _ => null,
    };

    public Player? GetDefender(PlayerPosition position) => defenseTeam?.GetDefender(position);

    void AddCandidates()
    {
        if ((isAttack ? attackTeam : defenseTeam) is not { } team) return;
        foreach (var player in GetChangeableSubBatters(team)) subBatters.Add(new PlayerChangeData(player));
        if (isAttack) return;
        foreach (var player in GetChangeableSubPitchers(team) ?? []) subPitchers.Add(new PlayerChangeData(player));
    }

    public List<Player> GetChangeableSubBatters(Team team) =>
        [.. team.batters.OfType<Player>().Where(static player => player.isChangeable && player.batterPos == PlayerPosition.BENCH)];

    public List<Player>? GetChangeableSubPitchers(Team team) =>
        [.. team.pitchers.OfType<Player>().Where(player => player.isChangeable && (player.pitcherPos is PlayerPosition.RP or PlayerPosition.CP || team.gameMgr?.isAllStar == true))];

    /// <summary>Substitutes who can play the batter's position, the best ones first.</summary>
    IEnumerable<PlayerChangeData> SubBattersFor(Team team)
    {
        var wanted = mainPlayer!.lineupData.batter_pos;
        return team.batters.OfType<Player>().Where(player => player.isChangeable && player.batterPos == PlayerPosition.Max && Fits(player.playerBase.mainPosition))
            .OrderByDescending(static player => player.gameOverall).Select(static player => new PlayerChangeData(player));

        bool Fits(PlayerPosition own) => own == wanted || wanted is PlayerPosition.DH or PlayerPosition.P || IsOutfield(own) && IsOutfield(wanted);
        static bool IsOutfield(PlayerPosition position) => position is >= PlayerPosition.LF and <= PlayerPosition.RF;
    }

    IEnumerable<PlayerChangeData> SubPitchersFor(Team team) =>
        (GetChangeableSubPitchers(team) ?? []).OrderBy(static player => player.slotIndex).Select(static player => new PlayerChangeData(player));

    // --- The plan

    public bool Change(int inID, int outID)
    {
        if (FindPlayer(outID) is not { } outSlot) return false;
        if (FindPlayer(inID) is { } standing) return PositionChange(standing, outSlot);
        return FindSubPlayer(inID) is { } inSlot && PlayerChange(inSlot, outSlot);
    }

    public PlayerChangeData? FindPlayer(int cardTID) => mainPlayers == null ? null : Array.Find(mainPlayers, slot => slot.cardTID == cardTID);

    public PlayerChangeData? FindSubPlayer(int cardTID)
    {
        for (int i = 0; i < Math.Max(subPitchers.Count, subBatters.Count); i++)
        {
            if (i < subPitchers.Count && subPitchers[i].cardTID == cardTID) return subPitchers[i];
            if (i < subBatters.Count && subBatters[i].cardTID == cardTID) return subBatters[i];
        }
        return null;
    }

    public bool PositionChange(PlayerChangeData inSlot, PlayerChangeData outSlot)
    {
        // The pitcher can't exchange his position with a fielder, because no fielder can pitch.
        if (isAttack || mainPlayers == null || outSlot.lineupData.IsPitcherPosition() || inSlot.lineupData.IsPitcherPosition()) return false;
        PlayerChangeData.PositionChange(inSlot, outSlot);
        return true;
    }

    public bool PlayerChange(PlayerChangeData inSlot, PlayerChangeData outSlot)
    {
        if (mainPlayers == null) return false;
        // A player who came in with this plan needs no mark when he is taken out again.
        if (!changeIDs.Remove(outSlot.cardTID)) changeIDs.Add(outSlot.cardTID);
        changeIDs.Add(inSlot.cardTID);
        PlayerChangeData.PlayerChange(inSlot, outSlot);
        return true;
    }

    public bool IsChangedPlayer(int cardTID) => changeIDs.Contains(cardTID);

    public bool IsChanged()
    {
        if (!isStart || mainPlayers == null) return false;
        for (int i = 0; i < mainPlayers.Length; i++)
            if (Standing(i) is { } player && PlayerChangeData.IsChanged(mainPlayers[i], player.lineupData)) return true;
        return false;
    }

    // --- The steps that lead to it

    /// <summary>Lists the steps, in order, that lead from the current lineup to the planned one. Returns false if there are none.</summary>
    public bool ChangeComplete(out List<ChangeData> changes)
    {
        changes = [];
        if (mainPlayers == null) return false;
        if (isAttack)
        {
            for (int i = 0; i < mainPlayers.Length; i++)
                if (mainPlayers[i].isValid && mainPlayers[i].cardTID != Card(Standing(i))) changes.Add(new ChangeData(mainPlayers[i].cardTID, Card(Standing(i))));
            return changes.Count > 0;
        }

        int[] planned = [.. mainPlayers.Concat(subBatters).Select(static slot => slot.cardTID)];
        int[] present = new int[planned.Length];
        var bench = defenseTeam == null ? [] : GetChangeableSubBatters(defenseTeam);
        for (int i = 0; i < present.Length; i++) present[i] = i < Fielders ? Card(Standing(i)) : Card(i - Fielders < bench.Count ? bench[i - Fielders] : null);
        // A substitute who was put in and taken out again while planning may now have another one's seat on the bench. He
        // gets his own seat back; otherwise the steps would bring him in and take him out at once.
        for (int seat = Fielders; seat < planned.Length; seat++)
            for (int own; planned[seat] != 0 && (own = Array.IndexOf(present, planned[seat], Fielders)) >= 0 && own != seat;) (planned[seat], planned[own]) = (planned[own], planned[seat]);
        // The bench needs no steps, because its order doesn't matter.
        for (int i = 1; i < Fielders && planned[i] != 0 && present[i] != 0; i++)
            if (planned[i] != present[i]) FindChangedPlayers(changes, planned, present, i, planned[i]);
        if (Standing(0) is { } pitcher && mainPlayers[0].isValid && mainPlayers[0].cardTID != pitcher.cardTID)
            changes.Insert(0, new ChangeData(mainPlayers[0].cardTID, pitcher.cardTID));
        return changes.Count > 0;

        static int Card(Player? player) => player?.cardTID ?? 0;
    }

    /// <summary>
    /// Follows a chain of exchanges: the man at a place goes to where he is planned, the man from there goes to his planned
    /// place, and so on, up to the man who is planned for the first place. The last step is added to the list first.
    /// </summary>
    static int FindChangedPlayers(List<ChangeData> changes, int[] planned, int[] present, int place, int wanted)
    {
        for (int i = 0; i < present.Length; i++)
        {
            if (planned[i] == 0 || present[i] == 0) return -1;
            if (planned[i] != present[place]) continue;
            if (present[i] == wanted) changes.Insert(0, new ChangeData(wanted, present[place]));
            else
            {
                int next = FindChangedPlayers(changes, planned, present, i, wanted);
                if (next < 0) return -1;
                changes.Insert(0, new ChangeData(present[next], present[place]));
            }
            (present[i], present[place]) = (present[place], present[i]);
            return i;
        }
        return -1;
    }
}
