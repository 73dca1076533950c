/*
 * Builds a sample club and shows its cards in the boxes for lineup, details, improvement and
 * uniforms. MadeUpClub fills the shared managers for cards, rosters, items and uniforms, and the
 * previews then read their cards from those managers. The usual order is to sign in, change the
 * card, then call Init and Apply on the box; clicks come last because they act on what Apply has
 * built. Previews of pure effects need no club, as their info object carries the values.
 */
namespace Ballclub.Tools;

// The lineup and the cards of a sample club: with a few better cards, an empty place and a locked one.

sealed class PlayerManagementBoxUIPreview
{
    public void Pitchers(PlayerManagementBoxUI box) => Open(box);
    public void Batters(PlayerManagementBoxUI box) => Open(box).OnClickBatter();

    public void Bench(PlayerManagementBoxUI box)
    {
        // The batters must be shown before the switch to the substitutes, because the roster opens
        // on its pitchers.
        Open(box).OnClickBatter();
        box.Object.GetBelow<PlayerRosterLineupUI>()!.OnClickSubBatter();
    }

    public void Swap(PlayerManagementBoxUI box)
    {
        Open(box);
        box.OnClickChangePosition(UserTeamManager.Inst.FindRoster(0)!.GetLineupPlayerByIndex((int)PlayerLineupIndexType.SP1)!);
    }

    /// <summary>
    /// Returns the roster part of the box, so that a caller can go on to click one of its tabs.
    /// </summary>
    static PlayerRosterUI Open(PlayerManagementBoxUI box)
    {
        MadeUpClub.Favourite();
        box.Init();
        box.Apply();
        return box.Object.GetBelow<PlayerRosterUI>()!;
    }
}

sealed class PlayerInfoBoxUIPreview
{
    public void Batter(PlayerInfoBoxUI box) => Open(box, 2);
    public void Pitcher(PlayerInfoBoxUI box) => Open(box, 14);
    public void Buffs(PlayerInfoBoxUI box) => Open(box, 14, 31013, 32031);

    static void Open(PlayerInfoBoxUI box, int slot, params int[] buffs)
    {
        MadeUpClub.SignIn();
        var roster = UserTeamManager.Inst.FindRoster(0)!;
        var card = roster.GetLineupPlayerByIndex(slot)!;
        // Buffs are put on the card before Apply hands it to the box. With no IDs given, the loop
        // does nothing and the card stays as signed in.
        foreach (int buff in buffs) TeamBuff.Utility.ApplyTeamBuff(buff, card);
        box.Init();
        box.Apply(roster, card);
    }
}

sealed class PlayerChangeBoxUIPreview
{
    public void Change(PlayerChangeBoxUI box) => Open(box, PlayerLineupIndexType.SP1);
    /// <summary>
    /// SignIn keeps the MR3 place open even when the lineup table has no player for it, so the card
    /// passed to Apply can be null here.
    /// </summary>
    public void Empty(PlayerChangeBoxUI box) => Open(box, PlayerLineupIndexType.MR3);

    /// <summary>A player is selected, and a tooltip shows what the club's buffs do for him.</summary>
    public void Buffs(PlayerChangeBoxUI box)
    {
        // The buffs go on every card of the club, not just the one in the lineup, so that the
        // candidates in the list have them too.
        Open(box, PlayerLineupIndexType.SP1, static card =>
        {
            foreach (int buff in (int[])[31013, 32031]) TeamBuff.Utility.ApplyTeamBuff(buff, card);
        });
        ToolTipUI.main = MadeUpAccount.AddBar<ToolTipUI>(box, "ToolTipUI");
        var cards = box.Object.GetAllBelow<PlayerChangeCardUI>(shownOnly: true);
        // The last shown card is selected and the first one opens its tooltip. Both indexes need
        // at least one shown card, and the callback must already be set by Apply.
        cards[^1].onClickCard!(cards[^1].player!);
        cards[0].OnClickBuffToolTip();
    }

