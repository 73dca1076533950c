namespace Ballclub;

/// <summary>
/// A player's card: the data from the tables, what its owner has made of it, and the layers of its stats. An account has one
/// object for each card, which also counts the copies.
/// </summary>
public sealed partial class PlayerBase : IRating
{
    public PlayerData? playerData { get; private set; }
    public PlayerStatData? playerStat { get; private set; }
    public PlayerBallStatData? playerBallStat { get; private set; }
    public PlayerBaseRecordData? playerBaseRecord { get; private set; }
    public PlayerPositionData? positionData { get; private set; }

    /// <summary>His statistics in the real season that the card shows.</summary>
    public RealRecord? realRecord { get; set; }
    public GameTotalRecord? gameTotalRecord { get; set; }

    /// <summary>How many copies of the card the user has.</summary>
    public int playerCount { get; set; }
    /// <summary>The server's mark for a new card.</summary>
    public byte btNew { get; set; }
    public bool isNewCard { get; private set; }
    public bool isLock { get; set; }
    public DateTime createData { get; set; }
    /// <summary>Taken into a match and back from it.</summary>
    public int useStamina { get; set; }
    public int remainStamina { get; set; }
    public bool isHomeTeam { get; set; }
    public bool isSpecialMotion { get; private set; }

    /// <summary>The card's place in the lineup that was read last.</summary>
    public PlayerLineupUnit lineupUnit { get; private set; } = new();
    Bit32Flag rosterFlag;

    public PlayerBase(int cardTID) : this(cardTID, cardTID) { }
    public PlayerBase(PlayerData? data) => Create(data?.playerTID ?? 0, data);
    public PlayerBase(int uniqueID, int cardTID) => Create(uniqueID, cardTID);
    public PlayerBase(int uniqueID, PlayerData? data) => Create(uniqueID, data);

    public void Create(int uniqueID, int cardTID) => Create(uniqueID, PlayerTBL.GetData(cardTID));

    public void Create(int uniqueID, PlayerData? data)
    {
        if (data == null) return;
        SetPlayerData(data);
        Constructor();
    }

    /// <summary>Sets the card's rows from the tables. Its progress and its bonuses stay.</summary>
    public void SetPlayerData(PlayerData? data)
    {
        if (data == null) return;
        playerData = data;
        playerStat = PlayerStatTBL.GetData(data.playerTID);
        playerBallStat = PlayerBallStatTBL.GetData(data.playerTID);
        playerBaseRecord = PlayerBaseRecordTBL.GetData(data.playerTID);
        positionData = PlayerPositionTBL.GetData(data.playerTID);
        isSpecialMotion = IsSpecialMotion(data.playerTID);
        realRecord = new RealRecord(this);
        gameTotalRecord = new GameTotalRecord(this);
        if (playerStatus != null) InitBaseStatus();
    }

    /// <summary>True if the player has his own way to bat or to throw.</summary>
    public static bool IsSpecialMotion(int cardTID) => cardTID > 0 && PlayerPartsTBL.GetData(cardTID) is { specialMotion.Length: > 0 };

    public void SetPlayerData(int cardTID) => SetPlayerData(PlayerTBL.GetData(cardTID));

    void Constructor()
    {
        playerStatus = new Status(playerTID);
        playerStatus.Add(StatusCategory.Base, bOver: true, isAddStat: false);
        InitBaseStatus();
        PlayerAddStatInfoInit();
        playerSkill = new SkillBase(cardKind, playerTID);
        teamBuff = new TeamBuff();
        playerUpgrade = new Upgrade();
        SetExp(0);
        equipment = new Equipment();
    }

    // --- Identity. Without rows, these are 0 or empty

    public int playerTID { get => playerData?.playerTID ?? 0; set => SetPlayerData(value); }
    public int uniqueID { get => playerTID; set => SetPlayerData(value); }
    public int cardKind => playerData?.cardKind ?? 0;
    public int cardEmblemID => playerData?.cardEmblemID ?? 0;
    /// <summary>The number of the player himself. All his cards have the same one.</summary>
    public int playerNO => playerData?.playerNO ?? 0;
    public string name => playerData?.name ?? "";
    public int year => playerData?.year ?? 0;
    public int teamGroupTID => playerData?.teamGroupTID ?? 0;
    public PlayerPosition mainPosition => (PlayerPosition)(playerData?.mainposition ?? (int)PlayerPosition.Max);
    public int playerHand => playerData?.hithand ?? NoHand;
    public int pitcherHand => playerData?.throwhand ?? NoHand;
    public bool isLivePlayer => playerData?.isLivePlay ?? false;
    public int liveGapRating => playerStat?.ratingGap ?? 0;
    const int NoHand = 6;

    // --- Positions and hands

