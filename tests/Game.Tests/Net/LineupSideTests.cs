/*
 * Checks that lineup changes end up the same in the client and on the server. Some tests send a
 * packet straight through Ask; others press buttons in PlayerManagementBoxUI and in the boxes that
 * open from it, then wait with Answered for the request that the press should have caused. Each
 * test begins with Found. Client state is shared through CardManager, Team and MainUI, so the
 * steps within a test build on each other and can't be reordered freely.
 */
using Ballclub.Net;

namespace Ballclub.Tests;

/// <summary>The lineup on the screen has to be the one on the server.</summary>
public sealed class LineupSideTests : ClientTest
{
    /// <summary>
    /// Works on roster 0 in one long chain, where each request starts from the lineup that the
    /// previous one left. The accepted changes come first, then requests that must change nothing,
    /// then the requests for whole rosters, and finally a new sign-in.
    /// </summary>
    [Fact]
    public void A_changed_lineup_is_the_same_in_client_and_server()
    {
        // The value from Found is kept because the same member has to sign in again at the end.
        string member = Found(1);
        Arrange(member, ThreeRosters);
        var roster = Team.FindRoster(0)!;
        // Reads the slot anew at each call, so the same expression can be used before and after a
        // request.
        int At(int slot) => roster.lineupPlayers[slot].uniqueID;
        // The first bench place with a card in it. The slot number has to fit into the byte that
        // the packets take, and a result of -1 for "none" would not be a usable slot.
        byte sub = (byte)Array.FindIndex(roster.lineupPlayers, static place => place is { position: PlayerPosition.BENCH, playerBase: not null });
        byte closed = (byte)Array.FindIndex(roster.lineupPlayers, static place => !place.isOpen);
        // Both cards are outside roster 0. The batter is accepted for the bench place below, and
        // the pitcher is refused for the same place.
        var spare = CardManager.Inst.GetNonRosterPlayers(0).Find(static card => !card.isPitcher)!;
        var other = CardManager.Inst.GetNonRosterPlayers(0).Find(static card => card.isPitcher)!;

        // Taken before any change. Swapping line indexes moves a man together with his position,
        // so the position of slot 0 is then found in slot 3.
        var (first, second, position) = (At(0), At(3), roster.lineupPlayers[0].position);
        Ask(GProtocol.OnSend_R_LINEUP_SWAP_LINEINDEX(0, 0, 3), PROTOCOL_TYPE.R_LINEUP_SWAP_LINEINDEX);
        Assert.Equal((second, first, position), (At(0), At(3), roster.lineupPlayers[3].position));
        // This swap leaves both men in their slots and exchanges only their positions. The
        // position that went to slot 3 with the first man is therefore back in slot 0, now held by
        // the second.
        Ask(GProtocol.OnSend_R_LINEUP_SWAP_POSITION(0, first, second), PROTOCOL_TYPE.R_LINEUP_SWAP_POSITION);
        Assert.Equal((second, first, position), (At(0), At(3), roster.lineupPlayers[0].position));
        // The starter of slot 1 first goes to the bench and is then replaced there by the spare
        // card. That takes him out of roster 0 altogether, which makes him a free card for the
        // request with the closed place below.
        var (starter, bench) = (At(1), At(sub));
        Ask(GProtocol.OnSend_R_LINEUP_SWAP_PLAYER(0, starter, bench), PROTOCOL_TYPE.R_LINEUP_SWAP_PLAYER);
        Assert.Equal((bench, starter), (At(1), At(sub)));
        Ask(GProtocol.OnSend_R_LINEUP_CHANGE_PLAYER(0, sub, (byte)PlayerPosition.BENCH, spare.uniqueID), PROTOCOL_TYPE.R_LINEUP_CHANGE_PLAYER);
        Assert.Equal((spare.uniqueID, false), (At(sub), CardManager.Inst.FindCard(starter)!.IsIncludeToRoster(0)));

        // The server refuses requests that no screen would send, and nothing changes.
        string before = Summary();
        // Several of these differ from an accepted request in one respect: a pitcher for the place
        // that has just taken a batter, a card that is already in slot 3 of this roster, a closed
        // place for a card that is free, and a bench slot in a swap of line indexes.
        Ask(GProtocol.OnSend_R_LINEUP_CHANGE_PLAYER(0, sub, (byte)PlayerPosition.BENCH, other.uniqueID), PROTOCOL_TYPE.R_LINEUP_CHANGE_PLAYER);
        Ask(GProtocol.OnSend_R_LINEUP_CHANGE_PLAYER(0, sub, (byte)PlayerPosition.BENCH, first), PROTOCOL_TYPE.R_LINEUP_CHANGE_PLAYER);
        Ask(GProtocol.OnSend_R_LINEUP_CHANGE_PLAYER(0, sub, (byte)PlayerPosition.BENCH, 20051401), PROTOCOL_TYPE.R_LINEUP_CHANGE_PLAYER);
        Ask(GProtocol.OnSend_R_LINEUP_CHANGE_PLAYER(0, closed, (byte)PlayerPosition.BENCH, starter), PROTOCOL_TYPE.R_LINEUP_CHANGE_PLAYER);
        Ask(GProtocol.OnSend_R_LINEUP_SWAP_PLAYER(0, first, At(14)), PROTOCOL_TYPE.R_LINEUP_SWAP_PLAYER);
        Ask(GProtocol.OnSend_R_LINEUP_SWAP_LINEINDEX(0, 0, sub), PROTOCOL_TYPE.R_LINEUP_SWAP_LINEINDEX);
        Ask(GProtocol.OnSend_R_ROSTER_CHANGE(3), PROTOCOL_TYPE.R_ROSTER_CHANGE);
        // Compared once after all the requests, so a failure doesn't tell which of them changed
        // something.
        Assert.Equal(before, Summary());

        // The copy has to be made before roster 0 is optimized, because roster 2 is used below to
        // show the lineup as it was until then.
        Ask(GProtocol.OnSend_R_ROSTER_COPY(0, 2), PROTOCOL_TYPE.R_ROSTER_COPY);
        Ask(GProtocol.OnSend_R_ROSTER_CHANGE(2), PROTOCOL_TYPE.R_ROSTER_CHANGE);
        Ask(GProtocol.OnSend_R_PLAYER_LOCK(1, [first, second]), PROTOCOL_TYPE.R_PLAYER_LOCK);
        // The client works out the best lineup itself and sends the finished result, so the server
        // has to accept an arrangement that it didn't compute.
        Ask(GProtocol.OnSend_R_LINEUP_OPTIMIZE(0, LineupOptimizer.AllOptimize(CardManager.Inst.GetPlayers(), roster.lineupPlayers)!), PROTOCOL_TYPE.R_LINEUP_OPTIMIZE);
        Assert.Equal((2, true, 18), (User.selectRosterNo, CardManager.Inst.FindCard(first)!.isLock, roster.GetLineupPlayers().Count));
        // The spare card is still in its bench place in roster 2, so optimizing roster 0 has left
        // the copy alone.
        Assert.Equal(spare.uniqueID, Team.FindRoster(2)!.lineupPlayers[sub].uniqueID);

        // The summary so far comes from a client that applied the answers one by one. After a new
        // sign-in and Load, it has to come out the same, which it wouldn't if a change had been
        // kept in the client alone.
        string played = Summary();
        SignIn(member);
        Load();
        Assert.Equal(played, Summary());
    }

