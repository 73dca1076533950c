namespace Ballclub;

/// <summary>A card: whose it is, how he stands and throws, and the tree he grows by.</summary>
[Rows(515)]
public sealed class PlayerData : IKeyedRow
{
    /// <summary>Year, club, kind and number: 20211101 is the first normal card of the first club of 2021.</summary>
    [Unique] public int playerTID;
    /// <summary>The man himself; his cards of different years and kinds share it.</summary>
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
    /// <summary>Follows the running season: its rating gains the gap of its stat row.</summary>
    public bool isLivePlay;
    /// <summary>The card's artwork leaves room for the rating on the right.</summary>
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

    /// <summary>By the role on the card; the position number of a pitcher in play (P) is no card role.</summary>
    public bool IsPitcher => mainposition is (int)PlayerPosition.SP or (int)PlayerPosition.RP or (int)PlayerPosition.CP;

    /// <summary>Pitchers by their arm, everyone else by the side he bats from; a switch hitter counts as left.</summary>
    public bool IsLeftHand => IsPitcher
        ? throwhand > (int)PlayerPitcherHand.R_Under
        : hithand is not ((int)PlayerHand.RTRH or (int)PlayerHand.LTRH);

    public PlayerData Clone() => (PlayerData)MemberwiseClone();
}
