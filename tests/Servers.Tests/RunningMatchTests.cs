/*
 * Runs matches of one signed-in club against the servers of a test rig and checks what its client
 * is sent, what is stored and how a match ends. Begin has to come first: it starts the match and
 * takes its number from the announcement on the lobby connection. Join then opens a connection to
 * the match server with the token and that number, and Enter asks for the setup. From there a test
 * either watches, with N_MATCH_SYNC and Watch, or plays, with the status Play and its own turns.
 * Time stands still unless a test moves rig.Now or rig.Passed, and finished matches are collected
 * in the static TestMode.Ended.
 */
using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Servers.Games;
using Ballclub.Servers.Requests;

namespace Ballclub.Tests;

public class RunningMatchTests : PlayerTest
{
    /// <summary>
    /// Goes into the order of a match and is measured on rig.Now: a match that is watched to its
    /// end takes this long, give or take 3.
    /// </summary>
    const double Length = 120;

    readonly string token;
    readonly long account = 1;
    /// <summary>
    /// Set by Begin from the announced address. Join and the look-ups by number depend on it, so
    /// they can't come earlier.
    /// </summary>
    int number;

    /// <summary>
    /// xUnit creates a new instance for each test, so this runs before each of them. TestMode is
    /// static: without the clearing, matches of an earlier test would still be in Ended and break
    /// the checks for a single one.
    /// </summary>
    public RunningMatchTests()
    {
        token = rig.SignIn();
        TestMode.Ended.Clear();
        TestMode.Left = WhenLeft.GoesOn;
    }

    /// <summary>
    /// Runs the action as a request of this account at the rig's present moment. If the servers
    /// report failure, the last line of the log becomes the message of the failed test.
    /// </summary>
    void Speak(Action<Call> act) => Assert.True(rig.Servers.Game.Speak(account, rig.Moment, act), log.LastOrDefault());

    /// <summary>
    /// The club plays at home against a computer team. The place 7 has no effect here, but comes
    /// back with the finished match, where a test looks for it.
    /// </summary>
    void Begin()
    {
        Speak(call =>
        {
            Matches.Begin(call, new MatchOrder(GameMode.Editor, 7, new MatchSetup { UserSide = FieldType.Home, Away = MatchTeams.OfComputer(3203), Home = MatchTeams.OfAccount(call, 0) }, Length));
            Matches.Announce(call, GameMode.Editor);
        });
        // The announcement starts with a result byte, and the address follows only after it, so
        // the order of these reads matters.
        var news = Receive(PROTOCOL_TYPE.E_MATCH_SERVER);
        Assert.Equal(0, news.ReadByte());
        var address = MatchAddress.Read(news);
        Assert.Equal(rig.Servers.Match.Address.Port, address.Port);
        number = address.Number;
    }

    /// <summary>
    /// The result of the login is handed out and not checked, because a test also joins a match
    /// that is already over and expects a refusal. The introduction has to succeed before the
    /// login.
    /// </summary>
    WireClient Join(out byte code)
    {
        var line = new WireClient(rig.Servers.Match.Address.Port, rig.Step);
        Assert.True(line.Introduce());
        code = line.Login(token, number);
        return line;
    }

    /// <summary>
    /// The status Init is what makes the server send the setup, so this works for a first visit as
    /// well as for a return to a match that is already running.
    /// </summary>
    static MatchSetup Enter(WireClient line)
    {
        Status(line, MatchPlayerStatus.Init);
        return MatchSetup.Read(line.Receive((ushort)PROTOCOL_TYPE_AX.E_MATCH_DATA));
    }

    /// <summary>
    /// Puts the state of both sides into one string, so that two matches can be compared at once.
    /// The away side comes first, and each side starts with its innings: runs of 1, 0 and 2 give
    /// "1-0-2", followed by the line of each place.
    /// </summary>
    static string Sheet(ReckonedMatch match) => string.Join(';', new[] { match.Away, match.Home }.SelectMany(static side =>
        Enumerable.Range(0, MatchSide.Places).Select(place => string.Join(',', side.Line(place).ToArray())).Prepend(string.Join('-', side.Innings))));

    static void Status(WireClient line, MatchPlayerStatus status) => line.Send((ushort)PROTOCOL_TYPE_AX.N_USER_STATUS, w => w.Serialize((byte)status));

