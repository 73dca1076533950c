using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Gives the free rewards of a step of the level pass, or the one for buyers of the pass.</summary>
[Serves(PROTOCOL_TYPE.R_SHOPPRODUCT_MISSION_REWARD)]
sealed class LevelPassReward : Request
{
    int uid;
    byte step;
    bool free, premium;

    public override void Read(PacketRead body) => (uid, step, free, premium) = PassClaim.Read(body);

    public override ResultCode Run(Call call)
    {
        if (Tables.ShopProducts.Find(uid) is not { groupType: (int)ShopGroupType.LevelUp } product) return ResultCode.NotValid;
        LevelPass.Reward(call, product, step, free, premium).Write(call.Answer);
        return ResultCode.Success;
    }
}
