using Ballclub.Net;
using Ballclub.Servers.Requests;

namespace Ballclub.Tests;

/// <summary>
/// Counts up and answers with the new total, so that a test can see whether a request was carried out once, twice or never. Some
/// special amounts are refused or fail.
/// </summary>
[Serves(PROTOCOL_TYPE.R_ACCOUNT_INFO)]
sealed class CountUp : Request
{
    public const int Refused = -1, Failing = -2, Delivering = -3;

    int amount;

    public override void Read(PacketRead body) => amount = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        if (amount == Delivering)
        {
            call.Answer.Serialize(call.TakePurchase() is { } purchase ? int.Parse(purchase.UniqueId) : 0);
            return ResultCode.Success;
        }
        call.Db.Run("CREATE TABLE IF NOT EXISTS test_count (account INTEGER PRIMARY KEY, total INTEGER NOT NULL)");
        call.Db.Run("INSERT INTO test_count VALUES (?1, ?2) ON CONFLICT DO UPDATE SET total = total + ?2", call.Account, amount);
        if (amount == Refused) return ResultCode.NotEnoughMoney;
        if (amount == Failing) throw new InvalidOperationException("on purpose");
        int total = (int)call.Db.Value<long>("SELECT total FROM test_count WHERE account = ?1", call.Account);
        call.Answer.Serialize(total);
        if (amount > 1) call.Push(PROTOCOL_TYPE.E_NOTIFY_UPDATE).Serialize((byte)0);
        return ResultCode.Success;
    }
}

/// <summary>Its answer has no result code, like those with lists.</summary>
[Serves(Id, PlainAnswer = true)]
sealed class PlainList : Request
{
    /// <summary>No message of the game uses this number.</summary>
    public const PROTOCOL_TYPE Id = (PROTOCOL_TYPE)7990;

    int page;

    public override void Read(PacketRead body) => page = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        if (page == 0) return ResultCode.NotValid;
        call.Answer.Serialize(page);
        return ResultCode.Success;
    }
}

/// <summary>Brings an account into the state that a test needs. No client ever sends this message, so no real request uses it.</summary>
[Serves(PROTOCOL_TYPE.R_PLAYER_STUFF_ALL_UNEQUIP)]
sealed class Arrange : Request
{
    string sql = "";

    public override void Read(PacketRead body) => sql = body.ReadStringA();

    public override ResultCode Run(Call call)
    {
        // Each statement has the account as its first value.
        foreach (string statement in sql.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            call.Db.Run(statement, call.Account);
        return ResultCode.Success;
    }
}