    /// <summary>The next message of the match. Until it comes, time passes and the client sends heartbeats.</summary>
    PacketRead Watch(WireClient line)
    {
        while (true)
        {
            var message = line.Receive(() =>
            {
                // This runs while no message is there. A small step keeps the measured times
                // close: the server can be at most about 0.05 late.
                rig.Now += 0.05;
                if (rig.Now < heartBeat) return;
                heartBeat = rig.Now + 10;
                line.Send((ushort)PROTOCOL_SYSTEM.HEART_BEAT, static w => w.Serialize(0));
                // The lobby connection stays open beside the match and nothing else is sent on it
                // meanwhile, so it needs heartbeats of its own.
                client.Send((ushort)PROTOCOL_SYSTEM.HEART_BEAT, static w => w.Serialize(0));
            });
            if (message.GetPacketType() != (ushort)PROTOCOL_SYSTEM.HEART_BEAT) return message;
        }
    }

    /// <summary>
    /// The time of the next heartbeat. It is a field because the interval of 10 has to run on from
    /// one call of Watch to the next.
    /// </summary>
    double heartBeat;

    /// <summary>The id of a member is no secret: his options page shows it, with a button that copies it.</summary>
    [Fact]
    public void The_id_of_a_member_gives_nobody_access_to_his_club_or_match()
    {
        Begin();
        string id = rig.MemberOn().Id;
        using var thief = rig.Connect();
        Assert.Equal(((byte)ResultCode.NotValid, null), thief.Login(id));
        using var late = new WireClient(rig.Servers.Match.Address.Port, rig.Step);
        Assert.True(late.Introduce());
        // The number is that of the running match, so the refusal can only come from the id that
        // stands in for the token.
        Assert.Equal((byte)ResultCode.NotValid, late.Login(id, number));
    }

    /// <summary>
    /// Adds up the turns as a client does and compares the sums with the message at the end. This
    /// catches turns that are lost or sent twice, as well as a final score that doesn't fit what
    /// was shown.
    /// </summary>
    [Fact]
    public void A_watched_match_is_sent_step_by_step_and_ends_once()
    {
        Begin();
        using var line = Join(out byte code);
        Assert.Equal(0, code);
        var setup = Enter(line);
        Assert.Equal((MatchNetStatus.Wait, FieldType.Home, 1), (setup.Status, setup.UserSide, (int)setup.Inning));
        line.Send((ushort)PROTOCOL_TYPE_AX.N_MATCH_SYNC);

        // Holds the last value for each half inning, not a sum, because a turn reports the runs of
        // the half inning so far. If its turns report 0, 1, 1 and 3, it counts 3 runs.
        var runs = new Dictionary<(InningType, int), int>();
        // Statistics by card and type. They start from the records in the setup, since the turns
        // only bring what is added to them.
        var lines = new Dictionary<(int, int), int>();
        foreach (var player in setup.Away.Players.Concat(setup.Home.Players))
            foreach (var (type, value) in player.Records) lines[(player.Card, type)] = value;
        // A turn doesn't say to which half inning it belongs. That is known from the last
        // E_MATCH_INNING_CHANGE, and before the first one it is the top of the first inning.
        var half = new HalfInning(InningType.Top, 1);
        double began = rig.Now;
        int turns = 0;
        while (true)
        {
            var message = Watch(line);
            switch ((PROTOCOL_TYPE_AX)message.GetPacketType())
            {
                case PROTOCOL_TYPE_AX.E_MATCH_INNING_CHANGE: half = HalfInning.Read(message); break;
                case PROTOCOL_TYPE_AX.E_MATCH_PLAYER_CHANGE: Assert.NotEmpty(MatchChanges.Read(message).Changes); break;
                case PROTOCOL_TYPE_AX.E_MATCH_TURN:
                    var turn = WatchedTurn.Read(message);
                    runs[(half.Half, half.Inning)] = turn.State.Runs;
                    // These entries are differences, unlike the runs above. A card without a
                    // record so far starts from 0.
                    foreach (var entry in turn.Away.Concat(turn.Home)) lines[(entry.Card, entry.Type)] = lines.GetValueOrDefault((entry.Card, entry.Type)) + entry.Value;
                    turns++;
                    break;
                case PROTOCOL_TYPE_AX.E_SEASON_MATCH_END:
                    Assert.Equal(0, message.ReadByte());
                    var end = SeasonMatchEnd.Read(message);
                    Assert.Equal(end.AwayScore, runs.Where(static inning => inning.Key.Item1 == InningType.Top).Sum(static inning => inning.Value));
                    Assert.Equal(end.HomeScore, runs.Where(static inning => inning.Key.Item1 == InningType.Bottom).Sum(static inning => inning.Value));
                    // Everything that the watcher has added up is in the final statistics. Only wins, losses and saves come at the end.
                    foreach (var player in end.Away.Concat(end.Home))
                        foreach (int type in (ReadOnlySpan<int>)[0, 1, 5, 7, 8, 9, 10])
                            if (player.Values[type] != 0) Assert.Equal(player.Values[type], lines.GetValueOrDefault((player.Player, type)));
                    Assert.InRange(turns, 60, 200);
                    // The match has to keep to the ordered length although the number of its turns
                    // varies.
                    Assert.InRange(rig.Now - began, Length - 3, Length + 3);
                    // The mode is told of the end exactly once, with the place that Begin gave in
                    // the order.
                    Assert.Equal(7, Assert.Single(TestMode.Ended).Match.Place);
                    return;
                default: Assert.Fail($"{message.GetPacketType()}"); return;
            }
        }
    }

