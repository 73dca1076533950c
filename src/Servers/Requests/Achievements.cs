using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Returns the player's progress on all long-term goals.</summary>
[Serves(PROTOCOL_TYPE.R_ACHIEVEMENT_LIST, PlainAnswer = true)]
sealed class AchievementList : Request
{
    public override ResultCode Run(Call call)
    {
        // Ordered games have continued since the last request.
        Games.Matches.Settle(call, Match.GameMode.Season);
        call.Answer.SerializeList(Achievements.All(call), static (to, goal) => goal.Write(to));
        return ResultCode.Success;
    }
}

/// <summary>Gives the reward of a step.</summary>
[Serves(PROTOCOL_TYPE.R_ACHIEVEMENT_REWARD)]
sealed class AchievementStepReward : Request
{
    int goal;
    byte step;

    public override void Read(PacketRead body) => (goal, step) = AchievementClaim.Read(body);

    public override ResultCode Run(Call call)
    {
        Achievements.Reward(call, goal, step).Write(call.Answer);
        return ResultCode.Success;
    }
}