    /// <summary>
    /// The buff is written straight into the table for the account, so the test needs no way of
    /// earning it. What counts here is the message with its check mark, not the effect on the
    /// roster.
    /// </summary>
    [Fact]
    public void A_buff_that_is_put_into_a_place_is_reported()
    {
        const int buff = 11011;
        Found(1);
        Arrange($"INSERT INTO buff VALUES (?1, {buff}, NULL)");
        Ask(GProtocol.OnSend_R_TEAM_BUFF_SLOT_EQUIP(buff, 0, 0), PROTOCOL_TYPE.R_TEAM_BUFF_SLOT_EQUIP);
        Assert.True(MessageUI.main!.Object.Find("go_Check")!.Shown);
    }

    /// <summary>
    /// Packet.IsLock is true while a request waits for its answer. Where it is false after a press,
    /// nothing has been sent yet, and that is how the test tells a press that only asks or selects
    /// from one that acts.
    /// </summary>
    [Fact]
    public void The_lineup_screen_shows_what_the_server_has_accepted()
    {
        Found(5);
        var box = PlayerManagementBoxUI.Open()!;
        var roster = Team.FindRoster(0)!;
        PlayerBase Man(PlayerLineupIndexType place) => roster.GetLineupPlayerByIndex((int)place)!;
        // Searches the cards on the screen at each call, while Man reads the roster. First throws
        // if no card has the place, so the test switches to the batters or the pitchers before it
        // asks for one of them.
        PlayerRosterCardUI Place(PlayerLineupIndexType place) => box.Object.GetAllBelow<PlayerRosterCardUI>().First(card => card.slotPosition == place);

        // Two starters change places. Both can play there without a weakness.
        var (first, third) = (Man(PlayerLineupIndexType.SP1), Man(PlayerLineupIndexType.SP3));
        box.OnClickChangePosition(first);
        // Pressing the man who is to be moved must neither send anything nor end the exchange,
        // since the next press on SP3 completes it.
        Press(Place(PlayerLineupIndexType.SP1), "OnClickCard");
        Assert.False(Packet.IsLock(PROTOCOL_TYPE.R_LINEUP_SWAP_PLAYER));
        Press(Place(PlayerLineupIndexType.SP3), "OnClickCard");
        Answered(PROTOCOL_TYPE.R_LINEUP_SWAP_PLAYER);
        Assert.Equal((third, first), (Place(PlayerLineupIndexType.SP1).player, Place(PlayerLineupIndexType.SP3).player));

        // If a closer is to start, the player is asked first.
        box.OnClickChangePosition(first);
        // The first man is at SP3 after the swap above, so this would send him to CP and the
        // closer to SP3.
        Press(Place(PlayerLineupIndexType.CP), "OnClickCard");
        Assert.True(MessageBoxUI.main!.isActive && !Packet.IsLock(PROTOCOL_TYPE.R_LINEUP_SWAP_PLAYER));
        Press(MessageBoxUI.main, "OnOk");
        Answered(PROTOCOL_TYPE.R_LINEUP_SWAP_PLAYER);
        Assert.Equal(first, Place(PlayerLineupIndexType.CP).player);

        // The same applies to an outfielder who has never been a catcher.
        Press(box.Object.GetBelow<PlayerRosterUI>(), "OnClickBatter");
        // Both are remembered before the swap, because Place gives the new holders afterwards.
        // Batters change places with a swap of positions, not with the swap of players that the
        // pitchers use.
        var (catcher, fielder) = (Place(PlayerLineupIndexType.C).player!, Place(PlayerLineupIndexType.CF).player!);
        box.OnClickChangePosition(fielder);
        Press(Place(PlayerLineupIndexType.C), "OnClickCard");
        Assert.True(MessageBoxUI.main.isActive && !Packet.IsLock(PROTOCOL_TYPE.R_LINEUP_SWAP_POSITION));
        Press(MessageBoxUI.main, "OnOk");
        Answered(PROTOCOL_TYPE.R_LINEUP_SWAP_POSITION);
        Assert.Equal((fielder, catcher), (Place(PlayerLineupIndexType.C).player, Place(PlayerLineupIndexType.CF).player));
        Press(box.Object.GetBelow<PlayerRosterUI>(), "OnClickPitcher");

        // A batter can't take a pitcher's place, but after that, another pitcher still can.
        box.OnClickChangePosition(first);
        // The exchange was begun with a pitcher and has to survive the change to the batters, the
        // refusal and the way back.
        Press(box.Object.GetBelow<PlayerRosterUI>(), "OnClickBatter");
        Press(Place(PlayerLineupIndexType.C), "OnClickCard");
        Press(MessageBoxUI.main, "OnOk");
        Walk("see A pitcher and a batter can't swap places");
        Press(box.Object.GetBelow<PlayerRosterUI>(), "OnClickPitcher");
        Press(Place(PlayerLineupIndexType.SP2), "OnClickCard");
        // The first man still holds CP, so an exchange with a starter raises the question again,
        // and the request only goes out after the OK.
        Press(MessageBoxUI.main, "OnOk");
        Answered(PROTOCOL_TYPE.R_LINEUP_SWAP_PLAYER);
        Assert.Equal(first, Place(PlayerLineupIndexType.SP2).player);

        // A player from outside the roster takes a place. The boxes close when the server has agreed.
        var leaves = Man(PlayerLineupIndexType.LR);
        Press(Place(PlayerLineupIndexType.LR), "OnClickCard");
        Press(MainUI.GetUI<PlayerInfoBoxUI>(UI.PlayerInfoBoxUI), "OnClickChangePlayer");
        var choice = MainUI.GetUI<PlayerChangeBoxUI>(UI.PlayerChangeBoxUI)!;
        // Only a card with a click handler can be chosen, and a reliever suits the place at LR
        // without a further question.
        Press(choice.Object.GetAllBelow<PlayerChangeCardUI>().First(static card => card is { player.mainPosition: PlayerPosition.RP, onClickCard: not null }).Object.GetBelow<PlayerDualCard>(), "OnClickCard");
        Press(choice, "OnClickChange");
        Answered(PROTOCOL_TYPE.R_LINEUP_CHANGE_PLAYER);
        // All three parts have to be false: the old man is out of the roster, and both boxes are
        // closed.
        Assert.False(leaves.IsIncludeToRoster(0) || choice.isActive || MainUI.IsActiveUI(UI.PlayerInfoBoxUI));
    }

