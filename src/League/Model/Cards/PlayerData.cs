namespace Ballclub;

/// <summary>A card: its player, how he bats and throws, and his tendency tree.</summary>
[Rows(515)]
public sealed class PlayerData : IKeyedRow
{
    /// <summary>Year, club, kind and number: 20211101 is the first normal card of the first club of 2021.</summary>
    [Unique] public int playerTID;
    /// <summary>The number of the player. His cards of different years and kinds have the same one.</summary>
    [Valid("1001..5999")] public int playerNO;
    [NumberOf<CardKindType>, Valid("1..4")] public int cardKind;
    [RefersTo<PlayerDefineEmblemData>] public int cardEmblemID;
    public int year;
    public int teamGroupTID;
    [RefersTo<TeamListData>] public int teamTID;
    [RefersTo<StringPlayerData>] public PlayerName nameData;
    [Valid("0..99")] public int backNO;
    [NumberOf<PlayerPosition>, Valid("2..12")] public int mainposition;
    [NumberOf<PlayerHand>, Valid("0..5")] public int hithand;
    /// <summary>A PlayerPitcherHand; for fielders only its side counts.</summary>
    [Valid("0..5")] public int throwhand;
    [RefersTo<PlayerSkinResourceData>] public int skin;
    [Asset("PlayerPhoto")] public string playerPhoto = "";
    public string cheersongPath = "";
    [RefersTo<PlayerTendencyDefineData>] public int tendencyID;
    /// <summary>The card follows the current season: the ratingGap in its row of PlayerStatData is added to its rating.</summary>
    public bool isLivePlay;
    /// <summary>The picture on the card leaves room for the rating on the right.</summary>
    public bool isRatingAlignRight;

    public int Key => playerTID;

    public void Read(ref Cells cells)
    {
        playerTID = cells.Int();
        playerNO = cells.Int();
        cardKind = cells.Int();
        cardEmblemID = cells.Int();
        year = cells.Int();
        teamGroupTID = cells.Int();
        teamTID = cells.Int();
        nameData = new PlayerName(cells.Int(), (int)StringPlayerType.BaseName);
        backNO = cells.Int();
        mainposition = cells.Int();
        hithand = cells.Int();
        throwhand = cells.Int();
        skin = cells.Int();
        playerPhoto = cells.Text();
        cheersongPath = cells.Text();
        tendencyID = cells.Int();
        isLivePlay = cells.Int() > 0;
        isRatingAlignRight = cells.Int() > 0;
    }

    /// <summary>True for cards with a pitcher's role. The position P only exists in a match, not on cards.</summary>
    public bool IsPitcher => mainposition is (int)PlayerPosition.SP or (int)PlayerPosition.RP or (int)PlayerPosition.CP;

    /// <summary>
    /// For pitchers the throwing arm counts, for all others the side from which they bat. A switch hitter counts as left-handed.
    /// </summary>
    public bool IsLeftHand => IsPitcher
        ? throwhand > (int)PlayerPitcherHand.R_Under
        : hithand is not ((int)PlayerHand.RTRH or (int)PlayerHand.LTRH);

    public PlayerData Clone() => (PlayerData)MemberwiseClone();
}