    /// <summary>
    /// The optional lift runs after SignIn has created the cards and before the box reads them. The
    /// candidates are the pitchers outside roster 0, whichever place is being changed.
    /// </summary>
    static void Open(PlayerChangeBoxUI box, PlayerLineupIndexType place, Action<PlayerBase>? lift = null)
    {
        MadeUpClub.SignIn();
        if (lift != null) CardManager.Inst.GetPlayers().ForEach(lift);
        box.Init();
        box.Apply((int)place, UserTeamManager.Inst.FindRoster(0)!.GetLineupPlayerByIndex((int)place), CardManager.Inst.GetNonRosterPitchers(0));
    }
}

sealed class RosterChangeBoxUIPreview
{
    public void Three(RosterChangeBoxUI box) => Open(box);

    /// <summary>A new club has one roster. After an upgrade, it has a place for another one.</summary>
    public void Copy(RosterChangeBoxUI box)
    {
        Open(box);
        var (places, first) = (box.Object.GetAllBelow<RosterChangeUI>().ToArray(), UserTeamManager.Inst.FindRoster(0));
        // The index doubles as the state, so place 0 shows state 0, place 1 state 1 and so on. The
        // first roster is given to each place, and this replaces what Open had applied.
        for (int i = 0; i < places.Length; i++) places[i].Apply(i, 1, first, (RosterChangeUI.State)i);
        // Needs at least two places. It comes after the loop, since another Apply could undo the
        // selection.
        places[1].OnRosterSelectChangeValue(0);
    }

    static void Open(RosterChangeBoxUI box)
    {
        MadeUpClub.SignIn();
        box.Init();
        box.Apply();
    }
}

sealed class PlayerInvenBoxUIPreview
{
    public void All(PlayerInvenBoxUI box)
    {
        MadeUpClub.Favourite();
        box.Init();
        box.ApplyInvenData();
        box.Apply();
    }

    public void Guide(PlayerInvenBoxUI box)
    {
        // Builds the complete inventory first, because the guide opens on top of it.
        All(box);
        ToolTipUI.main = MadeUpAccount.AddBar<ToolTipUI>(box, "ToolTipUI");
        box.OnClickGuide();
    }
}

sealed class PlayerDetailBoxUIPreview
{
    public void Batter(PlayerDetailBoxUI box) => Open(box, 2);
    public void Pitcher(PlayerDetailBoxUI box) => Open(box, 14);
    public void BatterAbilities(PlayerDetailBoxUI box) => Open(box, 2).SetPage(PlayerDetailBoxUI.Page.Info);
    public void PitcherAbilities(PlayerDetailBoxUI box) => Open(box, 14).SetPage(PlayerDetailBoxUI.Page.Info);

    /// <summary>The statistics of the player's season, and the help for fielding.</summary>
    public void BatterRecord(PlayerDetailBoxUI box)
    {
        // The record group is reached through the Info page, so the page is chosen before the tab,
        // and the tab before the help button.
        BatterAbilities(box);
        ToolTipUI.main = MadeUpAccount.AddBar<ToolTipUI>(box, "ToolTipUI");
        box.Object.GetBelow<PlayerDetailRecordGroupUI>()!.OnClickTab(2);
        box.Object.GetBelow<PlayerDetailBatterGroupUI>()!.OnClickToolTip();
    }

    public void PitcherRecord(PlayerDetailBoxUI box)
    {
        PitcherAbilities(box);
        ToolTipUI.main = MadeUpAccount.AddBar<ToolTipUI>(box, "ToolTipUI");
        box.Object.GetBelow<PlayerDetailRecordGroupUI>()!.OnClickTab(2);
        box.Object.GetBelow<PlayerDetailPitcherGroupUI>()!.OnClickToolTip();
    }

    public void Enchant(PlayerDetailBoxUI box) => Open(box, 14).SetPage(PlayerDetailBoxUI.Page.Enchant);