    /// <summary>The same card is in several rosters, in a different place in each.</summary>
    [Fact]
    public void After_a_look_at_all_rosters_changes_still_affect_the_one_in_use()
    {
        Arrange(Found(1), ThreeRosters);
        // The copy puts the same cards into roster 2, and the swap there separates the two: the
        // man in slot 0 of roster 0 is in slot 3 of roster 2.
        Ask(GProtocol.OnSend_R_ROSTER_COPY(0, 2), PROTOCOL_TYPE.R_ROSTER_COPY);
        Ask(GProtocol.OnSend_R_LINEUP_SWAP_LINEINDEX(2, 0, 3), PROTOCOL_TYPE.R_LINEUP_SWAP_LINEINDEX);
        var box = PlayerManagementBoxUI.Open()!;
        Press(box.Object.GetBelow<PlayerRosterUI>(), "OnClickBatter");
        var leaves = Team.FindRoster(0)!.GetLineupPlayerByIndex(0)!;
        // Opening and closing this box is the look at all rosters. It may not leave the cards with
        // the places of another roster.
        RosterChangeBoxUI.Open()!.OnClose();
        host.Step(30);

        Press(box.Object.GetAllBelow<PlayerRosterCardUI>().First(card => card.player == leaves), "OnClickCard");
        // The page of the season below reads its own roster whenever a game ends.
        Team.FindRoster(2)!.RefreshLineup();
        Press(MainUI.GetUI<PlayerInfoBoxUI>(UI.PlayerInfoBoxUI), "OnClickChangePlayer");
        // Repeated once the choice is open, because the place could be taken over from the wrong
        // roster at either step. The change must still go to slot 0 of roster 0, not to slot 3.
        Team.FindRoster(2)!.RefreshLineup();
        var choice = MainUI.GetUI<PlayerChangeBoxUI>(UI.PlayerChangeBoxUI)!;
        Press(choice.Object.GetAllBelow<PlayerChangeCardUI>().First(static card => card is { player: not null, onClickCard: not null }).Object.GetBelow<PlayerDualCard>(), "OnClickCard");
        Press(choice, "OnClickChange");
        Answered(PROTOCOL_TYPE.R_LINEUP_CHANGE_PLAYER);
        // A request that went to roster 2 by mistake would give the opposite result.
        Assert.Equal((false, true), (leaves.IsIncludeToRoster(0), leaves.IsIncludeToRoster(2)));
    }

