/*
 * Renames the team after checking the trimmed name for letters, length, bad words and a real
 * change. Payment comes after all these checks, so a refused name costs nothing.
 */
using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Changes the name of the team. The first time is free.</summary>
[Serves(PROTOCOL_TYPE.R_USER_NAME)]
sealed class UserName : Request
{
    /// <summary>
    /// These numbers are cast to ResultCode because they have their own meaning in the answer to
    /// this request.
    /// </summary>
    const ResultCode WrongLength = (ResultCode)1, WrongLetters = (ResultCode)2, BadWord = (ResultCode)3, SameName = (ResultCode)4;

    string name = "";

    public override void Read(PacketRead body) => name = body.ReadString().Trim();

    public override ResultCode Run(Call call)
    {
        if (!NameRules.IsPlain(name)) return WrongLetters;
        if (NameRules.Length(name) is < NameRules.Shortest or > NameRules.Longest) return WrongLength;
        if (Tables.BadWords.All.Exists(word => name.Contains(word.value, StringComparison.OrdinalIgnoreCase))) return BadWord;
        // This comparison is case-sensitive, so changing only capitals counts as a rename.
        if (name == call.Db.Value<string>("SELECT name FROM account WHERE id = ?1", call.Account)) return SameName;

        int changes = (int)call.Db.Value<long>("SELECT renames FROM account WHERE id = ?1", call.Account);
        // Below the limit, Pay isn't called at all. With a limit of 1, the rename at 0 changes is
        // free and the one at 1 is charged.
        if (changes >= Tables.Common(GameCommonType.TeamNameChangeCount)
            && !Goods.Pay(call, (MoneyType)Tables.Common(GameCommonType.TeamNameChangeMoneyType), Tables.Common(GameCommonType.TeamNameChangeMoneyValue)))
            return ResultCode.NotEnoughMoney;
        call.Db.Run("UPDATE account SET name = ?2, renames = renames + 1 WHERE id = ?1", call.Account, name);

        new Renamed(name, Goods.Cash(call), Goods.Gold(call), changes + 1).Write(call.Answer);
        return ResultCode.Success;
    }
}
