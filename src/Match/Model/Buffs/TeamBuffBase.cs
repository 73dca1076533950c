namespace Ballclub.TeamBuff;

/// <summary>What screens need to know about a buff.</summary>
public interface ITeamBuff
{
    TeamBuffData buffData { get; }
    int buffTID { get; }
    BuffState state { get; }
    void SetState(BuffState state);
}

/// <summary>A buff that the user is developing or has developed.</summary>
public sealed partial class TeamBuffBase(TeamBuffData buffData) : ITeamBuff
{
    public TeamBuffData buffData { get; } = buffData;
    public BuffState state { get; private set; } = BuffState.None;
    /// <summary>The end of its development.</summary>
    public ExpireTimer timer;

    public int buffTID => buffData.buffTID;
    public int prevBuffTID => buffData.prevBuffTID;
    public bool isComplete => state == BuffState.Complete;

    public void SetState(BuffState state) => this.state = state;
    public void SetTimer(int seconds) => timer.Active(seconds);
}

/// <summary>A club's buff tree, which the user has to open.</summary>
public sealed partial class TeamDeckInfo(TeamDeckData deckData)
{
    public TeamDeckData deckData { get; } = deckData;
    public DeckState state { get; private set; } = DeckState.None;
    public int completeCount { get; private set; }
    public int progressCount { get; private set; }
    /// <summary>True if the time of a development is over, so that it can be finished.</summary>
    public bool isFinish { get; private set; }

    public int teamGroupTID => deckData.teamGroupTID;
    public int openValue => deckData.openValue;
    public int openStringID => deckData.openStringID;
    public int costType => deckData.costType;
    public int costValue => deckData.costValue;
    public bool isProgress => progressCount > 0;

    public void SetState(DeckState state) => this.state = state;
    public void SetCompleteCount(int count) => completeCount = count;
    public void SetProgressCount(int count) => progressCount = count;
    public void SetFinish(bool isFinish) => this.isFinish = isFinish;
}