    /// <summary>The choice of a player has to return its result to the box that opened it last.</summary>
    [Fact]
    public void Looking_at_an_open_place_doesn_t_interrupt_an_exchange_of_two_players()
    {
        Found(1);
        var roster = Team.FindRoster(0)!;
        // Makes room among the pitchers, so that the search for a free place below finds one.
        roster.SetLineupOpen(isPitcher: true, 1);
        var box = PlayerManagementBoxUI.Open()!;
        PlayerRosterCardUI Place(PlayerLineupIndexType place) => box.Object.GetAllBelow<PlayerRosterCardUI>().First(card => card.slotPosition == place);
        // Leaves the choice without choosing anybody, so that whatever its opener has set up is
        // still there for the next step to stumble over.
        void OpenAndLeaveChoice(Action open)
        {
            open();
            Press(MainUI.GetUI<PlayerChangeBoxUI>(UI.PlayerChangeBoxUI), "Close");
        }

        Press(Place(PlayerLineupIndexType.SP1), "OnClickCard");
        OpenAndLeaveChoice(() => Press(MainUI.GetUI<PlayerInfoBoxUI>(UI.PlayerInfoBoxUI), "OnClickChangePlayer"));
        // From here on, the exchange for SP1 is under way, and the choice that is opened and left
        // in between must not end it.
        Press(MainUI.GetUI<PlayerInfoBoxUI>(UI.PlayerInfoBoxUI), "OnClickChangePosition");
        // A closed place has no player either, so the roster is asked whether the place is open.
        var free = box.Object.GetAllBelow<PlayerRosterCardUI>(shownOnly: true).First(place => place.player == null && roster.lineupPlayers[place.lineupIndex].isOpen);
        OpenAndLeaveChoice(() => Press(free, "OnClickCard"));
        Press(Place(PlayerLineupIndexType.SP3), "OnClickCard");
        // The swap request is the proof: had the exchange been lost, the press on SP3 would have
        // opened his details instead.
        Answered(PROTOCOL_TYPE.R_LINEUP_SWAP_PLAYER);
    }