    /// <summary>
    /// The player takes over just as his match ends, and his message arrives when the next one has begun.
    /// He hasn't seen anything of that one.
    /// </summary>
    [Fact]
    public void Nobody_takes_over_a_match_that_he_hasn_t_seen()
    {
        Begin();
        using var line = Join(out _);
        // Play is sent before Enter, so the server gets it from a client that hasn't been given
        // the setup. It must have no effect: the setup still says Wait, and after N_MATCH_SYNC the
        // server itself sends a turn.
        Status(line, MatchPlayerStatus.Play);
        Assert.Equal(MatchNetStatus.Wait, Enter(line).Status);
        line.Send((ushort)PROTOCOL_TYPE_AX.N_MATCH_SYNC);
        Assert.Equal((ushort)PROTOCOL_TYPE_AX.E_MATCH_TURN, Watch(line).GetPacketType());
    }

    [Fact]
    public void A_player_who_comes_back_is_told_how_long_his_match_has_run()
    {
        Begin();
        using (var line = Join(out _))
        {
            Enter(line);
            line.Send((ushort)PROTOCOL_TYPE_AX.N_MATCH_SYNC);
            for (int i = 0; i < 20; i++) Watch(line);
        }
        // Nobody is connected during these 40, yet they count as time of the match.
        rig.Now += 40;
        using var again = Join(out _);
        var setup = Enter(again);
        Assert.Equal(MatchNetStatus.SingleSimul, setup.Status);
        // The 40 of absence are in here, so the 20 watched messages account for 10 to 40 more.
        Assert.InRange(setup.PlayTime, 50, 80);

        // Time in which he plays himself counts too.
        Status(again, MatchPlayerStatus.Play);
        // Lets the server take in the status before time moves. Otherwise the 300 would pass while
        // the match still runs by the clock, and would end it.
        rig.Step();
        rig.Now += 300;
        again.Dispose();
        using var last = Join(out _);
        setup = Enter(last);
        Assert.Equal(MatchNetStatus.SingleSimul, setup.Status);
        // The earlier 50 to 80 plus 300. That is far beyond Length, but the match is still open,
        // because the clock doesn't bring it to its end while he plays himself.
        Assert.InRange(setup.PlayTime, 350, 380);
    }

