/*
 * Shows the boxes for a club's name, level, uniforms, badges, upgrades and buffs, each in a few
 * telling states. A case first prepares the shared managers it needs, through MadeUpAccount,
 * MadeUpClub or MadeUpBuffs, then usually calls Init and Apply on the box. The managers are
 * singletons that outlive a case, so sign-in and Initialize come before the case's own changes.
 * MadeUpBuffs gives the buff cases a common club and also builds single buffs for boxes that take
 * one as an argument.
 */
using Ballclub.Platform.Flow;
using Ballclub.TeamBuff;

namespace Ballclub.Tools;

sealed class TeamManagementBoxUIPreview
{
    public void Usual(TeamManagementBoxUI box) => Open(box, 3, "HarbourLights", 24);
    public void FirstDay(TeamManagementBoxUI box) => Open(box, 1, "Kites", 1);
    public void Long(TeamManagementBoxUI box) => Open(box, 2, "The Grand Old Orrinvale Anvils of Nineteen Hundred and Eight", 49);
    public void Last(TeamManagementBoxUI box) => Open(box, 4, "달빛나방야구단", 50);
    public void Herons(TeamManagementBoxUI box) => Open(box, 5, "Herons", 7);

    /// <summary>
    /// The names run from short to very long and include Korean, to try the width and the font of
    /// the label. The creation date is today's, as an OLE Automation number.
    /// </summary>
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

    /// <summary>
    /// The cases vary the money and the count of earlier renames: 0 for the free one, 1 for the two
    /// that cost, with 300 or only 12 to pay with.
    /// </summary>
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
        // Takes the third uniform of a new SetInfo, so its list must hold at least three once
        // constructed.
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
        // State 1 with no time left marks a node as finished.
        foreach (int done in new[] { 201000, 201001, 207000, 207001, 202000, 202001, 203000, 204000, 210000, 214000, 214001, 218000, 208000, 205000 })
            TeamUpgradeManager.Inst.SetNodeData(done, 1, 0);
        // State 0 with time left is a node still being developed, here with 900 seconds to go.
        TeamUpgradeManager.Inst.SetNodeData(203001, 0, 900);
        box.Init();
        box.Apply();
    }
}

sealed class TeamUpgradePreviewBoxUIPreview
{
    public void Some(TeamUpgradePreviewBoxUI box)
    {
        MadeUpClub.SignIn();
        TeamUpgradeManager.Inst.Initialize();
        // Finishes the nodes with an odd type. The filter is lazy, so SetNodeData runs while the
        // values are still being enumerated and must not add nodes.
        foreach (var node in TeamUpgradeManager.Inst.GetDicData().Values.Where(static node => node.data.type % 2 == 1)) TeamUpgradeManager.Inst.SetNodeData(node.tID, 1, 0);
        box.Init();
        box.Apply();
    }

    public void None(TeamUpgradePreviewBoxUI box)
    {
        MadeUpClub.SignIn();
        // Destroy stands where the other cases call Initialize, so the box opens without prepared
        // upgrade data.
        TeamUpgradeManager.Inst.Destroy();
        box.Init();
        box.Apply();
    }
}

sealed class TeamUpgradeDevelopBoxUIPreview
{
    public void New(TeamUpgradeDevelopBoxUI box) => Open(box, 0, 0, working: false);
    public void Working(TeamUpgradeDevelopBoxUI box) => Open(box, 0, 1260, working: true);
    public void Done(TeamUpgradeDevelopBoxUI box) => Open(box, 1, 0, working: true);

    /// <summary>
    /// Without working, state and time are ignored and the node stays as Initialize left it. With
    /// it, state 0 and 1260 seconds is a node under way, state 1 and 0 seconds a finished one.
    /// </summary>
    static void Open(TeamUpgradeDevelopBoxUI box, int state, int time, bool working)
    {
        MadeUpClub.SignIn();
        TeamUpgradeManager.Inst.Initialize();
        if (working) TeamUpgradeManager.Inst.SetNodeData(208000, state, time);
        box.Init();
        box.Apply(TeamUpgradeManager.Inst.GetRuneBase(208000)!);
    }
}

