using Ballclub.TeamBuff;

namespace Ballclub;

/// <summary>The account's team buffs, and the decks that it has opened.</summary>
public sealed partial class TeamBuffManager : Singleton<TeamBuffManager>
{
    TeamBuffManager() { }

    /// <summary>The buffs that the user has begun, in this order.</summary>
    public List<TeamBuffBase> lstBuffBase { get; } = [];
    /// <summary>The clubs whose decks are open.</summary>
    public List<int> lstActiveDeckID { get; } = [];
    public List<TeamDeckInfo> lstDeckInfo { get; } = [];
    /// <summary>By how many percent upgrades reduce the time and the price of a development.</summary>
    public float timeReducePer { get; private set; }

    public void Initialize()
    {
        Clear();
        lstDeckInfo.Clear();
        timeReducePer = 0;
    }

    public void Clear()
    {
        lstBuffBase.Clear();
        lstActiveDeckID.Clear();
    }

    public void Destroy() => Clear();
    public void AddTimeReducePer(float percent) => timeReducePer += percent;

    // --- Buffs

    public TeamBuffBase? GetTeamBuffBase(int buffTID) => lstBuffBase.Find(buff => buff.buffTID == buffTID);

    public TeamBuffBase? AddBuff(int buffTID)
    {
        if (GetTeamBuffBase(buffTID) is { } held) return held;
        if (TeamBuffTBL.GetData(buffTID) is not { } data) return null;
        var buff = new TeamBuffBase(data);
        lstBuffBase.Add(buff);
        return buff;
    }

    /// <summary>Takes over a buff from the server. If a buff is developed, all buffs before it are complete.</summary>
    public void AddBuff(int buffTID, BuffState state, int remainSeconds)
    {
        if (AddBuff(buffTID) is not { } buff) return;
        buff.SetState(state);
        if (state == BuffState.Progress) buff.SetTimer(remainSeconds);
        SetRecursiveComplete(buff);
    }

    public void SetRecursiveComplete(TeamBuffBase buff)
    {
        // Each buff is visited only once. Otherwise a circle in the table would cause an endless loop.
        HashSet<int> passed = [buff.buffTID];
        for (int tid = buff.prevBuffTID; tid > 0 && passed.Add(tid) && AddBuff(tid) is { } before; tid = before.prevBuffTID)
            before.SetState(BuffState.Complete);
    }

    public List<TeamBuffBase> GetTeamBuffBaseList(Terms terms) => lstBuffBase.FindAll(buff => terms.IsSatisfy(buff.buffData.termsInfo));
    public List<TeamBuffBase> GetTeamBuffBaseList(Terms terms, BuffState state) => lstBuffBase.FindAll(buff => buff.state == state && terms.IsSatisfy(buff.buffData.termsInfo));
    public List<TeamBuffBase> GetTeamBuffBaseList(BuffState state) => lstBuffBase.FindAll(buff => buff.state == state);

    public int GetRatingByTeam()
    {
        int sum = 0;
        foreach (var buff in lstBuffBase)
            if (buff.isComplete) sum += buff.buffData.TRating;
        return sum;
    }

    // --- Decks

    public void AddDeck(int teamGroupTID) => lstActiveDeckID.Add(teamGroupTID);
    public bool GetActiveTeamDeck(int teamGroupTID) => lstActiveDeckID.Contains(teamGroupTID);
    public int GetActiveTeamDeckCount() => lstActiveDeckID.Count;
    public TeamDeckInfo? GetTeamDeck(int teamGroupTID) => lstDeckInfo.Find(deck => deck.teamGroupTID == teamGroupTID);

    public void SetDeckInfoList()
    {
        lstDeckInfo.Clear();
        foreach (var row in TeamDeckTBL.GetDataList())
        {
            var deck = new TeamDeckInfo(row);
            SetDeckState(deck);
            lstDeckInfo.Add(deck);
        }
    }

    public void SetDeckState()
    {
        foreach (var deck in lstDeckInfo) SetDeckState(deck);
    }

    public void SetDeckState(TeamDeckInfo deck)
    {
        if (!GetActiveTeamDeck(deck.teamGroupTID))
        {
            deck.SetState(IsDeckOpen(deck) ? DeckState.Open : DeckState.Lock);
            return;
        }
        var terms = new TermsInfo(deck.teamGroupTID, 0, GroupType.None, 0);
        var developing = GetTeamBuffBaseList(terms, BuffState.Progress);
        deck.SetState(DeckState.Possible);
        deck.SetCompleteCount(GetTeamBuffBaseList(terms, BuffState.Complete).Count);
        deck.SetProgressCount(developing.Count);
        deck.SetFinish(developing is [.., var last] && last.timer.isExpire);
    }

    /// <summary>Returns whether a closed deck can be opened.</summary>
    public bool IsDeckOpen(TeamDeckInfo deck) => deck.deckData.IsPossible(UserInfo.Inst.accountLevel, GetActiveTeamDeckCount());
}