    /// <summary>Three places for equipment are open, two are used, and one shows a tooltip.</summary>
    public void Equipment(PlayerDetailBoxUI box)
    {
        Open(box, 2);
        var card = UserTeamManager.Inst.FindRoster(0)!.GetLineupPlayerByIndex(2)!;
        // The slots are unlocked before anything is equipped. Slots 0, 1 and 3 are opened, which
        // leaves a gap at 2.
        foreach (int slot in (int[])[0, 1, 3]) card.equipment!.SetLock(slot, false);
        StuffManager.Inst.Initialize();
        int uID = 0;
        // Takes the first batter item for each index below 2, so with indexes 0 and 1 in the table
        // two items are added. They get the IDs 1 and 2, because uID is raised before it is used,
        // and OnEquipStuff then finds each by that ID.
        foreach (var row in StuffListTBL.Inst.dicData.Values.Where(static row => row.position == (int)StuffPosition.Batter && row.index < 2).DistinctBy(static row => row.index))
        {
            StuffManager.Inst.AddStuff(++uID, row.stuffID, [new AddStatData((int)PlayerDetailStat.B_Impact, 8)]);
            Manage.Utility.OnEquipStuff(uID, card);
        }
        ToolTipUI.main = MadeUpAccount.AddBar<ToolTipUI>(box, "ToolTipUI");
        // The page is chosen after equipping, so it is built from the slots as they are now. The
        // click goes to the first slot item found below the box.
        box.SetPage(PlayerDetailBoxUI.Page.Equip);
        box.Object.GetBelow<StuffSlotItemUI>()!.OnClickItem();
    }

    public void Legend(PlayerDetailBoxUI box) => OpenLegend(box);

    public void Skill(PlayerDetailBoxUI box)
    {
        OpenLegend(box);
        ToolTipUI.main = MadeUpAccount.AddBar<ToolTipUI>(box, "ToolTipUI");
        box.Object.GetBelow<PlayerSkillItemUI>()!.OnClickActiveToolTip(false);
    }

    /// <summary>A card that can't be improved any further.</summary>
    public void Full(PlayerDetailBoxUI box)
    {
        Open(box, 14);
        // Replaces the lineup pitcher that Open showed with the first pitcher outside the roster.
        // The list must not be empty.
        var card = CardManager.Inst.GetNonRosterPitchers(0)[0];
        MadeUpClub.Complete(card);
        box.Apply(card);
    }

    /// <summary>A legend with all skills and enough copies, and what the next enchant step brings.</summary>
    public void LegendEnchant(PlayerDetailBoxUI box)
    {
        // The count is changed on the card object that the box was given, before the Enchant page
        // is chosen and its tooltip asks for the next step.
        OpenLegend(box).playerCount = 5;
        box.SetPage(PlayerDetailBoxUI.Page.Enchant);
        ToolTipUI.main = MadeUpAccount.AddBar<ToolTipUI>(box, "ToolTipUI");
        box.Object.GetBelow<PlayerDetailEnchantGroupUI>()!.OnClickToolTip();
    }

    static PlayerBase OpenLegend(PlayerDetailBoxUI box)
    {
        Open(box, 2);
        // The card is added after Open, because SignIn in there initializes the card manager
        // again. First takes the first legend in table order and throws if there is none. The
        // second Apply replaces the batter from slot 2.
        var card = CardManager.Inst.AddCard(PlayerTBL.Inst.dicData.Values.First(static row => row.cardKind == (int)CardKindType.Legend).playerTID, 1)!;
        box.Apply(card);
        return card;
    }

    /// <summary>
    /// Slot is a place in the lineup of roster 0: the previews use 2 for a batter and 14 for a
    /// pitcher. The box is returned so that a page can be chosen in the same expression.
    /// </summary>
    static PlayerDetailBoxUI Open(PlayerDetailBoxUI box, int slot)
    {
        MadeUpClub.SignIn();
        box.Init();
        box.Apply(UserTeamManager.Inst.FindRoster(0)!.GetLineupPlayerByIndex(slot));
        return box;
    }
}

sealed class PlayerConvertBoxUIPreview
{
    public void Ready(PlayerConvertBoxUI box) => Open(box, MadeUpClub.Complete);
    public void NotYet(PlayerConvertBoxUI box) => Open(box, static card => card.SetExp(900));

    /// <summary>
    /// The grow action decides between the two previews: Complete brings the card to its limits,
    /// while the other sets only 900 experience and leaves the enchant step alone.
    /// </summary>
    static void Open(PlayerConvertBoxUI box, Action<PlayerBase> grow)
    {
        MadeUpClub.SignIn();
        var card = CardManager.Inst.GetNonRosterPitchers(0)[0];
        grow(card);
        box.Init();
        box.Apply(card);
    }
}

