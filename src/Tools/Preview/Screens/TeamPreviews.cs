using Ballclub.Platform.Flow;

namespace Ballclub.Tools;

/// <summary>Teams on their first day, as usual, and with everything as long as it gets.</summary>
static class MadeUpTeam
{
    public static void Be(int club, string name, int level, int money, int renamed)
    {
        var user = UserInfo.Inst;
        var row = TeamLevelTBL.GetDataByLevel(level)!;
        user.SetAccountInfo(1, name, row.totalExp - row.needExp * 55 / 100);
        user.SetTeamBadge(club * 100 + 1);
        user.SetMoney(MoneyType.Gold, money);
        user.SetMoney(MoneyType.Cash, money);
        user.SetNameChangeCount(renamed);
        user.SetCreateDate(Time.Date.ToOADate());
        UserTeamManager.Inst.SetTeamListTID(club);
    }
}

sealed class TeamManagementBoxUIPreview
{
    public void Usual(TeamManagementBoxUI box) => Open(box, 3, "HarbourLights", 24);
    public void FirstDay(TeamManagementBoxUI box) => Open(box, 1, "Kites", 1);
    public void Long(TeamManagementBoxUI box) => Open(box, 2, "The Grand Old Orrinvale Anvils of Nineteen Hundred and Eight", 49);
    public void Last(TeamManagementBoxUI box) => Open(box, 4, "달빛나방야구단", 50);
    public void Herons(TeamManagementBoxUI box) => Open(box, 5, "Herons", 7);

    static void Open(TeamManagementBoxUI box, int club, string name, int level)
    {
        MadeUpTeam.Be(club, name, level, 50000, 0);
        box.Init();
        box.Apply();
    }
}

sealed class TeamNameChangeBoxUIPreview
{
    public void Free(TeamNameChangeBoxUI box) => Open(box, "Kites", 300, 0);
    public void Paid(TeamNameChangeBoxUI box) => Open(box, "달빛나방야구단", 300, 1);
    public void TooDear(TeamNameChangeBoxUI box) => Open(box, "The Grand Old Orrinvale Anvils of 1908", 12, 1);

    static void Open(TeamNameChangeBoxUI box, string name, int money, int renamed)
    {
        MadeUpTeam.Be(2, name, 5, money, renamed);
        box.Init();
        box.Apply();
    }
}
