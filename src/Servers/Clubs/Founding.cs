using Ballclub.Servers.Requests;
using Ballclub.Servers.Store;

namespace Ballclub.Servers.Clubs;

/// <summary>
/// Gives an account everything that it starts with, when its player has chosen a club. This happens in a single request, so an
/// account has either all of it or no club at all.
/// </summary>
static class Founding
{
    /// <summary>A roster starts with two places for team buffs. Upgrades open the others.</summary>
    const int BuffSlots = 2;

    /// <summary>The content of the first mail.</summary>
    const int Gold = 901, WelcomeGold = 10000, StarPack = 202;

    /// <summary>A place that isn't open yet. An upgrade opens it.</summary>
    const int Closed = -1;

    /// <summary>Returns the account's club. Refuses the request if the player hasn't chosen one yet.</summary>
    public static int ClubOf(Call call) =>
        call.Db.Value<long>("SELECT club FROM account WHERE id = ?1", call.Account) is var club and > 0 ? (int)club : throw new RefusedException(Net.ResultCode.NotOpen);

    public static void Found(Call call, TeamCreateListData offer)
    {
        var db = call.Db;
        long account = call.Account;
        double now = call.Now.Date.ToOADate();
        var team = Tables.Teams[offer.teamID];
        db.Run("UPDATE account SET club = ?2, name = ?3, gold = ?4, cash = ?5, badge = ?6, tutorial = 1 WHERE id = ?1",
            account, offer.teamGroupTID, $"{Nickname(offer.teamGroupTID)}{account}", Tables.Common(GameCommonType.BasicGold), Tables.Common(GameCommonType.BasicCash), team.badgeID);
        db.Run("INSERT INTO uniform VALUES (?1, ?2, NULL)", account, team.teamUniform);
        db.Run("INSERT INTO badge VALUES (?1, ?2)", account, team.badgeID);
        db.Run("INSERT INTO deck VALUES (?1, ?2)", account, offer.teamGroupTID);
        db.Run("INSERT INTO season (account, team) VALUES (?1, ?2)", account, team.teamTID);
        Goods.Give(call, offer.itemID, offer.itemCount);
        Post.Send(call, Post.Welcome, "", new(UseItemResult.Type.Item, Gold, WelcomeGold), new(UseItemResult.Type.Item, StarPack, 1));

        // The account gets the club's whole squad of the year. Eighteen of these cards have a place in the roster. Upgrades open
        // the other places on the bench and in the bullpen; until then, the player can swap the remaining cards in.
        foreach (var player in Tables.Players.All)
            if (player.teamTID == team.teamTID && player.cardKind == (int)CardKindType.Normal)
                db.Run("INSERT INTO card (account, card, is_new, obtained) VALUES (?1, ?2, 0, ?3)", account, player.playerTID, now);

        // There is only one roster at first. Upgrades add copies of it.
        var lineup = Tables.FirstLineups.All.FindAll(row => row.teamGroupTID == offer.teamGroupTID);
        AddRoster(db, account, 0, team.teamUniform, lineup);
    }

    /// <summary>Returns the account's first name, such as "Kites". The player can change it later.</summary>
    static string Nickname(int club) => Tables.Texts[Tables.Clubs[club].teamTeamNameNo].GetString(1) is { } name && NameRules.IsPlain(name) ? name : "Club";

    static void AddRoster(Database db, long account, int roster, int uniform, List<TeamCreateLineupData> lineup)
    {
        db.Run("INSERT INTO roster VALUES (?1, ?2, ?3, ?4, ?5, ?6, ?7)", account, roster, uniform, Buff(0), Buff(1), Buff(2), Buff(3));
        for (int slot = 0; slot < LineupRules.Slots; slot++)
        {
            var man = lineup.Find(row => row.lineupIndex == slot);
            db.Run("INSERT INTO lineup VALUES (?1, ?2, ?3, ?4, ?5)", account, roster, slot,
                man?.position ?? (int)LineupRules.PositionOf((PlayerLineupIndexType)slot), man?.playerTID ?? Closed);
        }

        static int Buff(int place) => place < BuffSlots ? 0 : Closed;
    }
}
