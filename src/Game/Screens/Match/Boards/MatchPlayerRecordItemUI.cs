/*
 * Fills one row with a team's emblem, a player's name and card emblem, and the inning of a play.
 * Each overload of Apply ends in SetTeam and SetPlayer, which can also be called alone.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>A player, and the inning of one of his plays.</summary>
[Authored("a player and an inning")]
public sealed class MatchPlayerRecordItemUI : UIBase
{
    const int WithInning = TextId.NAndN, Inning = TextId.InnN;

    [Authored] RawImage? tex_Emblem = null;
    [Authored] UISpriteAtlas? img_CardEmblem = null;
    [Authored] Label? label_Player = null;

    public void Apply(Season.MatchRecord.SimulRecord record) => Apply(record.teamTID, record.pData, record.inningNo);

    public void Apply(int teamID, PlayerData? pData, byte inning)
    {
        SetTeam(teamID);
        SetPlayer(pData, inning);
    }

    public void SetTeam(int teamID)
    {
        if (TeamListTBL.GetData(teamID) is { } team) UIUtil.SetRawImage(tex_Emblem, Manage.Utility.GetBadgeImage(team.teamEmblemName));
    }

    public void SetPlayer(PlayerData? pData, byte inning)
    {
        // Without player data, the row keeps the name and card emblem it already had.
        if (pData == null) return;
        var name = Manage.Utility.GetPlayerYearNameText(pData.playerTID);
        // Inning 0 stands for no inning, so the name appears alone. Otherwise the inning gets its
        // own text first, which then joins the name in the outer format.
        UIUtil.SetText(label_Player, inning == 0 ? name : Manage.Utility.GetStringFormat(WithInning, name, Manage.Utility.GetStringFormat(Inning, inning)));
        UIUtil.SetSpritePatchImage(img_CardEmblem, Card.Utility.GetCardKindAtlasType(pData.cardKind), Card.Utility.GetCardEmblem(pData.cardEmblemID));
    }
}
