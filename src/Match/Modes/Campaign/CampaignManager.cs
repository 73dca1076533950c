using Ballclub.Campaign;
using Ballclub.Match;

namespace Ballclub;

/// <summary>The player's campaign: its chapters with their state on the server, and the match of the current stage.</summary>
public sealed partial class CampaignManager : Singleton<CampaignManager>
{
    CampaignManager() { }

    /// <summary>The chapters in the order in which they are played.</summary>
    public List<ChapterBase> lstChapter { get; private set; } = [];
    public int currChapter { get; private set; }
    public int currStage { get; private set; }
    /// <summary>The roster with which stages are played.</summary>
    public int currRoster { get; private set; }
    public DataManager? matchDataMgr { get; private set; }

    public void Initialize()
    {
        lstChapter = CampaignChapterTBL.GetDataList().ConvertAll(static row => new ChapterBase(row));
        matchDataMgr ??= new DataManager(GameMode.Campaign);
        matchDataMgr.Initialize();
        GameData.SetOwner(GameMode.Campaign, static () => Inst.matchDataMgr);
    }

    /// <summary>Called at the sign-out, because another player may sign in next.</summary>
    public void Destroy()
    {
        lstChapter.Clear();
        (currChapter, currStage, currRoster) = (0, 0, 0);
        matchDataMgr?.Destroy();
        matchDataMgr = null;
    }

    public void SetCurrChapter(int chapterNo) => currChapter = chapterNo;
    public void SetCurrStage(int stage) => currStage = stage;
    public void SetPlayRoster(int roster) => currRoster = roster;

    public ChapterBase? FindChapterBase(int chapterID) => lstChapter.Find(chapter => chapter.chapterID == chapterID);
    public ChapterBase? GetCurrChapterBase() => FindChapterBase(currChapter);
    public List<StageBase>? GetStageBaseList() => GetCurrChapterBase()?.lstBase;
    public int GetStageTotalCount() => lstChapter.Sum(static chapter => chapter.clearStage);

    // --- What is open

    public bool IsOpenSatisfy(OpenTerms terms) => terms.termsType switch
    {
        OpenTermsType.Chapter => FindChapterBase(terms.termsValue) is { isComplete: true },
        OpenTermsType.TotalStage => terms.termsValue <= GetStageTotalCount(),
        OpenTermsType.Max => false,
        _ => true,
    };

    public bool CheckOpenClient(int chapterID) => lstChapter.TrueForAll(chapter => chapter.chapterID != chapterID || (chapter.lstOpenTerms?.TrueForAll(IsOpenSatisfy) ?? true));

    public void SetIsOpenClient()
    {
        foreach (var chapter in lstChapter)
            foreach (var terms in chapter.lstOpenTerms ?? [])
                chapter.SetIsOpenClient(IsOpenSatisfy(terms));
    }

    /// <summary>Chapters that the player may enter from now on, but of which the server doesn't know that yet.</summary>
    public List<int> GetNoneOpenChapterList() =>
        [.. lstChapter.Where(chapter => CheckOpenClient(chapter.chapterID) && !chapter.isEnterServer && chapter.IsEnter()).Select(static chapter => chapter.chapterID)];
}