    [Fact]
    public void A_player_who_leaves_and_comes_back_doesn_t_reset_the_count()
    {
        Begin();
        var line = Join(out _);
        Enter(line);
        Status(line, MatchPlayerStatus.Play);
        // The fourth and fifth values of the state are strikes and balls. So 2 and 1 here come
        // back from Again as (1, 2), with the balls first.
        line.Send((ushort)PROTOCOL_TYPE_AX.N_MATCH_TURN, new MatchTurn(new TurnState(0, 0, 0, 2, 1, 3, 0, 0, 0), default, default, default, [], [], []).Write);
        // The second pass leaves a match that has itself been resumed, so the count has to survive
        // being taken over again.
        for (int i = 0; i < 2; i++)
        {
            Assert.Equal((1, 2), Again());
            Status(line, MatchPlayerStatus.Play);
        }
        // The match goes on by the clock, which ends this plate appearance.
        Again();
        // No status Play has been sent since the last join, so the server makes this turn. After
        // it the count starts again at 0 and 0.
        Watch(line);
        Assert.Equal((0, 0), Again());
        Status(line, MatchPlayerStatus.Play);
        Assert.Equal((0, 0), Again());
        line.Dispose();

        (int, int) Again()
        {
            // The server has to handle what was sent last before the connection closes, or the
            // turn or the status could be missing from the state that is read back.
            rig.Step();
            line.Dispose();
            line = Join(out _);
            var setup = Enter(line);
            return (setup.Balls, setup.Strikes);
        }
    }

    /// <summary>
    /// The clock was ahead when the match began, and is then corrected. The match has to go on whether or not somebody watches it.
    /// </summary>
    [Theory]
    [InlineData("watched")]
    [InlineData("left")]
    [InlineData("not yet begun")]
    public void A_match_goes_on_when_the_clock_is_set_back(string match)
    {
        // The three cases differ in where the clock catches the match: under the eyes of a
        // watcher, with nobody connected, or joined but without its setup and N_MATCH_SYNC.
        Begin();
        var line = Join(out _);
        if (match != "not yet begun")
        {
            Enter(line);
            line.Send((ushort)PROTOCOL_TYPE_AX.N_MATCH_SYNC);
            for (int i = 0; i < 20; i++) Watch(line);
        }
        if (match == "left") line.Dispose();
        // Lets the server notice a closed connection while the clock is still ahead.
        rig.Step();
        rig.Passed = TimeSpan.FromHours(-9);
        if (match == "left") line = Join(out _);
        if (match != "watched") Enter(line);
        // A match that was left goes on after Enter alone. One that hasn't begun still waits for
        // N_MATCH_SYNC.
        if (match == "not yet begun") line.Send((ushort)PROTOCOL_TYPE_AX.N_MATCH_SYNC);
        double began = rig.Now;
        for (int i = 0; i < 20; i++) Watch(line);
        // If the next step were still due by the old time, the first message would be nine hours
        // away. Twenty messages within 40 show that the pace is kept.
        Assert.InRange(rig.Now - began, 0, 40);
        line.Dispose();
        rig.Step();

        // Without anybody watching, it still ends in time.
        rig.Passed = TimeSpan.FromHours(-18);
        // Passed is an absolute offset, so this is nine hours further back. The first call lets
        // the unwatched match meet the new time, and the second one, 121 later, has to find it
        // over.
        Speak(static call => Matches.Settle(call, GameMode.Editor));
        rig.Now += Length + 1;
        Speak(static call => Matches.Settle(call, GameMode.Editor));
        Assert.Single(TestMode.Ended);
    }

    /// <summary>
    /// The weather is chosen at random when the match begins, with the chances in the table. Everybody who joins the
    /// match finds the same weather every time.
    /// </summary>
    [Fact]
    public void Every_match_has_its_own_weather()
    {
        // Sorted, so that it can be compared with the list below, which fails for a missing
        // weather as well as for an unknown one. With 200 draws, a weather with a chance of 5 %
        // would be missed in only about 0.004 % of all runs.
        var seen = new SortedSet<int>();
        for (int i = 0; i < 200; i++)
            Speak(call =>
            {
                int drawn = Matches.Begin(call, new MatchOrder(GameMode.Editor, 7, new MatchSetup { Away = MatchTeams.OfComputer(3203), Home = MatchTeams.OfComputer(3103) }, Length)).Setup.Weather;
                Assert.Equal(drawn, Matches.Find(call, GameMode.Editor)!.Setup.Weather);
                // Makes room for the match of the next pass, which begins in the same mode.
                Matches.Drop(call, GameMode.Editor);
                seen.Add(drawn);
            });
        Assert.Equal([1, 2, 3], seen);
    }

