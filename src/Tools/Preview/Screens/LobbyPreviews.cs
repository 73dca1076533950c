/*
 * Opens the lobby, its two bars and the cost message with made-up accounts. MadeUpAccount.SignIn
 * fills the shared user and team managers first, because the screens get no account as an
 * argument. For the lobby, Answer builds the season and campaign data, then Open applies it and
 * adds both bars. The bars and the message box also have previews of their own.
 */
using Ballclub.Net;
using Ballclub.Platform.Content;
using Ballclub.Season;

namespace Ballclub.Tools;

// The lobby with sample accounts: on the first day, on a normal day, and with the longest possible texts and numbers.

sealed class LobbySceneUIPreview
{
    public void Usual(LobbySceneUI lobby)
    {
        MadeUpAccount.SignIn(3, "Harbour Lights", 24, 1240, 1284500);
        Open(lobby, Answer(202103, SeriesType.PENNANT_RACE, 6, new(218, 31, 12, 2), chapters: 2));
    }

    public void FirstDay(LobbySceneUI lobby)
    {
        MadeUpAccount.SignIn(4, "Moths", 1, 0, 5000);
        Open(lobby, Answer(202104, SeriesType.LEVEL_SELECT, 0, new(0, 0, 0, 0), chapters: 0));
    }

    /// <summary>
    /// Passes no answer, so Open skips Apply and the lobby stays as Init leaves it.
    /// </summary>
    public void Waits(LobbySceneUI lobby)
    {
        MadeUpAccount.SignIn(1, "Kites of the northern harbour", 7, 90, 12000);
        Open(lobby, null);
    }

    public void Long(LobbySceneUI lobby)
    {
        MadeUpAccount.SignIn(2, "The Grand Old Orrinvale Anvils of 1908", 50, int.MaxValue, int.MaxValue);
        Open(lobby, Answer(202102, SeriesType.POSTSEASON_FINAL, 144, new(123456, 12345, 12345, 1234), chapters: 99));
    }

    public void PlayOff(LobbySceneUI lobby)
    {
        MadeUpAccount.SignIn(5, "왜가리 야구단", 12, 310, 88000);
        Open(lobby, Answer(202105, SeriesType.POSTSEASON_PLAYOFF, 140, new(5, 40, 22, 1), chapters: 4));
    }

    static void Open(LobbySceneUI lobby, LobbyInfo? answer)
    {
        lobby.Init();
        if (answer != null) lobby.Apply(answer);
        MadeUpAccount.AddBar<MainTopUI>(lobby, "MainTopUI").Show();
        MadeUpAccount.AddBar<MainBottomUI>(lobby, "MainBottomUI").OnToggleMenuOpen();
    }

    static LobbyInfo Answer(int team, SeriesType series, int round, LobbyInfo.PvP pvp, int chapters)
    {
        var info = new LobbyInfo { pvp = pvp };
        for (int i = 1; i <= chapters; i++) info.campaign.lstChapter.Add(new(i, 99));
        var season = info.season;
        (season.seasonLevel, season.seriesType, season.seasonTeamID, season.roundNo) = (1, (int)series, team, round);
        for (int i = 0; i < 5; i++)
        {
            // Goes through the clubs 202101 to 202105, beginning with the account's own. For
            // 202103, i from 0 to 4 gives 202103, 202104, 202105, 202101, 202102, and the first
            // two also become postseason teams. A team below 202101 would make the remainder
            // negative.
            int other = 202101 + (team - 202101 + i) % 5;
            season.lstTeam.Add(new(other, i + 1, 14, 7, 1));
            if (i < 2) season.lstPostSeasonTeam.Add(new(1, i + 1, other, 2, 1, 0));
        }
        season.lstPostSeasonSeed.Add(new(1, 3));
        return info;
    }
}

sealed class MainTopUIPreview
{
    public void Team(MainTopUI bar)
    {
        MadeUpAccount.SignIn(3, "Harbour Lights", 24, 1240, 1284500);
        bar.Init();
        bar.Show();
    }

    public void Mode(MainTopUI bar)
    {
        Team(bar);
        bar.SetContentInfoModeName(Manage.Utility.GetString(2002003));
    }

    /// <summary>
    /// Money that the player wins flies to the bar at the top. In this preview it flies to the real bar above the example.
    /// </summary>
    public void Gain(MainTopUI bar)
    {
        // Hides the example, because the static calls below act on the shared bar. The money is
        // added after that bar is shown, so that Refresh has a change to show.
        bar.SetActive(false);
        MadeUpAccount.SignIn(3, "Harbour Lights", 24, 1240, 1284500);
        MainUI.SettingUI();
        MainTopUI.Active(true);
        UserInfo.Inst.AddMoney(MoneyType.Gold, 25000);
        UserInfo.Inst.AddMoney(MoneyType.Cash, 5);
        MainTopUI.Refresh();
    }
}

sealed class MainBottomUIPreview
{
    public void Folded(MainBottomUI bar) => bar.Init();

    public void Open(MainBottomUI bar)
    {
        bar.Init();
        bar.OnToggleMenuOpen();
    }
}

sealed class MessageCostBoxUIPreview
{
    public void Gold(MessageCostBoxUI box) => Open(box, MsgCostType.Gold, 1107529, 0);
    public void TooDear(MessageCostBoxUI box) => Open(box, MsgCostType.Cash, 1107529, 1000018);
    public void Plain(MessageCostBoxUI box) => Open(box, MsgCostType.OK, 1030005, 0);

    static void Open(MessageCostBoxUI box, MsgCostType type, int text, int about)
    {
        MadeUpAccount.SignIn(1, "Kites", 3, 10, 90000);
        // The static Open takes no box, so main has to point to this one beforehand. With 90000
        // gold and 10 cash in the account, both 12500 and 300 are covered in gold but not in cash.
        MessageCostBoxUI.main = box;
        MessageCostBoxUI.Open(type, text, 12500, 300, 1001004, about);
    }
}

static class MadeUpAccount
{
    public static void SignIn(int club, string name, int level, int cash, int gold)
    {
        NoticeManager.Inst.Initialize();
        var user = UserInfo.Inst;
        // Level 1 has no level below it and starts from 0. A level without a table row needs 0
        // more.
        long before = level > 1 ? TeamLevelTBL.GetDataByLevel(level - 1)!.totalExp : 0, need = TeamLevelTBL.GetDataByLevel(level)?.needExp ?? 0;
        // Fills the level to 45 percent: if it needs 1000, 450 is added to the total of the level
        // below.
        user.SetAccountInfo(1, name, before + need * 45 / 100);
        user.SetTeamBadge(club * 100 + 1);
        user.SetMoney(MoneyType.Cash, cash);
        user.SetMoney(MoneyType.Gold, gold);
        UserTeamManager.Inst.SetTeamListTID(club);
    }

    /// <summary>Adds one of the bars that are above the lobby in the game. In the preview, they are a part of the screen.</summary>
    public static T AddBar<T>(UIBase screen, string name) where T : UIBase
    {
        // Throws if the resource or its component is missing. The copy is initialised here, but
        // the caller still has to show or unfold it.
        var bar = new UIResc("Common", name).GetObject()!.Copy(screen.Object).Get<T>()!;
        bar.Init();
        return bar;
    }
}
