using Ballclub.Campaign;
using Ballclub.Match;
using Ballclub.Net;

namespace Ballclub;

/// <summary>Handles messages in the campaign's scene. Answers open its pages, and the match of a stage opens the play scene.</summary>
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
            // The player may have received a copy that a card needs for its next enchantment.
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

    /// <summary>
    /// Shows the waiting overlay until the match opens. A reconnect may have removed it, and a player who then pressed
    /// the button again would start another match instead of this one.
    /// </summary>
    void OnMatchStart(PacketRead reader)
    {
        if (DataGlobalProtocol.Succeeded(GProtocol.OnRecv_A_CAMPAIGN_MATCH_START(reader))) WaitingUI.UntilScene(LongestStart);
        else Stay();
    }

    /// <summary>Shows the bottom menu again, which was hidden when the player started the match.</summary>
    protected override void Stay()
    {
        base.Stay();
        MainBottomUI.Active(true);
    }

    /// <summary>Reads both teams and the situation in which the stage begins, then opens the play scene.</summary>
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