    /// <summary>A simulated match uses the same penalty as one that is played.</summary>
    [Fact]
    public void A_man_out_of_position_is_weaker_and_as_fast_as_ever()
    {
        var team = MatchTeams.OfComputer(3203);
        var own = MatchTeams.Cards(team, GameMode.Season, 0);
        // Both men are looked up while they still have their own positions. The values in own have
        // to be worked out before the change too, as both calls use the same team.
        var (catcher, starter) = (team.Players.Find(static man => man.Position == PlayerPosition.C)!, team.Players.Find(static man => man.Position == PlayerPosition.SP)!);
        (catcher.Position, starter.Position) = (PlayerPosition.CF, PlayerPosition.RP);
        var foreign = MatchTeams.Cards(team, GameMode.Season, 0);
        int penalty = Ballclub.Servers.Clubs.Tables.Common(GameCommonType.PositionPenalty_Stat);
        // The slots don't change, so a place means the same man in both lists. The penalty applies
        // to pitching and batting alike, whichever of the two is his trade, but not to speed.
        Assert.All((int[])[catcher.Slot, starter.Slot], place =>
        {
            Assert.Equal(own[place][PlayerDetailStat.P_Control] - penalty, foreign[place][PlayerDetailStat.P_Control]);
            Assert.Equal(own[place][PlayerStat.B_Contact] - penalty, foreign[place][PlayerStat.B_Contact]);
            Assert.Equal(own[place][PlayerDetailStat.R_Speed], foreign[place][PlayerDetailStat.R_Speed]);
        });
    }

    /// <summary>
    /// Watches, takes over, plays, restarts the servers and plays on to the end. The client keeps
    /// its own reckoning of the match in TurnPlayer, so a comparison of the sheets shows whether
    /// the servers have stored the same state.
    /// </summary>
    [Fact]
    public void A_match_that_is_played_survives_a_restart_of_the_servers_and_is_rewarded_once()
    {
        Begin();
        var line = Join(out _);
        Enter(line);
        line.Send((ushort)PROTOCOL_TYPE_AX.N_MATCH_SYNC);
        for (int i = 0; i < 20; i++) Watch(line);
        Status(line, MatchPlayerStatus.Play);
        rig.Step();

        // Joins the match again, which has to be as it was left.
        MatchSetup Again()
        {
            line.Dispose();
            line = Join(out byte code);
            Assert.Equal(0, code);
            var setup = Enter(line);
            Status(line, MatchPlayerStatus.Play);
            return setup;
        }
        var setup = Again();
        // Starts from the state in the setup. That is why a new one is needed after the restart:
        // it then knows nothing but what the servers have kept.
        var play = new TurnPlayer(line, setup, 5);
        // Doesn't stop between two half innings, as the server would go on by itself there.
        for (int i = 0; i < 30 || play.Match.Outs == 3; i++) Assert.True(play.Turn());
        // The last turns have to reach the server before it is restarted.
        rig.Step();
        string before = Sheet(play.Match);
        rig.Restart();
        setup = Again();
        play = new TurnPlayer(line, setup, 6);
        Assert.Equal(before, Sheet(play.Match));
        // Makes sure that the restart came well into the match, when there was something to lose.
        Assert.True(play.Match.Inning > 2);

        // The server refuses to end the match before it is over.
        byte End()
        {
            line.Send((ushort)PROTOCOL_TYPE_AX.N_MATCH_END);
            return line.Receive((ushort)PROTOCOL_TYPE_AX.E_SEASON_MATCH_END).ReadByte();
        }
        Assert.Equal((byte)ResultCode.TooEarly, End());
        // Turn returns false once there is nothing left to play.
        while (play.Turn()) { }
        Assert.Equal(ReckonedStep.End, play.Match.Step());
        Assert.Equal(0, End());
        // The second request for the end is refused. Together with the single entry in Ended
        // below, this shows that the match is rewarded once.
        Assert.NotEqual(0, End());
        Assert.Equal(Sheet(play.Match), Sheet(Assert.Single(TestMode.Ended).Result!));
        line.Dispose();
        line = Join(out byte refused);
        Assert.Equal((byte)ResultCode.TooLate, refused);
        line.Dispose();
    }

