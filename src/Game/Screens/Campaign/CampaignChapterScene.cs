using Ballclub.Campaign;
using Ballclub.Net;

namespace Ballclub;

/// <summary>The page with the chapters. It tells the server which chapters the player can enter now, and shows how they open.</summary>
public sealed class CampaignChapterScene(CampaignScene scene) : CampaignSubScene(scene, Type.Chapter, isRootScene: true, isBackScene: true)
{
    const string RefreshKey = "CampaignChapterRefresh";

    readonly PacketRegister packetReg = new();
    CampaignChapterSceneUI? ui;

    List<ChapterBase> lstChapter => setInfo.lstChapters;

    public override void Enter()
    {
        base.Enter();
        packetReg.Register(PROTOCOL_TYPE.A_ITEM_USE, UI.CampaignScene, Adjust);
        packetReg.Register(PROTOCOL_TYPE.A_CAMPAIGN_STAGE_CLEARREWARD, UI.CampaignScene, Adjust);
        packetReg.Register<List<ChapterBase>>(PROTOCOL_TYPE.A_CAMPAIGN_NEW_CHAPTER, UI.CampaignScene, opened => Refresh(opened ?? []));
        ui = sceneUI?.ActiveUI(sceneType) as CampaignChapterSceneUI;
        if (ui == null) return;
        ui.onClickItem = OnClickItem;
        ui.onClickBack = Back;
        ui.onClickReward = OnClickReward;
        // From the menu on this page, the player can raise his club's rating, which may open the next chapter.
        RefreshUI.Register(RefreshKey, RefreshType.RefreshRating, Adjust);
        FindOpenChapters();
        ui.Apply(lstChapter);
    }

    public override void Exit()
    {
        sceneUI?.InActiveUI(sceneType);
        RefreshUI.Remove(RefreshKey);
        packetReg.Clear();
        base.Exit();
    }

    public override void Adjust()
    {
        base.Adjust();
        FindOpenChapters();
        ui?.Adjust(lstChapter);
        MainTopUI.Refresh();
    }

    void FindOpenChapters()
    {
        if (!CheckOpenNewChapter()) setInfo.SetIsOpenClient();
    }

    /// <summary>Tells the server which chapters the player can enter now. Returns false if there are none.</summary>
    public bool CheckOpenNewChapter()
    {
        var chapters = setInfo.GetNoneOpenChapterList();
        if (chapters.Count == 0) return false;
        GProtocol.OnSend_R_CAMPAIGN_NEW_CHAPTER(chapters);
        return true;
    }

    /// <summary>The server has opened these chapters.</summary>
    public void Refresh(List<ChapterBase> opened)
    {
        setInfo.SetIsOpenClient();
        ui?.RefreshOpenChapter(opened);
    }

    public void OnClickItem(int chapterID)
    {
        setInfo.SetChapter(chapterID);
        GProtocol.OnSend_R_CAMPAIGN_STAGE(chapterID);
    }

    public void OnClickReward(int chapterID) => GProtocol.OnSend_R_CAMPAIGN_CHAPTER_REWARD(chapterID);
}
