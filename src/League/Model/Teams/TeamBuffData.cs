namespace Ballclub;

/// <summary>A buff in a club's tree: which cards it needs, its effect, and what its development costs.</summary>
[Rows(100, 255)]
public sealed class TeamBuffData : IRow
{
    [Unique] public int buffTID;
    [TextId(1)] public int nameTID;
    [TextId] public int descTID;
    /// <summary>The previous buff in the same group.</summary>
    [RefersTo<TeamBuffData>(Or = "0")] public int prevBuffTID;
    /// <summary>The season that the cards must have, if the buff is for a year.</summary>
    public int year;
    /// <summary>How many cards of the lineup must meet the terms.</summary>
    [Valid("1..26")] public int conditionValue;
    /// <summary>Selects the sentence that explains the condition.</summary>
    [Valid("1..3")] public int conditionType;
    [Valid("0 1")] public int completeCostType;
    /// <summary>Price of finishing at once.</summary>
    [Valid("0..")] public int completeCostValue;
    [Valid("0 1")] public int upgradeCostType;
    [Valid("0..")] public int upgradeCostValue;
    /// <summary>Seconds of development.</summary>
    [Valid("60..")] public int upgradeRemainTime;
    /// <summary>What the buff adds to the team's rating when it is complete.</summary>
    public int TRating;
    /// <summary>What the complete buff adds to the rating of a player who gets its bonus.</summary>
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

    /// <summary>Returns true if a card counts for the buff. <see cref="conditionValue"/> says how many cards are needed.</summary>
    public bool Accepts(PlayerData player, PlayerDefineKindData? kind) => termsInfo.IsSatisfy(new TeamBuff.PlayerInfo(player), kind);

    /// <summary>Returns false if two buffs need the same cards, as a roster can't have both.</summary>
    /// <param name="kind">The row for the card kind of the other buff.</param>
    public bool GoesWith(TeamBuffData other, PlayerDefineKindData? kind) => !termsInfo.IsSatisfy(other.termsInfo, kind);

    /// <summary>The duration and the price after the reduction by upgrades.</summary>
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

/// <summary>A part of a club's tree, for one kind of card.</summary>
public sealed class TeamBuffCardKindData : IRow
{
    [RefersTo<TeamGroupData>, EachOf<TeamGroupData>] public int teamID;
    [CountsUp(1, To = 3, Per = [nameof(teamID)])] public int cardKind;
    [Asset("SpriteAtlas/TeamBuff")] public string imgName = "";
    [NumberOf<TeamBuff.CardKindOpenType>, Valid("0..6")] public int openType;
    /// <summary>How many complete buffs it takes to open this part.</summary>
    public int openValue;
    [TextId(2)] public int openStringID;

    static readonly int[][] counted = [[], [1], [1, 2], [1, 2, 3], [2], [2, 3], [3]];

    /// <param name="finished">Returns how many buffs for a kind of card the account has completed in this club's tree.</param>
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

/// <summary>The conditions for opening a club's tree.</summary>
[Rows(5)]
public sealed class TeamDeckData : IRow
{
    [Unique, Valid("1..5", Each = true)] public int teamGroupTID;
    [NumberOf<TeamBuff.DeckOpenType>, Valid("0..3")] public int openType;
    public int openValue;
    [TextId(1)] public int openStringID;
    [Valid("0 1")] public int costType;
    [Valid("0..")] public int costValue;

    /// <summary>Returns true if an account can open the tree.</summary>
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

/// <summary>A bonus from a buff, and the cards that get it.</summary>
public sealed class TeamBuffEffectData
{
    [RefersTo<TeamGroupData>(Or = "0")] public int teamGroupTID;
    public TeamBuff.GroupType targetType;
    public AddStatData addStat = new(0, 0);

    /// <summary>Returns true if a card gets the bonus. It needn't be one of those that count for the buff.</summary>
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
