/*
 * Runs a typed command on the developer's own account. Run checks the right, splits the text into
 * a word and up to two numbers, and lets a switch choose the command; its guards send unknown
 * words and unusable numbers to the default case. The answer is rebuilt from the parsed numbers
 * instead of the typed text, so the client repeats what was done here.
 */
using System.Globalization;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>
/// A command for developers, such as "/gold 500". Only accounts with that right can use it. The answer repeats the command, and
/// the client then makes the same change to its own data.
/// </summary>
[Serves(PROTOCOL_TYPE.R_CHEAT)]
sealed class Cheat : Request
{
    /// <summary>A higher number is probably a typing error.</summary>
    const int Most = 100_000_000;

    string command = "";

    public override void Read(PacketRead body) => command = body.ReadStringA();

    public override ResultCode Run(Call call)
    {
        if (!call.IsDeveloper)
        {
            Log.Warning($"account {call.Account} has no developer's right and asked for a command");
            return ResultCode.NotOpen;
        }
        var words = command.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        // A missing number becomes 0, which the guards turn down: "/gold" alone is NotValid, and
        // so is "/item 5", because its count of 0 fits neither item case.
        int first = Number(words, 1), second = Number(words, 2);
        switch (words.FirstOrDefault())
        {
            case "/gold" when first is not 0: Money(call, MoneyType.Gold, first); break;
            case "/cash" when first is not 0: Money(call, MoneyType.Cash, first); break;
            case "/item" when Tables.Items.Find(first) != null && second > 0: Goods.Give(call, first, second); break;
            case "/item" when Tables.Items.Find(first) != null && second < 0:
                if (!Goods.Take(call, first, -second)) return ResultCode.NotEnoughItems;
                break;
            case "/mail":
                Post.Send(call, Post.Welcome, "");
                break;
            case "/campaign" when Tables.Stages.Find(first) is { } stage:
                Stages.Enter(call, stage.chapterID);
                Stages.Complete(call, first);
                if (Stages.ClearReward(call, stage) is var code and not ResultCode.Success) return code;
                break;
            case "/addplayer" when Tables.Players.Find(first) != null && second > 0: Goods.GiveCard(call, first, second); break;
            case "/delplayer" when Tables.Players.Find(first) != null:
                // A card that is still in a lineup stays, since deleting it would leave the lineup
                // pointing to a card that the club no longer has.
                if (call.Db.Value<long>("SELECT count(*) FROM lineup WHERE account = ?1 AND card = ?2", call.Account, first) > 0) return ResultCode.InUse;
                Equipment.TakeAllOff(call, first);
                if (call.Db.Run("DELETE FROM card WHERE account = ?1 AND card = ?2", call.Account, first) == 0) return ResultCode.NotOwned;
                call.Forget(NType.nPLAYER_NEW, first);
                break;
            default: return ResultCode.NotValid;
        }
        // Shows the limited numbers: "/gold 200000000" is answered with "/gold 100000000 0".
        call.Answer.SerializeA($"{words[0]} {first} {second}");
        return ResultCode.Success;
    }

    static void Money(Call call, MoneyType money, int amount)
    {
        // The callers exclude 0, so the other branch has a negative amount: -500 pays 500. This
        // method returns no code, so it refuses by throwing.
        if (amount > 0) Goods.Earn(call, money, amount);
        else if (!Goods.Pay(call, money, -amount)) throw new RefusedException(ResultCode.NotEnoughMoney);
    }

    /// <summary>
    /// Text that isn't an int, such as "abc" or "3000000000", gives 0. The limit also keeps the
    /// negations above from overflowing, which int.MinValue would do.
    /// </summary>
    static int Number(string[] words, int at) =>
        at < words.Length && int.TryParse(words[at], NumberStyles.AllowLeadingSign, null, out int value) ? Math.Clamp(value, -Most, Most) : 0;
}