sealed class PlayerExpBoxUIPreview
{
    public void Choice(PlayerExpBoxUI box) => Open(box);

    public void None(PlayerExpBoxUI box)
    {
        Open(box);
        // Item 304 isn't among those that SignIn hands out, and it is passed with a count of 0, so
        // this is a click on something the club doesn't have.
        box.OnClickItem(new ItemBase(304, 0, 0));
    }

    public void Climb(PlayerExpBoxUI box)
    {
        var card = Open(box);
        box.OnClickUse();
        // The preview adds the gain itself: 900 on top of the 230 from Favourite. Refresh then
        // gets the same card object with its new value, after the use button has been clicked.
        card.SetExp(card.playerExp + 900);
        box.Refresh(card);
    }

    static PlayerBase Open(PlayerExpBoxUI box)
    {
        var card = MadeUpClub.Favourite();
        box.Init();
        box.Apply(card);
        return card;
    }
}

sealed class ChangeJokerBoxUIPreview
{
    public void Some(ChangeJokerBoxUI box)
    {
        var card = MadeUpClub.Favourite();
        box.Init();
        // The joker item depends on the kind of the card, so its ID is looked up in the kind table
        // instead of being fixed here. That kind must have a row.
        box.Apply(ItemManager.Inst.GetItemBase(PlayerDefineKindTBL.GetData(card.cardKind)!.jokerItemID), card);
    }
}

sealed class EffectPlayerEnchantBoxUIPreview
{
    public void Step(EffectPlayerEnchantBoxUI box)
    {
        box.Init();
        // The step from 1 to 2 raises the highest level from 10 to 20. The box gets both sides of
        // the change from this object, so no card is needed.
        box.Apply(new EffectPlayerEnchantInfo { prevEnchant = 1, currEnchant = 2, prevMaxLevel = 10, currMaxLevel = 20 });
    }
}

sealed class SkillUpFxBoxUIPreview
{
    public void New(SkillUpFxBoxUI box) => Open(box, 1, true);
    public void Better(SkillUpFxBoxUI box) => Open(box, 3, false);

    static void Open(SkillUpFxBoxUI box, int level, bool isNew)
    {
        // The info object is filled completely before Apply. New and Better share skill 201 and
        // differ in level and in the isNew flag.
        var info = new EffectSkillUpInfo();
        info.SetSkillID(201);
        info.SetSkillLevel(level);
        info.SetIsNew(isNew);
        box.Init();
        box.Apply(info);
    }
}

sealed class PlayerUniformBoxUIPreview
{
    public void Two(PlayerUniformBoxUI box)
    {
        MadeUpClub.SignIn();
        // Adds a second uniform beside number 301, which SignIn gives to the club, so the box has
        // a choice to show.
        TeamUniformManager.Inst.AddUniform(302, 500_000);
        box.Init();
        box.Apply(UserTeamManager.Inst.FindRoster(0)!);
    }

    public void Chosen(PlayerUniformBoxUI box)
    {
        Two(box);
        // Clicks the last shown uniform. GetAllBelow is limited to shown items, so a hidden
        // template isn't picked.
        box.Object.GetAllBelow<PlayerUniformItemUI>(shownOnly: true)[^1].OnClickUniform();
    }
}

/// <summary>A sample club with its first lineup and some cards that it has won.</summary>
static class MadeUpClub
{
    const int Club = 3;

    /// <summary>A starting pitcher who has been improved a little, and the items that are needed to improve him further.</summary>
    public static PlayerBase Favourite()
    {
        SignIn();
        var card = UserTeamManager.Inst.FindRoster(0)!.GetLineupPlayerByIndex((int)PlayerLineupIndexType.SP1)!;
        // The experience is set before the grow-up check runs, so that the check takes it into
        // account.
        card.SetExp(230);
        Manage.Utility.UpdatePlayerGrowUpCheck();
        return card;
    }

