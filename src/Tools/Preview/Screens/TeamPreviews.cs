using Ballclub.Platform.Flow;

namespace Ballclub.Tools;

sealed class TeamManagementBoxUIPreview
{
    public void Usual(TeamManagementBoxUI box) => Open(box, 3, "HarbourLights", 24);
    public void FirstDay(TeamManagementBoxUI box) => Open(box, 1, "Kites", 1);
    public void Long(TeamManagementBoxUI box) => Open(box, 2, "The Grand Old Orrinvale Anvils of Nineteen Hundred and Eight", 49);
    public void Last(TeamManagementBoxUI box) => Open(box, 4, "달빛나방야구단", 50);
    public void Herons(TeamManagementBoxUI box) => Open(box, 5, "Herons", 7);

    static void Open(TeamManagementBoxUI box, int club, string name, int level)
    {
        MadeUpAccount.SignIn(club, name, level, 300, 50000);
        UserInfo.Inst.SetCreateDate(Time.Date.ToOADate());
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
        MadeUpAccount.SignIn(2, name, 5, money, 50000);
        UserInfo.Inst.SetNameChangeCount(renamed);
        box.Init();
        box.Apply();
    }
}

sealed class TeamLevelUpFxBoxUIPreview
{
    public void Five(TeamLevelUpFxBoxUI box) => Open(box, 5);
    public void Last(TeamLevelUpFxBoxUI box) => Open(box, 50);

    static void Open(TeamLevelUpFxBoxUI box, int level)
    {
        box.Init();
        box.Apply(new EffectTeamLevelUpInfo(level));
    }
}

sealed class TeamUniformBoxUIPreview
{
    public void Wardrobe(TeamUniformBoxUI box)
    {
        MadeUpClub.SignIn();
        box.Init();
        box.Apply();
    }
}

sealed class TeamUniformBuyBoxUIPreview
{
    public void Prices(TeamUniformBuyBoxUI box)
    {
        MadeUpClub.SignIn();
        box.Init();
        box.Apply(new TeamUniform.SetInfo().lstData[2]);
    }
}

sealed class TeamBadgeBoxUIPreview
{
    public void Own(TeamBadgeBoxUI box)
    {
        MadeUpClub.SignIn();
        UserTeamManager.Inst.AddBadgeID(301);
        box.Init();
        box.Apply();
    }
}

sealed class TeamUpgradeBoxUIPreview
{
    public void First(TeamUpgradeBoxUI box)
    {
        MadeUpClub.SignIn();
        TeamUpgradeManager.Inst.Initialize();
        box.Init();
        box.Apply();
    }

    public void SomeDone(TeamUpgradeBoxUI box)
    {
        MadeUpClub.SignIn();
        TeamUpgradeManager.Inst.Initialize();
        foreach (int done in new[] { 201000, 201001, 207000, 207001, 202000, 202001, 203000, 204000, 210000, 214000, 214001, 218000, 208000, 205000 })
            TeamUpgradeManager.Inst.SetNodeData(done, 1, 0);
        TeamUpgradeManager.Inst.SetNodeData(203001, 0, 900);
        box.Init();
        box.Apply();
    }
}

sealed class TeamUpgradeDevelopBoxUIPreview
{
    public void New(TeamUpgradeDevelopBoxUI box) => Open(box, 0, 0, working: false);
    public void Working(TeamUpgradeDevelopBoxUI box) => Open(box, 0, 1260, working: true);
    public void Done(TeamUpgradeDevelopBoxUI box) => Open(box, 1, 0, working: true);

    static void Open(TeamUpgradeDevelopBoxUI box, int state, int time, bool working)
    {
        MadeUpClub.SignIn();
        TeamUpgradeManager.Inst.Initialize();
        if (working) TeamUpgradeManager.Inst.SetNodeData(208000, state, time);
        box.Init();
        box.Apply(TeamUpgradeManager.Inst.GetRuneBase(208000)!);
    }
}