    /// <summary>Both clubs have replaced the same man, and after a restart the tables of the servers no longer have him.</summary>
    [Fact]
    public void A_man_who_is_no_longer_in_the_tables_is_replaced_in_each_club()
    {
        // Stands for a card that the tables don't have.
        const int Gone = 99;
        Begin();
        Speak(call =>
        {
            var match = Matches.Find(call, number)!;
            var stand = match.At(0);
            // Takes a man from a different place in each club, 2 and 6, so that a replacement
            // looked up in the wrong club or place would show.
            foreach (var (side, team, place) in new[] { (stand.Away, match.Setup.Away, 2), (stand.Home, match.Setup.Home, 6) })
            {
                var man = team.Players.Find(man => man.Slot == place)!;
                Assert.True(side.Change(1, InningType.Top, man.Card, team.Players.Find(static man => man.Slot >= MatchSide.Order)!.Card));
                // Puts the missing card into the team and into the recorded change at once, so
                // that both name the same man. This has to come after Change, which is called with
                // his real card.
                side.Changes[0] = side.Changes[0] with { Out = man.Card = Gone };
            }
            // Setup and progress are written straight to the row, because the servers read the
            // match from there after the restart.
            var body = new BodyWriter(new WireBuffer());
            match.Setup.Write(body);
            call.Db.Run("UPDATE running SET setup = ?2, progress = ?3 WHERE number = ?1", number, body.Written.ToArray(), RunningMatch.Store(stand.Progress));
        });
        rig.Restart();
        Speak(call =>
        {
            var match = Matches.Find(call, number)!;
            foreach (var (side, team) in new[] { (match.Progress!.Away, match.Setup.Away), (match.Progress.Home, match.Setup.Home) })
                Assert.Contains(Assert.Single(side.Changes).Out, team.Players.Select(static man => man.Card));
        });
    }

    /// <summary>Otherwise, each request for it would fail in the same way, and the lobby always asks for the season's game.</summary>
    [Fact]
    public void A_stored_game_that_can_t_be_read_is_dropped_and_the_season_goes_on()
    {
        Begin();
        Speak(call =>
        {
            // Copies the row of the running match into the season's mode, with a single byte in
            // place of the setup, which is too short to be read.
            call.Db.Run("INSERT INTO running (account, mode, number, place, setup, state, seed, pace, since) SELECT account, ?1, 1, place, x'00', state, seed, pace, since FROM running", (int)GameMode.Season);
            call.Db.Run("UPDATE season SET ordered = 3, remaining = 3");
        });
        // Without a restart the servers could answer from memory and wouldn't have to read the
        // broken row.
        rig.Restart();
        Speak(call =>
        {
            Matches.Settle(call, GameMode.Season);
            Assert.Equal(0, Servers.Seasons.ClubSeason.Of(call).Remaining);
            // The match of the other mode is still there, so only the unreadable one has been
            // dropped.
            Assert.NotNull(Matches.Find(call, number));
        });
    }

    /// <summary>A player of the away club uses a skill that he has learned and that lasts for some of these units.</summary>
    static (SkillCast Cast, SkillData Row) Cast(WireClient line, MatchSetup setup, params Skill.ActionType[] units)
    {
        // A skill counts as learned if its level in the setup is above 0, and its id comes from
        // the table of the card. The first fitting one is taken, and First throws if the away club
        // has none, so the tests depend on the cards of this computer team.
        var (man, skill, row) = (from player in setup.Away.Players from place in Enumerable.Range(0, SetupPlayer.SkillPlaces) where player.Skills[place] > 0
            let id = Ballclub.Servers.Clubs.Tables.CardSkills[player.Card].skill[place] where id > 0
            let about = Ballclub.Servers.Clubs.Tables.Skills[(id, player.Skills[place])] where units.Contains(about.actionType) select (player.Card, id, about)).First();
        var cast = new SkillCast((byte)FieldType.Away, man, skill);
        // Two casts go out in one list, but the tests expect only the first one in the release.
        // The second must not show up there.
        line.Send((ushort)PROTOCOL_TYPE_AX.N_MATCH_SKILLCAST, w => w.SerializeList([cast, new SkillCast(0, man, 1)], static (to, one) => one.Write(to)));
        return (cast, row);
    }

