using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Servers.Requests;
using Ballclub.Stuff;

namespace Ballclub.Servers.Clubs;

/// <summary>
/// Equipment of cards: how it is made, worn and taken apart. As in <see cref="CardPacks"/>, nobody can predict what the player gets.
/// </summary>
static class Equipment
{
    /// <summary>A bonus differs from the usual one by up to one part in this many.</summary>
    const int Spread = 3;

    sealed record Piece(int Id, StuffData Data, int Wearer);

    static Piece Of(Call call, int id) =>
        call.Db.Row("SELECT stuff, wearer FROM stuff WHERE account = ?1 AND id = ?2",
            r => new Piece(id, Tables.Stuff[r.GetInt32(0)], r.GetInt32(1)), call.Account, id)
        ?? throw new RefusedException(ResultCode.NotOwned);

    // --- Wearing

    /// <summary>Puts on a piece. If the place isn't empty, the old piece is taken off.</summary>
    public static void PutOn(Call call, PieceOfCard on)
    {
        var piece = Of(call, on.Piece);
        var tree = new TendencyTree(call, on.Card);
        if (Tables.Players[on.Card].IsPitcher != (piece.Data.position == (int)StuffPosition.Pitcher)) throw new RefusedException(ResultCode.NotValid);
        if (!tree.IsOpen(piece.Data.index)) throw new RefusedException(ResultCode.NotOpen);
        if (piece.Wearer != 0) throw new RefusedException(ResultCode.InUse);
        foreach (int worn in WornBy(call, on.Card))
            if (Of(call, worn).Data.index == piece.Data.index) SetWearer(call, worn, 0);
        SetWearer(call, piece.Id, on.Card);
    }

    public static void TakeOff(Call call, PieceOfCard off)
    {
        if (Of(call, off.Piece).Wearer != off.Card || off.Card < 1) throw new RefusedException(ResultCode.NotValid);
        SetWearer(call, off.Piece, 0);
    }

    /// <summary>
    /// Takes off everything that a card wears. The pieces stay with the club. Returns them for clients that
    /// can't work it out by themselves.
    /// </summary>
    public static List<int> TakeAllOff(Call call, int card)
    {
        var worn = WornBy(call, card);
        call.Db.Run("UPDATE stuff SET wearer = 0 WHERE account = ?1 AND wearer = ?2", call.Account, card);
        return worn;
    }

    static List<int> WornBy(Call call, int card) =>
        call.Db.Rows("SELECT id FROM stuff WHERE account = ?1 AND wearer = ?2 ORDER BY id", static r => r.GetInt32(0), call.Account, card);

    static void SetWearer(Call call, int piece, int card) =>
        call.Db.Run("UPDATE stuff SET wearer = ?3 WHERE account = ?1 AND id = ?2", call.Account, piece, card);

    // --- Making

    public static PieceMade Make(Call call, int recipeID)
    {
        if (Tables.Recipes.Find(recipeID) is not { } recipe) throw new RefusedException(ResultCode.NotValid);
        if (Goods.FreeStuff(call) < 1) throw new RefusedException(ResultCode.Full);
        var used = recipe.lstMaterials.Where(static material => material.tID > 0 && material.count > 0)
            .Select(static material => new ItemUnit(material.tID, material.count)).ToList();
        foreach (var item in used)
            if (!Goods.Take(call, item.itemTID, item.itemCount)) throw new RefusedException(ResultCode.NotEnoughItems);
        if (!Goods.Pay(call, (MoneyType)recipe.moneyType, recipe.moneyValue)) throw new RefusedException(ResultCode.NotEnoughMoney);

        var made = New(call, row => row.kind == recipe.kind && row.grade == recipe.grade, used);
        Missions.Count(call, MissionType.StuffMake);
        Missions.Count(call, MissionType.NormalStuffMake + recipe.grade - (int)StuffGrade.Normal);
        return made;
    }

    /// <summary>Gives the player a piece from a crate of a grade.</summary>
    public static PieceMade Unpack(Call call, int grade)
    {
        if (Goods.FreeStuff(call) < 1) throw new RefusedException(ResultCode.Full);
        return New(call, row => row.grade == grade, []);
    }

    static PieceMade New(Call call, Predicate<StuffData> isWanted, List<ItemUnit> used)
    {
        var pieces = Tables.Stuff.All.FindAll(isWanted);
        var made = call.Luck.Of(pieces);
        var bonuses = Bonuses(call, made);
        byte[] kept = [.. bonuses.SelectMany(static bonus => new[] { bonus.Stat, bonus.Value })];
        call.Db.Run("INSERT INTO stuff (account, stuff, bonuses) VALUES (?1, ?2, ?3)", call.Account, made.stuffID, kept);
        return new((int)call.Db.Value<long>("SELECT last_insert_rowid()"), made.stuffID, bonuses, used, Goods.Gold(call), Goods.Cash(call));
    }

    /// <summary>Picks bonuses that are similar to those of a computer's player with a piece of the same kind and grade.</summary>
    static List<StatBonus> Bonuses(Call call, StuffData piece)
    {
        var usual = Tables.ComputerStuff[piece.position * 10 + piece.grade].lstAiStuffs.Find(worn => Tables.Stuff[worn.stuffID].kind == piece.kind)!;
        return usual.lstAddStat.ConvertAll(bonus =>
        {
            int away = bonus.statValue / Spread;
            return new StatBonus((byte)bonus.statType, (byte)call.Luck.Range(bonus.statValue - away, bonus.statValue + away + 1));
        });
    }

    /// <summary>Takes a piece apart, even if a card is wearing it.</summary>
    public static PieceReleased Release(Call call, int id)
    {
        var piece = Of(call, id).Data;
        var price = Tables.Dismantling[(piece.grade, piece.kind)];
        if (!Goods.Pay(call, (MoneyType)price.moneyType, price.moneyValue)) throw new RefusedException(ResultCode.NotEnoughMoney);
        call.Db.Run("DELETE FROM stuff WHERE account = ?1 AND id = ?2", call.Account, id);
        var left = Tables.Recipes.All.Find(row => row.kind == piece.kind && row.grade == piece.grade)?.Remains.ToList() ?? [];
        foreach (var item in left) Goods.Give(call, item.itemTID, item.itemCount);
        Missions.Count(call, MissionType.StuffResolve);
        Missions.Count(call, MissionType.NormalStuffResolve + piece.grade - (int)StuffGrade.Normal);
        return new(id, left, Goods.Gold(call), Goods.Cash(call));
    }
}
