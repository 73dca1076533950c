namespace Ballclub;

/// <summary>The badge on the front of a card: season, star, most valuable, legend.</summary>
public sealed class PlayerDefineEmblemData : IRow
{
    [Unique] public int tID;
    public string cardTypeStr = "";
    [Asset("SpriteAtlas/PlayerCardNormal", "SpriteAtlas/PlayerCardStar", "SpriteAtlas/PlayerCardMVP", "SpriteAtlas/PlayerCardLegend")]
    public string cardFrontEmblem = "";

    public void Read(ref Cells cells)
    {
        tID = cells.Int();
        cardTypeStr = cells.Text();
        cardFrontEmblem = cells.Text();
    }
}
