/*
 * Puts the campaign manager into a chosen state of progress and opens the campaign screens on it.
 * Progress is one number, the stages cleared over six chapters of eight. Begin spreads it over the
 * chapters, and Stage works out the number that makes a given stage the next one to play. The
 * manager is shared, so each case begins it anew before the screen's Init and Apply.
 */
using Ballclub.Campaign;

namespace Ballclub.Tools;

// The campaign of a sample club: at the beginning, in the middle and near the end.

static class MadeUpCampaign
{
    /// <summary>Begins the campaign with a number of stages already cleared. The reward of the last one hasn't been taken yet.</summary>
    public static CampaignSetInfo Begin(int cleared)
    {
        MadeUpClub.SignIn();
        var campaign = CampaignManager.Inst;
        campaign.Initialize();
        foreach (var chapter in campaign.lstChapter)
        {
            // With 19 cleared, chapters 1 and 2 get 8, chapter 3 gets 3, and the later ones, which
            // would be negative, get 0.
            int here = Math.Clamp(cleared - (chapter.chapterID - 1) * 8, 0, 8);
            bool isOpen = cleared >= (chapter.chapterID - 1) * 8;
            chapter.SetClearStage(here);
            chapter.SetIsEnterServer(isOpen);
            chapter.SetIsOpenClient(isOpen);
            // A full chapter's own reward counts as taken two stages later: chapter 1 needs 10
            // cleared. Chapter 6 would need 50, so at 48 its reward still waits.
            chapter.SetIsReward(here == 8 && cleared >= chapter.chapterID * 8 + 2);
            for (int i = 0; i < here; i++)
            {
                chapter.lstBase[i].SetIsComplete(true);
                chapter.lstBase[i].SetIsClearReward(true);
                chapter.lstBase[i].SetIsReward(i < here - 1);
            }
        }
        // The limit is for a complete campaign, where 48 / 8 + 1 would be 7.
        campaign.SetCurrChapter(Math.Min(cleared / 8 + 1, 6));
        return new CampaignSetInfo();
    }

    public static StageBase Stage(int stage, bool isComplete = false)
    {
        // A stage's number is its chapter times 1000 plus its place: 2005 gives 8 + 5 - 1 = 12
        // cleared, which leaves it as the next one.
        var info = Begin(isComplete ? 48 : (stage / 1000 - 1) * 8 + stage % 1000 - 1);
        info.SetChapter(stage / 1000);
        return info.chapterBase!.GetStageBase(stage)!;
    }
}

sealed class CampaignChapterSceneUIPreview
{
    public void FirstDay(CampaignChapterSceneUI screen) => Open(screen, 0);
    public void OnTheWay(CampaignChapterSceneUI screen) => Open(screen, 19);
    public void LastPlaces(CampaignChapterSceneUI screen) => Open(screen, 46);
    public void Complete(CampaignChapterSceneUI screen) => Open(screen, 48);

    public void Opens(CampaignChapterSceneUI screen)
    {
        // Eight stages open chapter 2 with nothing cleared in it; it is entry 1 of the list.
        Open(screen, 8);
        screen.RefreshOpenChapter([CampaignManager.Inst.lstChapter[1]]);
    }

    static void Open(CampaignChapterSceneUI screen, int cleared)
    {
        var info = MadeUpCampaign.Begin(cleared);
        screen.Init();
        screen.Apply(info.lstChapters);
    }
}

sealed class CampaignStageSceneUIPreview
{
    public void FirstDay(CampaignStageSceneUI screen) => Open(screen, 0);

    public void OnTheWay(CampaignStageSceneUI screen)
    {
        Open(screen, 19 + 2);
        screen.OnMoveTween();
    }

    static void Open(CampaignStageSceneUI screen, int cleared)
    {
        var info = MadeUpCampaign.Begin(cleared);
        screen.Init();
        screen.Apply(info);
    }
}

sealed class CampaignStageBoxUIPreview
{
    public void Team(CampaignStageBoxUI box) => Open(box, MadeUpCampaign.Stage(2005));
    public void Away(CampaignStageBoxUI box) => Open(box, MadeUpCampaign.Stage(3002));
    public void Batter(CampaignStageBoxUI box) => Open(box, MadeUpCampaign.Stage(4001));
    public void Pitcher(CampaignStageBoxUI box) => Open(box, MadeUpCampaign.Stage(5005));
    public void Tutorial(CampaignStageBoxUI box) => Open(box, MadeUpCampaign.Stage(1001));
    public void Again(CampaignStageBoxUI box) => Open(box, MadeUpCampaign.Stage(1008, isComplete: true));

    static void Open(CampaignStageBoxUI box, StageBase stage)
    {
        box.Init();
        box.Apply(stage);
    }
}
