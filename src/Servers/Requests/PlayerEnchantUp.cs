using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>
/// Uses up copies of a card to raise it to its next enchant step. This raises the highest level that it can reach, and its weakest skill.
/// </summary>
[Serves(PROTOCOL_TYPE.R_PLAYER_ENCHANT_UP)]
sealed class PlayerEnchantUp : Request
{
    int card;

    public override void Read(PacketRead body) => card = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        var grown = GrownCard.Of(call, card);
        if (grown.NextStep is not { } next) return ResultCode.AlreadyDone;
        if (grown.Copies < next.needCount) return ResultCode.NotEnoughItems;

        // A skill that the card doesn't have yet has level 0. So the card gets all its skills before any of them is raised.
        var (kind, skills) = (grown.Kind, grown.Skills);
        int place = Enumerable.Range(0, kind.skillMaxCount).MinBy(i => skills[i]), copies = grown.Copies - next.usedCount;
        skills[place] = Math.Min(skills[place] + 1, kind.skillMaxLevel);
        call.Db.Run("""
            UPDATE card SET copies = ?3, enchant = ?4, skill1 = ?5, skill2 = ?6, skill3 = ?7, skill4 = ?8, skill5 = ?9 WHERE account = ?1 AND card = ?2
            """, call.Account, card, copies, next.enchant, skills[0], skills[1], skills[2], skills[3], skills[4]);

        Missions.Count(call, MissionType.CardEnchant);

        new StepRaised(card, copies, next.enchant, (byte)place, (byte)skills[place]).Write(call.Answer);
        return ResultCode.Success;
    }
}