    /// <summary>For example, a uniform may expire while the player is choosing. The lineup is read again then.</summary>
    [Fact]
    public void A_player_is_replaced_even_if_something_else_has_changed_in_the_meantime()
    {
        Found(1);
        var roster = Team.FindRoster(0)!;
        var box = PlayerManagementBoxUI.Open()!;
        Press(box.Object.GetBelow<PlayerRosterUI>(), "OnClickBatter");
        // Slot 4 is exchanged, and the man in slot 0 is watched as well. If the reread lineup made
        // the client forget the slot and fall back to 0, he would be the one to go.
        PlayerBase first = roster.GetLineupPlayerByIndex(0)!, leaves = roster.GetLineupPlayerByIndex(4)!;
        Press(box.Object.GetAllBelow<PlayerRosterCardUI>().First(card => card.player == leaves), "OnClickCard");
        Press(MainUI.GetUI<PlayerInfoBoxUI>(UI.PlayerInfoBoxUI), "OnClickChangePlayer");
        // Sent while the choice is open, so the lineup is renewed between picking the man who
        // leaves and picking the one who comes.
        Ask(GProtocol.OnSend_R_UNIFORM_EQUIP(0, 0), PROTOCOL_TYPE.R_UNIFORM_EQUIP);
        var choice = MainUI.GetUI<PlayerChangeBoxUI>(UI.PlayerChangeBoxUI)!;
        Press(choice.Object.GetAllBelow<PlayerChangeCardUI>().First(static card => card is { player: not null, onClickCard: not null }).Object.GetBelow<PlayerDualCard>(), "OnClickCard");
        Press(choice, "OnClickChange");
        Answered(PROTOCOL_TYPE.R_LINEUP_CHANGE_PLAYER);
        Assert.Equal((true, false), (first.IsIncludeToRoster(0), leaves.IsIncludeToRoster(0)));

        // The same happens while the game asks whether somebody may play out of position.
        Press(box.Object.GetBelow<PlayerRosterUI>(), "OnClickPitcher");
        PlayerRosterCardUI Place(PlayerLineupIndexType place) => box.Object.GetAllBelow<PlayerRosterCardUI>().First(card => card.slotPosition == place);
        var starter = Place(PlayerLineupIndexType.SP1).player!;
        box.OnClickChangePosition(starter);
        Press(Place(PlayerLineupIndexType.CP), "OnClickCard");
        // Now the lineup is renewed while the question is open. The OK must still send the swap
        // for the two men chosen before.
        Ask(GProtocol.OnSend_R_UNIFORM_EQUIP(0, 0), PROTOCOL_TYPE.R_UNIFORM_EQUIP);
        Press(MessageBoxUI.main, "OnOk");
        Answered(PROTOCOL_TYPE.R_LINEUP_SWAP_PLAYER);
        Assert.Equal(starter, Place(PlayerLineupIndexType.CP).player);
    }