    /// <summary>
    /// Brings a card to its limits: the highest enchant step for its kind first, then the largest
    /// possible experience, so that the experience is set on a card already at its last step.
    /// </summary>
    public static void Complete(PlayerBase card)
    {
        card.playerEnchant = PlayerEnchantTBL.GetMaxEnchant(card.cardKind);
        card.SetExp(int.MaxValue);
    }

    /// <summary>
    /// Rebuilds the sample club in the shared managers. Cards have to exist before the lineup looks
    /// them up, and the uniform before the rosters refer to it. Old rosters and uniforms are
    /// cleared first, so that a second preview doesn't add to those of the first.
    /// </summary>
    public static void SignIn()
    {
        MadeUpAccount.SignIn(Club, "Harbour Lights", 24, 1240, 1284500);
        var cards = CardManager.Inst;
        cards.Initialize(255);
        var team = UserTeamManager.Inst;
        team.rosters.Cleanup();
        int better = 0;
        // Takes the club's cards of 2021 and its first 40 of other years. The counter rises only
        // when the year is not 2021, because || stops early: the 40th such card reads 39 and is
        // added, the 41st reads 40 and is not.
        foreach (var row in PlayerTBL.Inst.dicData.Values)
            if (row.teamGroupTID == Club && (row.year == 2021 || better++ < 40)) cards.AddCard(row.playerTID, 1);
        foreach (var (item, count) in ((int, int)[])[(301, 24), (302, 6), (303, 1), (501, 2), (502, 2), (503, 1)]) ItemManager.Inst.SetCount(item, count);
        TeamUniformManager.Inst.lstData.Clear();
        // For club 3 this gives uniform 301, which also serves as the badge ID below.
        var uniform = new TeamUniformBase(Club * 100 + 1);
        uniform.SetUnlimited(true);
        TeamUniformManager.Inst.AddUniform(uniform);
        var lineup = TeamCreateLineupTBL.GetData(Club)!.lstLineupData;
        for (int no = 0; no < LineupRules.Rosters; no++)
        {
            var roster = team.rosters.BuildRoster(no);
            roster.SetTeamUniform(uniform.uniformID);
            roster.SetBadge(uniform.uniformID);
            // Buff places 0 and 1 are filled, place 2 gets 0, and any later place gets -1.
            for (int i = 0; i < LineupRules.TeamBuffs; i++) roster.SetTeamBuff(i, i switch { 0 => 31013, 1 => 32031, 2 => 0, _ => -1 });
            for (int slot = 0; slot < LineupRules.Slots; slot++)
            {
                // A slot without a row in the lineup table gives null. Its position then comes
                // from the lineup rules, it gets no player, and it is closed, except for MR3,
                // which stays open as the empty place.
                var man = lineup.Find(row => row.lineupIndex == slot);
                var position = (PlayerPosition)(man?.position ?? (int)LineupRules.PositionOf((PlayerLineupIndexType)slot));
                roster.ApplyLineup(slot, position, man == null ? null : cards.FindCard(man.playerTID), isOpen: man != null || slot == (int)PlayerLineupIndexType.MR3);
            }
        }
    }
}

sealed class PlayerViewUIPreview
{
    public void Batter(PlayerViewUI view) => Show(view, static card => !card.IsPitcher && !card.IsLeftHand);
    public void Pitcher(PlayerViewUI view) => Show(view, static card => card.IsPitcher && !card.IsLeftHand);
    public void LeftBatter(PlayerViewUI view) => Show(view, static card => !card.IsPitcher && card.IsLeftHand);
    public void LeftPitcher(PlayerViewUI view) => Show(view, static card => card.IsPitcher && card.IsLeftHand);

    static void Show(PlayerViewUI view, Func<PlayerData, bool> isWanted)
    {
        view.Init();
        var card = PlayerTBL.GetPlayerDataList().Values.First(isWanted);
        // Picks the first uniform whose home team belongs to the club of the card. Rows without
        // team parts give null and are passed over; First throws if no uniform fits.
        view.Apply(card.playerTID, UniformListTBL.GetDicData().Values.First(row => TeamPartsTBL.GetData(row.homeTID)?.groupTID == card.teamGroupTID).tID);
    }
}
