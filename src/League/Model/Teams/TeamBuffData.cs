namespace Ballclub;

/// <summary>A buff of a club's tree: whom it asks for, what it gives and what it costs to develop.</summary>
[Rows(100, 255)]
public sealed class TeamBuffData : IRow
{
    [Unique] public int buffTID;
    [TextId(1)] public int nameTID;
    [TextId] public int descTID;
    /// <summary>The buff before it in its group.</summary>
    [RefersTo<TeamBuffData>(Or = "0")] public int prevBuffTID;
    /// <summary>The season that a year's buff asks for.</summary>
    public int year;
    /// <summary>How many cards of the lineup must meet the terms.</summary>
    [Valid("1..26")] public int conditionValue;
    /// <summary>Which sentence says so.</summary>
    [Valid("1..3")] public int conditionType;
    [Valid("0 1")] public int completeCostType;
    /// <summary>Price of finishing at once.</summary>
    [Valid("0..")] public int completeCostValue;
    [Valid("0 1")] public int upgradeCostType;
    [Valid("0..")] public int upgradeCostValue;
    /// <summary>Seconds of development.</summary>
    [Valid("60..")] public int upgradeRemainTime;
    /// <summary>What the finished buff adds to the team's rating.</summary>
    public int TRating;
    /// <summary>What the screen promises for it.</summary>
    public int PRating;
    public readonly TeamBuffEffectData[] effectData = [new(), new()];
    public readonly TeamBuff.TermsInfo termsInfo = new();

    public void Read(ref Cells cells)
    {
        buffTID = cells.Int();
        nameTID = cells.Int();
        descTID = cells.Int();
        prevBuffTID = cells.Int();
        termsInfo.teamGroupTID = cells.Int();
        termsInfo.cardKind = cells.Int();
        termsInfo.groupType = (TeamBuff.GroupType)cells.Int();
        year = cells.Int();
        conditionValue = cells.Int();
        conditionType = cells.Int();
        foreach (var effect in effectData) effect.Read(ref cells);
        completeCostType = cells.Int();
        completeCostValue = cells.Int();
        upgradeCostType = cells.Int();
        upgradeCostValue = cells.Int();
        upgradeRemainTime = cells.Int();
        TRating = cells.Int();
        PRating = cells.Int();
        SetGroupID();
    }

    public int teamGroupTID => termsInfo.teamGroupTID;
    public int cardKind => termsInfo.cardKind;
    public TeamBuff.GroupType groupType => termsInfo.groupType;
    public int groupID => termsInfo.groupID;

    /// <summary>The card counts for the buff. How many must, says <see cref="conditionValue"/>.</summary>
    public bool Accepts(PlayerData player, PlayerDefineKindData? kind) => termsInfo.IsSatisfy(new TeamBuff.PlayerInfo(player), kind);

    /// <summary>False for two buffs that ask for the same cards: a roster can't have both.</summary>
    /// <param name="kind">The row of the other one's card kind.</param>
    public bool GoesWith(TeamBuffData other, PlayerDefineKindData? kind) => !termsInfo.IsSatisfy(other.termsInfo, kind);

    /// <summary>Seconds and price after what upgrades take off.</summary>
    public int RemainTimeAfter(float reducePercent) => Reduction.Up(upgradeRemainTime, reducePercent);
    public int CompleteCostAfter(float reducePercent) => Reduction.Up(completeCostValue, reducePercent);

    public void SetGroupID() => termsInfo.groupID = groupType switch
    {
        TeamBuff.GroupType.Year => year,
        TeamBuff.GroupType.Batter => 2,
        TeamBuff.GroupType.Pitcher => 1,
        _ => 0,
    };
}

/// <summary>A panel of a club's tree, one for each card kind.</summary>
public sealed class TeamBuffCardKindData : IRow
{
    [RefersTo<TeamGroupData>, EachOf<TeamGroupData>] public int teamID;
    [CountsUp(1, To = 3, Per = [nameof(teamID)])] public int cardKind;
    [Asset("SpriteAtlas/TeamBuff")] public string imgName = "";
    [NumberOf<TeamBuff.CardKindOpenType>, Valid("0..6")] public int openType;
    /// <summary>Finished buffs that open it.</summary>
    public int openValue;
    [TextId(2)] public int openStringID;

    static readonly int[][] counted = [[], [1], [1, 2], [1, 2, 3], [2], [2, 3], [3]];

    /// <param name="finished">How many buffs of a card kind the account has finished in this club's tree.</param>
    public bool IsOpen(Func<int, int> finished) => counted[openType].Sum(finished) >= openValue;

    public void Read(ref Cells cells)
    {
        teamID = cells.Int();
        cardKind = cells.Int();
        imgName = cells.Text();
        openType = cells.Int();
        openValue = cells.Int();
        openStringID = cells.Int();
    }
}

/// <summary>A club's tree as something to open.</summary>
[Rows(5)]
public sealed class TeamDeckData : IRow
{
    [Unique, Valid("1..5", Each = true)] public int teamGroupTID;
    [NumberOf<TeamBuff.DeckOpenType>, Valid("0..3")] public int openType;
    public int openValue;
    [TextId(1)] public int openStringID;
    [Valid("0 1")] public int costType;
    [Valid("0..")] public int costValue;

    /// <summary>Whether an account may open it.</summary>
    public bool IsPossible(int accountLevel, int openDecks) => (TeamBuff.DeckOpenType)openType switch
    {
        TeamBuff.DeckOpenType.Level => accountLevel >= openValue,
        TeamBuff.DeckOpenType.OpenCount => openDecks >= openValue,
        _ => false,
    };

    public void Read(ref Cells cells)
    {
        teamGroupTID = cells.Int();
        openType = cells.Int();
        openValue = cells.Int();
        openStringID = cells.Int();
        costType = cells.Int();
        costValue = cells.Int();
    }
}

/// <summary>A bonus of a buff and the cards that it reaches.</summary>
public sealed class TeamBuffEffectData
{
    [RefersTo<TeamGroupData>(Or = "0")] public int teamGroupTID;
    public TeamBuff.GroupType targetType;
    public AddStatData addStat = new(0, 0);

    /// <summary>The card gets the bonus, whether or not it counts for the buff.</summary>
    public bool Reaches(PlayerData player, PlayerDefineKindData? kind) =>
        new TeamBuff.EffectTermsInfo(this).IsSatisfy(new TeamBuff.PlayerInfo(player), kind);

    public void Read(ref Cells cells)
    {
        addStat.statType = cells.Int();
        teamGroupTID = cells.Int();
        targetType = (TeamBuff.GroupType)cells.Int();
        addStat.statValue = cells.Int();
    }
}