    /// <summary>
    /// One strike or one ball is one pitch in either case, so a skill that lasts for a single pitch
    /// has to end after this turn.
    /// </summary>
    [Theory, InlineData(1, 0), InlineData(0, 1)]
    public void A_pitch_is_one_whatever_is_called(byte strikes, byte balls)
    {
        Begin();
        using var line = Join(out _);
        var setup = Enter(line);
        Status(line, MatchPlayerStatus.Play);
        var (cast, row) = Cast(line, setup, Skill.ActionType.PitchCount);
        Assert.Equal(1, row.actionValue);
        line.Send((ushort)PROTOCOL_TYPE_AX.N_MATCH_TURN, new MatchTurn(new TurnState(0, 0, 0, strikes, balls, 1, 0, 0, 0), default, default, default, [], [], []).Write);
        Assert.Equal([cast], line.Receive((ushort)PROTOCOL_TYPE_AX.E_MATCH_SKILLRELEASE).ReadList(SkillCast.Read));
    }

    [Fact]
    public void A_skill_ends_when_its_time_has_been_played()
    {
        Begin();
        using var line = Join(out _);
        var setup = Enter(line);
        Status(line, MatchPlayerStatus.Play);
        var (cast, row) = Cast(line, setup, Skill.ActionType.InBat, Skill.ActionType.Inning);
        var play = new TurnPlayer(line, setup, 3);
        int counted = 0;
        // The unit depends on the skill. For InBat, a value of 2 means two turns. For Inning, the
        // inner loop plays until the half changes, so a value of 2 lasts for two half innings.
        for (; counted < row.actionValue; counted++)
        {
            int half = (int)play.Match.Half;
            do Assert.True(play.Turn());
            while (row.actionType == Skill.ActionType.Inning && (int)play.Match.Half == half);
        }
        Assert.Equal([cast], line.Receive((ushort)PROTOCOL_TYPE_AX.E_MATCH_SKILLRELEASE).ReadList(SkillCast.Read));
    }

    /// <summary>Each measurement includes the result of the last one, whether it was answered or not.</summary>
    [Fact]
    public void A_player_is_told_how_slow_his_connection_is()
    {
        Begin();
        using var line = Join(out _);
        var setup = Enter(line);
        Status(line, MatchPlayerStatus.Play);
        var play = new TurnPlayer(line, setup, 3);
        // Nothing has been measured before the first question, so it reports 0.
        Assert.Equal(0u, Measure(out uint echo));
        rig.Now += 2.5;
        line.Send((ushort)PROTOCOL_TYPE_AX.N_MATCH_LATENCY, w => w.Serialize(echo));
        // The answer has to arrive now, 2.5 seconds after the question. Without this step it would
        // be handled after the next 25 have passed, and the result would be too high.
        rig.Step();
        Assert.Equal(2500u, Measure(out _));
        // The second question was left unanswered. The 25 seconds until the next one then count as
        // the delay, which gives 25000 milliseconds.
        Assert.Equal(25000u, Measure(out _));

        uint Measure(out uint echo)
        {
            // The server asks after a turn once enough time has passed. The message holds the echo
            // to send back first, and then the result of the previous question.
            rig.Now += 25;
            Assert.True(play.Turn());
            var asked = line.Receive((ushort)PROTOCOL_TYPE_AX.E_MATCH_LATENCY);
            echo = asked.ReadUInt32();
            return asked.ReadUInt32();
        }
    }

    [Fact]
    public void Skills_and_equipment_of_cards_are_part_of_a_match()
    {
        const int Card = 20211101;
        // This has to be stored before Begin, which puts the home team together from the account.
        // The four bytes of bonuses are read as two pairs, (2, 3) and (0, 5).
        Arrange($"INSERT INTO node VALUES (?1, {Card}, 1, 2); INSERT INTO stuff (account, stuff, wearer, bonuses) VALUES (?1, 911, {Card}, x'02030005')");
        Begin();
        using var line = Join(out _);
        var player = Enter(line).Home.Players.Find(static player => player.Card == Card)!;
        Assert.Equal([(1, (byte)2)], player.Nodes);
        var (stuff, bonuses) = Assert.Single(player.Stuff);
        Assert.Equal(911, stuff);
        Assert.Equal([new StatBonus(2, 3), new StatBonus(0, 5)], bonuses);
    }
}
