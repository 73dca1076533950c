namespace Ballclub.Pvp;

/// <summary>The user's results in ranked matches, and how many he can still play.</summary>
public sealed partial class SetInfo
{
    public Ranker? myRank { get; private set; }
    /// <summary>The roster with which he plays ranked matches.</summary>
    public int rosterNo { get; private set; }
    public int win { get; private set; }
    public int lose { get; private set; }
    public int draw { get; private set; }
    /// <summary>Free matches that are left.</summary>
    public int ticketCount { get; private set; }
    public ExpireTimer ticketTime;
    public ExpireTimer seasonTime;
    /// <summary>How often he can still search for other opponents for free.</summary>
    public int rerollCount { get; private set; }
    public ExpireTimer rerollTime;

    public float winRate => Utility.WinRate(win, lose);
    public int challengeCount => GetChallengeTicket();

    /// <summary>Bought tickets, which are used when no free match is left.</summary>
    public int GetChallengeTicket() => ItemManager.Inst.GetItemBaseByEffectType(ItemEffectType.ChallengeTicket)?.itemCount ?? 0;

    public void AddTicket(int count) => ticketCount += count;
    public void SetTicker(int count) => ticketCount = count;
    public void SetMyRank(Ranker ranker) => myRank = ranker;
    public void SetRosterNo(int roster) => rosterNo = roster;
    /// <summary>The order is wins, draws, losses. Messages have them in another order.</summary>
    public void SetWDL(int w, int d, int l) => (win, draw, lose) = (w, d, l);
    public void SetWin(int count) => win = count;
    public void SetDraw(int count) => draw = count;
    public void SetLose(int count) => lose = count;
    public void SetReroll(int count) => rerollCount = count;
}