    /// <summary>
    /// Buffs that he still has from another roster don't count. But a buff that lacks one man does work once he is in the roster.
    /// </summary>
    [Fact]
    public void A_candidate_is_shown_with_the_buffs_that_the_roster_would_give_him()
    {
        Found(1);
        var roster = Team.FindRoster(0)!;
        var buff = TeamBuffTBL.GetData(11011)!;
        roster.SetTeamBuff(0, buff.buffTID);
        var box = PlayerManagementBoxUI.Open()!;
        static int Raised(PlayerBase card) => card.teamBuffStatus!.Get(PlayerDetailStat.P_Control);
        // FindAll makes a list of its own, so the lineup can be changed below while this list is
        // being read.
        var men = roster.GetLineupPitchers().FindAll(card => TeamBuff.Utility.IsEnableAtPlayer(buff, card));
        var man = men[0];
        int raised = Raised(man);
        // Without this, the comparison at the end would also hold if the buff had no effect at
        // all.
        Assert.True(raised > 0);

        // One card fewer than the buff needs is left, and a card that doesn't count takes the place of another.
        var (place, role) = (men.FindLast(other => other.lineupPosition == man.lineupPosition)!.lineupIndex, man.lineupPosition);
        // Keeps conditionValue - 1 men, starting with the second. If the buff needed 5 and 8 men
        // counted, men 2 to 5 would stay and men 1, 6, 7 and 8 would go. Place and role are read
        // before, while the men still have them.
        foreach (var other in men.Except(men.Skip(1).Take(buff.conditionValue - 1))) roster.ApplyLineup(other.lineupIndex, other.lineupPosition, null);
        var stranger = CardManager.Inst.AddCard(PlayerTBL.GetPlayerDataList().Values.First(row => row.teamGroupTID == 2 && row.mainposition == (int)man.mainPosition).playerTID, 1)!;
        roster.ApplyLineup(place, role, stranger);
        // The stranger's place is offered. With the first man in it, the buff has enough cards
        // again, so the choice has to show him with his full bonus although it isn't active in the
        // roster now.
        box.OnClickChangePlayer(roster.GetLineupPlayerByIndex(place)!);
        var offered = MainUI.GetUI<PlayerChangeBoxUI>(UI.PlayerChangeBoxUI)!.Object.GetAllBelow<PlayerChangeCardUI>().Find(card => card.player?.playerTID == man.playerTID)!;
        Assert.Equal(raised, Raised(offered.player!));
    }

    /// <summary>Both cards can be turned over and compared.</summary>
    [Fact]
    public void A_candidate_is_shown_with_the_bonus_that_the_uniform_would_give_him()
    {
        Found(1);
        var box = PlayerManagementBoxUI.Open()!;
        var man = Team.FindRoster(0)!.GetLineupPlayerByIndex((int)PlayerLineupIndexType.SP1)!;
        static int Raised(PlayerBase card) => card.uniformBadgeStatus!.Get(PlayerDetailStat.P_Control);
        Assert.True(Raised(man) > 0);
        // Adds a free starter with the same number as the man in SP1, so that the uniform has a
        // reason to give both the same bonus.
        CardManager.Inst.AddCard(PlayerTBL.GetPlayerDataList().Values.First(row => row.teamGroupTID == 1 && row.mainposition == (int)PlayerPosition.SP && CardManager.Inst.FindCard(row.playerTID) == null && row.playerNO == man.playerNO).playerTID, 1);
        box.OnClickChangePlayer(man);
        // The man himself has this number too, so the number alone wouldn't tell the candidate
        // from him.
        var offered = MainUI.GetUI<PlayerChangeBoxUI>(UI.PlayerChangeBoxUI)!.Object.GetAllBelow<PlayerChangeCardUI>().Find(card => card.onClickCard != null && card.player?.playerNO == man.playerNO)!;
        Assert.Equal(Raised(man), Raised(offered.player!));
    }

    /// <summary>This must not depend on whether the player has opened the lineup before.</summary>
    [Fact]
    public void The_players_for_a_stage_have_the_buffs_of_its_roster()
    {
        Arrange(Found(1), ThreeRosters);
        // Only roster 0 gets the buff. As it comes first in the loop, the second round also shows
        // that its buff doesn't stick to the cards when roster 1 is chosen.
        Team.FindRoster(0)!.SetTeamBuff(0, 11011);
        foreach (int roster in (int[])[0, 1])
        {
            var box = CampaignStageBoxUI.Open(new Campaign.StageBase(CampaignStageTBL.GetData(5, 5005)))!;
            var group = box.Object.GetBelow<StagePlayerGroupUI>()!;
            group.onChangeRoster!(roster);
            group.onClickChange!();
            var choice = MainUI.GetUI<PlayerChangeBoxUI>(UI.PlayerChangeBoxUI)!;
            Assert.All(choice.Object.GetAllBelow<PlayerChangeCardUI>().Where(static card => card.player != null), card => Assert.Equal(roster == 0 ? 1 : 0, card.player!.teamBuff.count));
            choice.Close();
        }
    }
}