/// <summary>A sample club that has developed some of its buffs.</summary>
static class MadeUpBuffs
{
    /// <summary>
    /// Decks for clubs 1 to 3 come first, then seven finished buffs and one in progress with 6123
    /// seconds (1:42:03) left. SetDeckInfoList comes last, when the decks and buffs it can draw on
    /// are in place.
    /// </summary>
    public static void SignIn()
    {
        MadeUpClub.SignIn();
        var buffs = TeamBuffManager.Inst;
        buffs.Initialize();
        foreach (int club in new[] { 1, 2, 3 }) buffs.AddDeck(club);
        foreach (int done in new[] { 31013, 31022, 31031, 31041, 32011, 11012, 21031 }) buffs.AddBuff(done, BuffState.Complete, 0);
        buffs.AddBuff(31032, BuffState.Progress, 6123);
        buffs.SetDeckInfoList();
    }

    /// <summary>
    /// Builds a separate buff in the wanted state, whatever state the manager holds for the same
    /// number. It signs in again on each call, which resets the sample buffs, and gives a timer
    /// even to finished ones.
    /// </summary>
    public static TeamBuffInfo Info(int buff, BuffState state)
    {
        SignIn();
        var info = new TeamBuffInfo(TeamBuffTBL.GetData(buff)!);
        info.SetState(state);
        var timer = new ExpireTimer();
        timer.Active(6123);
        info.SetProgress(timer);
        return info;
    }
}

sealed class TeamBuffBoxUIPreview
{
    public void Lanterns(TeamBuffBoxUI box) => Open(box, 3);
    public void Beginning(TeamBuffBoxUI box) => Open(box, 1);

    public void Locker(TeamBuffBoxUI box)
    {
        Open(box, 3);
        // Clicks the second buff group below the first card kind, so at least two groups must
        // exist after Apply. LockerAtTheEdge clicks the first one, to see the locker placed at the
        // border.
        box.getBuffCardKindUI(0)!.Object.GetAllBelow<TeamBuffGroupUI>()[1].OnClickGroup();
    }

    public void LockerAtTheEdge(TeamBuffBoxUI box)
    {
        Open(box, 3);
        box.getBuffCardKindUI(0)!.Object.GetAllBelow<TeamBuffGroupUI>()[0].OnClickGroup();
    }

    static void Open(TeamBuffBoxUI box, int club)
    {
        MadeUpBuffs.SignIn();
        box.Init();
        box.Apply(club);
    }
}

sealed class TeamDeckSelectBoxUIPreview
{
    public void Some(TeamDeckSelectBoxUI box)
    {
        MadeUpBuffs.SignIn();
        box.Init();
        box.Apply();
    }
}

sealed class TeamBuffDevelopBoxUIPreview
{
    public void Possible(TeamBuffDevelopBoxUI box) => Open(box, 2);
    public void Complete(TeamBuffDevelopBoxUI box) => Open(box, 0);
    public void TooFar(TeamBuffDevelopBoxUI box) => Open(box, 3);

    /// <summary>
    /// The buffs are 31021 to 31024, in the order of states, and chosen is an index into them: 2
    /// selects 31023, which is Possible, and 3 selects 31024, which is None. The list is complete
    /// before Init, so its repeated sign-ins are over by then.
    /// </summary>
    static void Open(TeamBuffDevelopBoxUI box, int chosen)
    {
        BuffState[] states = [BuffState.Complete, BuffState.Complete, BuffState.Possible, BuffState.None];
        List<TeamBuffInfo> group = [.. states.Select(static (state, i) => MadeUpBuffs.Info(31021 + i, state))];
        box.Init();
        box.Apply(group);
        box.SetSelect(chosen);
    }
}

