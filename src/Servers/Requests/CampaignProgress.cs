using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>The chapters that the player has entered.</summary>
[Serves(PROTOCOL_TYPE.R_CAMPAIGN, PlainAnswer = true)]
sealed class CampaignChapters : Request
{
    public override ResultCode Run(Call call)
    {
        call.Answer.SerializeList(Stages.Chapters(call), static (to, chapter) => chapter.Write(to));
        return ResultCode.Success;
    }
}

/// <summary>Returns the stages of a chapter; none if the player hasn't entered it yet.</summary>
[Serves(PROTOCOL_TYPE.R_CAMPAIGN_STAGE, PlainAnswer = true)]
sealed class CampaignStages : Request
{
    int chapter;

    public override void Read(PacketRead body) => chapter = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        call.Answer.Serialize(chapter);
        call.Answer.SerializeList(Stages.IsEntered(call, chapter) ? Stages.Of(call, chapter) : [], static (to, stage) => stage.Write(to));
        return ResultCode.Success;
    }
}

/// <summary>The client reports chapters that should be open now. Their conditions are checked again here.</summary>
[Serves(PROTOCOL_TYPE.R_CAMPAIGN_NEW_CHAPTER)]
sealed class CampaignNewChapters : Request
{
    List<int> chapters = [];

    public override void Read(PacketRead body) => chapters = body.ReadList(static chapter => chapter.ReadInt32());

    public override ResultCode Run(Call call)
    {
        var open = chapters.FindAll(id => Tables.Chapters.Find(id) is { } chapter && (Stages.IsEntered(call, id) || Stages.MayEnter(call, chapter)));
        if (open.Count == 0) return ResultCode.NotOpen;
        foreach (int chapter in open) Stages.Enter(call, chapter);
        call.Answer.SerializeList(open, static (to, chapter) => to.Serialize(chapter));
        return ResultCode.Success;
    }
}
