using Ballclub.Campaign;
using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Tests;

/// <summary>Chapters open by their terms, stages one after the other, and each reward comes once.</summary>
public sealed class CampaignTests : PlayerTest
{
    int Code(PROTOCOL_TYPE id, int number) => Ask(id, w => w.Serialize(number)).ReadByte();
    List<ChapterProgress> Chapters() => Ask(PROTOCOL_TYPE.R_CAMPAIGN).ReadList(ChapterProgress.Read);

    int Open(params int[] chapters)
    {
        var answer = Ask(PROTOCOL_TYPE.R_CAMPAIGN_NEW_CHAPTER, w => w.SerializeList(chapters, static (to, chapter) => to.Serialize(chapter)));
        return answer.ReadByte() is var code and not 0 ? -code : answer.ReadList(static chapter => chapter.ReadInt32()).Count;
    }

    int Start(int stage, byte roster = 0, byte player = 0) => Ask(PROTOCOL_TYPE.R_CAMPAIGN_MATCH_START, new StageStart(stage, roster, player).Write).ReadByte();

    [Fact]
    public void A_chapter_opens_when_its_terms_are_met()
    {
        Assert.Empty(Chapters());
        Assert.Equal(1, Open(1, 2, 3, 77));
        Assert.Equal([new ChapterProgress(1, 0, false)], Chapters());
        Assert.Equal(-(int)ResultCode.NotOpen, Open(2));

        Arrange("UPDATE chapter SET cleared = 8 WHERE account = ?1");
        Assert.Equal(-(int)ResultCode.NotOpen, Open(2));
        Arrange("UPDATE account SET experience = 100000 WHERE id = ?1");
        Assert.Equal(1, Open(2, 3));
        // Another look finds it entered, which is no fault.
        Assert.Equal(1, Open(2));
    }

    [Fact]
    public void The_first_win_pays_once_and_opens_the_next_stage()
    {
        Assert.Equal((int)ResultCode.NotOpen, Start(1001));
        Open(1);
        Assert.Equal((int)ResultCode.NotOpen, Start(1002));
        Assert.Equal((int)ResultCode.NotOpen, Code(PROTOCOL_TYPE.R_CAMPAIGN_STAGE_CLEARREWARD, 1001));
        Assert.Equal((int)ResultCode.NotOpen, Code(PROTOCOL_TYPE.R_CAMPAIGN_STAGE_REWARD, 1001));

        Arrange("INSERT INTO stage (account, stage) VALUES (?1, 1001)");
        var row = Tables.StageRewards[1001];
        var answer = Ask(PROTOCOL_TYPE.R_CAMPAIGN_STAGE_CLEARREWARD, w => w.Serialize(1001));
        Assert.Equal(0, answer.ReadByte());
        var paid = StageClearReward.Read(answer);
        Assert.Equal((1001, 50000 + row.costValue, row.teamExp, 1), (paid.Stage, paid.Gold, paid.Experience, paid.Cleared));
        Assert.Equal(row.lstRewardItems.Count, paid.Items.Count);
        Assert.Equal((int)ResultCode.AlreadyDone, Code(PROTOCOL_TYPE.R_CAMPAIGN_STAGE_CLEARREWARD, 1001));

        Assert.Equal(0, Code(PROTOCOL_TYPE.R_CAMPAIGN_STAGE_REWARD, 1001));
        Assert.Equal((int)ResultCode.AlreadyDone, Code(PROTOCOL_TYPE.R_CAMPAIGN_STAGE_REWARD, 1001));
        var stages = Ask(PROTOCOL_TYPE.R_CAMPAIGN_STAGE, w => w.Serialize(1));
        Assert.Equal(1, stages.ReadInt32());
        Assert.Equal(new StageProgress(1001, true, true, true), stages.ReadList(StageProgress.Read)[0]);

        Assert.Equal((int)ResultCode.NotOpen, Start(1003));
        Assert.Equal((int)ResultCode.NotValid, Start(1002, roster: 9));
        Assert.Equal((int)ResultCode.NotValid, Start(1002, player: 200));
        Assert.Equal(0, Start(1002));
    }

    [Fact]
    public void A_chapter_pays_once_when_all_its_stages_are_cleared()
    {
        Open(1);
        Assert.Equal((int)ResultCode.NotOpen, Code(PROTOCOL_TYPE.R_CAMPAIGN_CHAPTER_REWARD, 1));
        Arrange("UPDATE chapter SET cleared = 8 WHERE account = ?1");
        Assert.Equal([0, (int)ResultCode.AlreadyDone, (int)ResultCode.NotValid],
            [Code(PROTOCOL_TYPE.R_CAMPAIGN_CHAPTER_REWARD, 1), Code(PROTOCOL_TYPE.R_CAMPAIGN_CHAPTER_REWARD, 1), Code(PROTOCOL_TYPE.R_CAMPAIGN_CHAPTER_REWARD, 9)]);
    }
}