sealed class TeamBuffProgressBoxUIPreview
{
    public void Working(TeamBuffProgressBoxUI box)
    {
        box.Init();
        // Info signs in while this argument is evaluated, so here Init runs before the sample club
        // is set up.
        box.Apply(MadeUpBuffs.Info(31032, BuffState.Progress));
    }
}

sealed class TeamBuffCompleteBoxUIPreview
{
    public void Done(TeamBuffCompleteBoxUI box)
    {
        box.Init();
        box.Apply(MadeUpBuffs.Info(31022, BuffState.Complete));
    }
}

sealed class TeamBuffSlotItemUIPreview
{
    public void Buff(TeamBuffSlotItemUI item) => Open(item, 31033, isOpen: true);
    public void Free(TeamBuffSlotItemUI item) => Open(item, 0, isOpen: true);
    public void Closed(TeamBuffSlotItemUI item) => Open(item, -1, isOpen: false);

    /// <summary>
    /// A buff number above 0 fills the slot, 0 leaves it free and -1 goes with a closed one. The
    /// item needs no Init.
    /// </summary>
    static void Open(TeamBuffSlotItemUI item, int buff, bool isOpen)
    {
        MadeUpBuffs.SignIn();
        var slot = new Roster.TeamBuffSlotInfo(0);
        slot.SetTeamBuff(buff);
        slot.SetTeamBuffOpen(isOpen);
        item.Apply(slot);
    }
}

sealed class PlayerTeamBuffBoxUIPreview
{
    public void Full(PlayerTeamBuffBoxUI box) => Open(box, 31013);
    public void Free(PlayerTeamBuffBoxUI box) => Open(box, 0);

    static void Open(PlayerTeamBuffBoxUI box, int buff)
    {
        MadeUpBuffs.SignIn();
        var roster = UserTeamManager.Inst.FindRoster(0)!;
        // Writes to the signed-in club's own roster, and the same slot is then handed to the box,
        // so both agree.
        roster.SetTeamBuff(0, buff);
        box.Init();
        box.Apply(roster.teamBuffs[0]!, roster);
    }
}

sealed class AccelProgressBoxUIPreview
{
    public void Watches(AccelProgressBoxUI box) => Open(box, 12);
    public void Rubies(AccelProgressBoxUI box) => Open(box, 0);

    static void Open(AccelProgressBoxUI box, int held)
    {
        MadeUpClub.SignIn();
        ItemManager.Inst.SetCount(401, held);
        var timer = new ExpireTimer();
        timer.Active(6123);
        box.Init();
        box.Apply(timer);
        // With no item 401 held, the slider is moved to 6 by hand, after Apply so that setting up
        // the box can't undo it.
        if (held == 0) box.Object.GetBelow<Platform.Canvas.Slider>()!.Value = 6;
    }
}

sealed class TeamSelectUIPreview
{
    public void Clubs(TeamSelectUI picker) => Open(picker, 5, start: 0);
    public void Years(TeamSelectUI picker) => Open(picker, 10, start: 0);
    public void Last(TeamSelectUI picker) => Open(picker, 5, start: 5);

    static void Open(TeamSelectUI picker, int teams, int start)
    {
        var info = new TeamSelect.SetInfo();
        // Group numbers wrap after five, so ten teams give 1 to 5 twice. A group missing from the
        // table is skipped, which makes the list shorter.
        for (int i = 0; i < teams; i++)
            if (TeamGroupTBL.GetData(i % 5 + 1) is { } club) info.lstTeams.Add(new TeamSelect.TeamBase { teamTID = club.teamTID, teamGroupTID = club.teamGroupNo });
        // start counts from 1, so 5 picks index 4; 0 leaves the start team unset.
        if (start > 0) info.startTeam.Set(info.lstTeams[start - 1]);
        picker.Init();
        picker.Apply(info, changed: true);
    }
}

sealed class TeamSelectYearUIPreview
{
    public void Closed(TeamSelectYearUI years) => years.Init();
}
