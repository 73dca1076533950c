using Ballclub.Campaign;
using Ballclub.Match;
using Ballclub.Net;

namespace Ballclub;

/// <summary>The campaign's answers turn the pages of its scene; the match of a stage leaves it for the play scene.</summary>
public sealed class CampaignSceneProtocol : MatchSceneProtocol<CampaignScene>
{
    public CampaignSceneProtocol()
    {
        On(PROTOCOL_TYPE.A_CAMPAIGN, GProtocol.OnRecv_A_CAMPAIGN, () => sceneMgr?.Change(CampaignSubScene.Type.Chapter, force: true));
        On(PROTOCOL_TYPE.A_CAMPAIGN_STAGE, GProtocol.OnRecv_A_CAMPAIGN_STAGE, () =>
        {
            PacketHandler.PacketAction(PROTOCOL_TYPE.A_CAMPAIGN_STAGE, CampaignManager.Inst.currChapter);
            sceneMgr?.Change(CampaignSubScene.Type.Stage, force: true);
        });
        List<ChapterBase> opened = [];
        On(PROTOCOL_TYPE.A_CAMPAIGN_NEW_CHAPTER, reader => GProtocol.OnRecv_A_CAMPAIGN_NEW_CHAPTER(reader, opened = []),
            () => PacketHandler.PacketAction(PROTOCOL_TYPE.A_CAMPAIGN_NEW_CHAPTER, opened));
        On(PROTOCOL_TYPE.A_CAMPAIGN_CHAPTER_REWARD, GProtocol.OnRecv_A_CAMPAIGN_CHAPTER_REWARD, () => scene?.Adjust());
        On(PROTOCOL_TYPE.A_CAMPAIGN_STAGE_REWARD, GProtocol.OnRecv_A_CAMPAIGN_STAGE_REWARD, () =>
        {
            // One more copy of a card may be what enchants it.
            Manage.Utility.UpdatePlayerGrowUpCheck();
            scene?.Adjust();
        });
        On(PROTOCOL_TYPE.A_CAMPAIGN_STAGE_CLEARREWARD, GProtocol.OnRecv_A_CAMPAIGN_STAGE_CLEARREWARD, static () =>
        {
            PacketHandler.PacketAction(PROTOCOL_TYPE.A_CAMPAIGN_STAGE_CLEARREWARD);
            GProtocol.UpdateTeamExpReward();
        });
        handlers.Add(PROTOCOL_TYPE.A_CAMPAIGN_MATCH_START, OnMatchStart);
        handlersAx.Add(PROTOCOL_TYPE_AX.E_MATCH_DATA, OnMatchData);
    }

    protected override string SceneName => "CampaignScene";
    CampaignSceneManager? sceneMgr => scene?.sceneMgr;

    /// <summary>The match follows by itself. A line that has broken meanwhile has taken the waiting screen away: whoever pressed once more would lose this match for another.</summary>
    void OnMatchStart(PacketRead reader)
    {
        if (DataGlobalProtocol.Succeeded(GProtocol.OnRecv_A_CAMPAIGN_MATCH_START(reader))) WaitingUI.UntilScene(LongestStart);
        else Stay();
    }

    /// <summary>His menu went with the press that was to start the match.</summary>
    protected override void Stay()
    {
        base.Stay();
        MainBottomUI.Active(true);
    }

    /// <summary>Both teams and the moment at which the stage begins: the play scene shows the rest.</summary>
    void OnMatchData(PacketRead reader)
    {
        if (CampaignManager.Inst.matchDataMgr is not { } match) return;
        if (!DataGlobalProtocol.Succeeded(GProtocol.OnRecv_E_MATCH_DATA(reader, match)))
        {
            CloseMatchSvr();
            Stay();
            return;
        }
        GameData.OnMatchMode(GameMode.Campaign);
        AppScene.Load(SceneType.GamePlayScene, force: true);
    }
}