    public bool isPitcher => PlayerDefineMainPositionTBL.IsPitcher(mainPosition);
    public bool IsPitcher() => isPitcher;

    public bool isLeftThrowHand => IsLeftThrowHand(isPitcher);

    public bool IsLeftThrowHand(bool bPitcher) => bPitcher
        ? pitcherHand is >= (int)PlayerPitcherHand.L_Over and <= (int)PlayerPitcherHand.L_Under
        : playerHand is (int)PlayerHand.LTRH or (int)PlayerHand.LTLH;

    /// <summary>Switch hitters count as right-handed here.</summary>
    public bool isLeftHit => playerHand is (int)PlayerHand.RTLH or (int)PlayerHand.LTLH;

    /// <summary>How well he plays a position. 0 if he can't play it.</summary>
    public int GetPositionStat(PlayerPosition position) =>
        position is >= PlayerPosition.P and <= PlayerPosition.CP ? positionData?.position[(int)position] ?? 0 : 0;

    /// <summary>True if he plays worse at this position than at his own.</summary>
    public bool IsPenaltyPosition(PlayerPosition position) => LineupRules.IsPenaltyPosition(position, mainPosition, GetPositionStat(position));

    public PlayerPosition lineupPosition => lineupUnit.lineupPosition;
    public int lineupIndex => lineupUnit.lineupIndex;
    public int pitcherIndex => lineupUnit.pitcherIndex;
    public int batterIndex => lineupUnit.batterIndex;
    public int slotIndex => isPitcher ? pitcherIndex : batterIndex;
    public void SetLineupIndex(int index) => lineupUnit.lineupIndex = index;
    public void SetLineupPosition(PlayerPosition position) => lineupUnit.lineupPosition = position;

    // --- Pitches

    public int GetPitchTID(PitchType pitch) => pitch < PitchType.Max ? playerBallStat?.ballStat[(int)pitch].pitchTID ?? 0 : 0;

    public PitchType GetPitchType(int pitchTID)
    {
        for (int i = 0; playerBallStat != null && i < playerBallStat.ballStat.Length; i++)
            if (playerBallStat.ballStat[i].pitchTID == pitchTID) return (PitchType)i;
        return PitchType.Max;
    }

    public bool IsValidPitch(PitchType pitch) => GetPitchTID(pitch) > 0;

    // --- Rosters

    public void OnActiveRoster(int roster) => rosterFlag.Active(roster);
    public void OnRemoveRoster(int roster) => rosterFlag.Remove(roster);
    public bool IsIncludeToRoster() => rosterFlag.isActive;
    public bool IsIncludeToRoster(int roster) => rosterFlag.IsActive(roster);

    public void SetNewCard(bool isNewCard) => this.isNewCard = isNewCard;

    /// <summary>The value of the card by itself, in whatever team it plays.</summary>
    public int GetRating() =>
        (playerStat?.rating ?? 0) + (isLivePlayer ? liveGapRating : 0) + (tendencyBase?.GetRating() ?? 0)
        + (playerSkill?.GetRating() ?? 0) + (equipment?.GetRating() ?? 0);

    /// <summary>What his team's buffs, uniform and emblem add to the rating in the running match.</summary>
    public int GetAddRating()
    {
        var teams = TheMatch.dataMgr?.teamMgr;
        if ((isHomeTeam ? teams?.homeTeam : teams?.awayTeam) is not { } team) return 0;
        int sum = Manage.Rating.Utility.GetRatingByUniformBadge(team.badgeTID, team.teamUniformTID, this);
        foreach (int buffTID in teamBuff.lstTeamBuff) sum += Manage.Rating.Utility.GetRatingByTeamBuff(buffTID, this);
        return sum;
    }

    public int GetAllRating() => GetRating() + GetAddRating();

    // --- Copying

    /// <summary>Returns an independent copy with the same progress, stats, equipment and place. The copy is in no roster.</summary>
    public PlayerBase? Clone()
    {
        if (PlayerFactory.BuildNewCard(playerTID) is not { } copy) return null;
        copy.useStamina = useStamina;
        copy.isLock = isLock;
        copy.playerStatus = playerStatus?.Clone();
        copy.playerSkill = playerSkill?.Clone();
        copy.teamBuff = teamBuff.Clone();
        copy.tendencyBase = tendencyBase?.Clone();
        copy.equipment = equipment?.Clone();
        copy.lineupUnit = new PlayerLineupUnit { lineupIndex = lineupIndex, lineupPosition = lineupPosition };
        copy.playerUpgrade.SetCardUpgradeData(playerUpgrade.cardLevel, playerUpgrade.cardRank);
        // The enchant step limits the level. Without it, a preview of more experience would show no gain.
        copy._playerEnchant = _playerEnchant;
        copy.SetExp(playerExp);
        copy.mechanismTendency = mechanismTendency.Clone();
        return copy;
    }
}
