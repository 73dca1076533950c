/*
 * Drives one player through season, ranked and campaign matches while a countdown interrupts him
 * at random steps. Step moves the rig's clock and throws Killed when the countdown ends. The test
 * catches it, lets the match connection, the whole client or the servers die, and goes on with the
 * next mode. Season, Ranked and Campaign start from what the server reports, so they can be called
 * again after an interruption at any point. At the end MatchBooks checks the account against the
 * log and the matches in begun.
 */
using Ballclub.Campaign;
using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Pvp;
using Ballclub.Season;
using Ballclub.Servers.Games;

namespace Ballclub.Tests;

/// <summary>
/// A player goes through matches of every mode. He watches some of them, plays others and takes his rewards. Again and again, his
/// game, his connection or the servers die, and he comes back and goes on. In the end, all results and rewards have to add up.
/// </summary>
public sealed class KilledMatchTests : IDisposable
{
    /// <summary>How often something dies. The default is enough for everyday runs; BALLCLUB_KILLS=50 takes longer.</summary>
    static readonly int kills = int.TryParse(Environment.GetEnvironmentVariable("BALLCLUB_KILLS"), out int n) ? n : 10;

    /// <summary>
    /// Seconds of the rig's clock for each step. Fifty steps of play make one second, whereas a
    /// watched match moves on by a second with each step.
    /// </summary>
    const double PlayTempo = 0.02, WatchTempo = 1;

    /// <summary>Thrown at the moment at which something dies.</summary>
    sealed class Killed : Exception;

    readonly Rig rig = new();
    readonly IDisposable listening;
    /// <summary>
    /// Filled by the capture that the constructor starts. Its last line goes into the failure
    /// messages, where it may tell why a connection was closed.
    /// </summary>
    readonly List<string> log;
    /// <summary>
    /// The numbers of the matches whose address arrived. It is a set, so a match that is announced
    /// again after a reconnection counts once.
    /// </summary>
    readonly HashSet<int> begun = [];

    Chance chance = new(1);
    WireClient? game, match;
    /// <summary>The number of steps until something dies.</summary>
    int left = int.MaxValue;
    /// <summary>The seconds that pass with each step.</summary>
    double tempo = PlayTempo;
    double heartBeat;
    /// <summary>
    /// Set by Await when a match is announced, and cleared by Join once it is used, so that the
    /// next Join waits for a new one.
    /// </summary>
    MatchAddress? address;
    int played;

    public KilledMatchTests() => listening = Log.Capture(out log);

    public void Dispose()
    {
        match?.Dispose();
        game?.Dispose();
        listening.Dispose();
        rig.Dispose();
    }

    /// <summary>
    /// Both clients are given this method, so Killed can come up in the middle of a request and not
    /// just between two of them.
    /// </summary>
    void Step()
    {
        rig.Now += tempo;
        rig.Step();
        // With left at 3, the third call throws, after the servers have done their step. Between
        // the rounds left is int.MaxValue, which is never reached.
        if (--left == 0) throw new Killed();
        // A client that only watches sends nothing but heartbeats.
        if (tempo < WatchTempo || rig.Now < heartBeat) return;
        // The next heartbeat is due ten seconds later by the rig's clock, not by real time.
        heartBeat = rig.Now + 10;
        foreach (var line in (ReadOnlySpan<WireClient?>)[game, match]) line?.Send((ushort)PROTOCOL_SYSTEM.HEART_BEAT, static w => w.Serialize(0));
    }

    // --- At the game server

    void SignIn()
    {
        game = new WireClient(rig.Servers.Game.Address.Port, Step);
        Assert.True(game.Introduce());
        Assert.Equal(0, game.Login(rig.SignIn()).Code);
    }

    /// <summary>The answer that was expected when something died.</summary>
    PROTOCOL_TYPE? open;

    /// <summary>
    /// An answer has the number of its request plus one. If Killed is thrown while waiting, open
    /// keeps that number, and the test knows that an answer is still on its way.
    /// </summary>
    PacketRead Ask(PROTOCOL_TYPE id, Action<BodyWriter>? write = null)
    {
        game!.Send(id, write);
        open = id + 1;
        var answer = Await(id + 1);
        open = null;
        return answer;
    }

    /// <summary>
    /// Returns the first message of this type and drops those before it, except that the address of
    /// a match is noted in passing.
    /// </summary>
    PacketRead Await(PROTOCOL_TYPE id)
    {
        while (true)
        {
            var message = game!.Receive() ?? throw new IOException($"closed before {id} came: {log.LastOrDefault()}");
            if (message.GetPacketType() == (ushort)PROTOCOL_TYPE.E_MATCH_SERVER)
            {
                // The rest of the message is wrapped anew as a message of the game server. The
                // original still goes through the comparison below, since Join waits for this very
                // type.
                var news = new PacketRead(SERVER_TYPE.GSERVER, message.GetPacketType(), message.ReadBytes(message.Left));
                Assert.Equal(0, news.ReadByte());
                address = MatchAddress.Read(news);
                begun.Add(address.Value.Number);
            }
            if (message.GetPacketType() == (ushort)id) return message;
        }
    }

    PacketRead Do(PROTOCOL_TYPE id, Action<BodyWriter>? write = null)
    {
        var answer = Ask(id, write);
        // The id is compared along with the code only so that a failure names the request. The
        // caller reads on behind the code byte.
        Assert.Equal((id, 0), (id, answer.ReadByte()));
        return answer;
    }

    // --- Matches

    /// <summary>Null if the match has ended in the meantime.</summary>
    MatchSetup? Join(GameMode mode)
    {
        // The address of an earlier match may arrive first.
        while (address?.Mode != mode) Await(PROTOCOL_TYPE.E_MATCH_SERVER);
        match?.Dispose();
        match = new WireClient(address!.Value.Port, Step);
        Assert.True(match.Introduce());
        int number = address.Value.Number;
        // Used up from here on. If it stayed, the next Join of this mode would go to the old match
        // without waiting.
        address = null;
        // The only refusal that is accepted is TooLate, which means that the match ended before
        // the player got there.
        if (match.Login(rig.SignIn(), number) is var code and not 0)
        {
            Assert.Equal((byte)ResultCode.TooLate, code);
            return null;
        }
        // The clock stands still, since a player who takes over a match has to do so before its next step.
        tempo = 0;
        // The match data is sent in response to this status. Ranked matches may put
        // E_PVP_MATCH_DATA in front of it, which is skipped.
        Status(MatchPlayerStatus.Init);
        var message = Next();
        while ((PROTOCOL_TYPE_AX)message.GetPacketType() is PROTOCOL_TYPE_AX.E_PVP_MATCH_DATA) message = Next();
        // If the club rests in a round, there is no match, only its end.
        return message.GetPacketType() == (ushort)PROTOCOL_TYPE_AX.E_MATCH_DATA ? MatchSetup.Read(message) : null;
    }

    void Status(MatchPlayerStatus status) => match!.Send((ushort)PROTOCOL_TYPE_AX.N_USER_STATUS, w => w.Serialize((byte)status));

    PacketRead Next()
    {
        while (true)
        {
            // A closed line is a failure of the test: only Killed is caught there, so this
            // exception ends it.
            var message = match!.Receive() ?? throw new IOException($"the match server has closed the line: {log.LastOrDefault()}");
            if (message.GetPacketType() != (ushort)PROTOCOL_SYSTEM.HEART_BEAT) return message;
        }
    }

    /// <summary>Watches until one of these messages comes.</summary>
    void WatchTo(params ReadOnlySpan<PROTOCOL_TYPE_AX> ends)
    {
        // The fast clock also turns on the heartbeats in Step. If Killed is thrown in the loop,
        // the tempo is not set back here but by the test.
        tempo = WatchTempo;
        while (!ends.Contains((PROTOCOL_TYPE_AX)Next().GetPacketType())) { }
        tempo = PlayTempo;
    }

    /// <summary>Plays the match to its end, or until the player leaves it.</summary>
    void Play(MatchSetup setup, params ReadOnlySpan<PROTOCOL_TYPE_AX> ends)
    {
        // Some matches are only watched, and those that are joined at three outs always are. The
        // draw comes first, so it is made in either case and the sequence of chance stays the
        // same.
        bool isSeen = chance.Range(0, 3) == 0 || setup.Outs == 3;
        if (isSeen)
        {
            match!.Send((ushort)PROTOCOL_TYPE_AX.N_MATCH_SYNC);
            WatchTo(ends);
            return;
        }
        Status(MatchPlayerStatus.Play);
        // The tempo is still 0 from Join, so the servers get a step to take in the status before
        // the clock moves on.
        Step();
        tempo = PlayTempo;
        // The seed comes from chance, so the seed of the test also decides the turns.
        var player = new TurnPlayer(match!, setup, (ulong)chance.Range(0, int.MaxValue));
        while (player.Turn()) Step();
        // When no turn is left, the client's own reckoning must have reached the end too, before
        // it reports the end to the server.
        Assert.Equal(ReckonedStep.End, player.Match.Step());
        match!.Send((ushort)PROTOCOL_TYPE_AX.N_MATCH_END);
        WatchTo(ends);
        played++;
    }

    // --- The modes

    void Season()
    {
        // Each call does what the current series asks for and then collects open rewards. The loop
        // in the test calls it again for the next stage.
        var state = SeasonState.Read(Do(PROTOCOL_TYPE.R_SEASON_LOAD));
        switch (state.Series)
        {
            case SeriesType.LEVEL_SELECT:
                Do(PROTOCOL_TYPE.R_SEASON_LEVELOPEN, static w => w.SerializeList([(byte)1], static (to, level) => to.Serialize(level)));
                Do(PROTOCOL_TYPE.R_SEASON_LEVELSELECT, static w => w.Serialize((byte)1));
                break;
            case SeriesType.PENNANT_RACE or SeriesType.POSTSEASON_PLAYOFF or SeriesType.POSTSEASON_FINAL:
                // Only without a Remaining is a new match started. Otherwise the player takes up
                // the one that an interruption left behind.
                if (state.Remaining == 0) Do(PROTOCOL_TYPE.R_SEASON_MATCHSTART, w => w.Serialize((byte)chance.Range(1, 4)));
                // Now and then he stays away for up to some minutes instead of joining. The
                // address is forgotten, because the match may be over by then.
                if (chance.Range(0, 4) == 0)
                {
                    rig.Passed += TimeSpan.FromSeconds(chance.Range(0, 400));
                    address = null;
                }
                else if (Join(GameMode.Season) is { } setup) Play(setup, PROTOCOL_TYPE_AX.E_SEASON_ROUND_END, PROTOCOL_TYPE_AX.E_POSTSEASON_ROUND_END, PROTOCOL_TYPE_AX.E_POSTSEASON_SERIES_END);
                break;
            case SeriesType.PENNANT_RACE_END: Do(PROTOCOL_TYPE.R_SEASON_PANNENTRACE_END); break;
            case SeriesType.PENNANT_RACE_TROPHY:
                for (var type = SeasonTrophyReward.TrophyType.ERA; type < SeasonTrophyReward.TrophyType.Max; type++) Do(PROTOCOL_TYPE.R_SEASON_PANNENTRACE_TROPHY_REWARD, w => w.Serialize((byte)type));
                break;
            case SeriesType.POSTSEASON_END: Do(PROTOCOL_TYPE.R_POSTSEASON_END); break;
            case SeriesType.SEASON_CLEARREWARD: Do(PROTOCOL_TYPE.R_SEASON_REWARD_CLEAR); break;
            case SeriesType.SEASON_END: Do(PROTOCOL_TYPE.R_SEASON_END); break;
        }
        // The next season forgets rewards that weren't taken.
        if (state.Series is SeriesType.SEASON_END or SeriesType.LEVEL_SELECT) return;
        foreach (var series in (ReadOnlySpan<SeriesType>)[SeriesType.PENNANT_RACE, SeriesType.POSTSEASON_PLAYOFF, SeriesType.POSTSEASON_FINAL])
            foreach (var round in RoundResults.Read(Do(PROTOCOL_TYPE.R_SEASON_ROUND, w => w.Serialize((int)series))).Games.FindAll(static game => !game.IsRewarded))
            {
                // The request for the offer and the one that takes it start with the same two
                // numbers.
                void Name(BodyWriter to)
                {
                    to.Serialize((int)series);
                    to.Serialize(round.Round);
                }
                var offer = RoundRewardOffer.Read(Do(PROTOCOL_TYPE.R_SEASON_ROUNDREWARD, Name));
                Do(PROTOCOL_TYPE.R_SEASON_ROUNDREWARDUPDATE, to =>
                {
                    // The offered cards are sent back as the choice. If something dies between the
                    // two requests, the round is still listed as unrewarded and gets its turn in a
                    // later call.
                    Name(to);
                    WriteCards(to, offer.Reward);
                });
            }
    }

    void Ranked()
    {
        if (!RankedState.Read(Do(PROTOCOL_TYPE.R_PVP_LOAD)).IsPlaying)
        {
            var open = Do(PROTOCOL_TYPE.R_PVP_MATCH_TEAM_LIST).ReadList(RankedOpponent.Read).FindAll(static opponent => opponent.State == OpponentState.Play);
            // Without an opponent left to play, a new list is drawn, and the next call picks from
            // it.
            if (open.Count == 0)
            {
                Do(PROTOCOL_TYPE.R_PVP_MATCH_TEAM_REROLL);
                return;
            }
            Do(PROTOCOL_TYPE.R_PVP_MATCH_START, new RankedStart(open[0].Slot, 0).Write);
        }
        if (Join(GameMode.Pvp) is { } setup) Play(setup, PROTOCOL_TYPE_AX.E_PVP_MATCH_END);
        foreach (var round in Do(PROTOCOL_TYPE.R_PVP_ROUND).ReadList(RankedRound.Read))
        {
            // The account of this test has the number 1, and it may be on either side.
            var (own, other) = round.Home.User == 1 ? (round.Home, round.Away) : (round.Away, round.Home);
            // A draw is rewarded as well: 3 to 3 passes, 2 to 3 doesn't.
            if (!round.IsRewarded && own.Runs >= other.Runs)
            {
                var offer = RankedPayOffer.Read(Do(PROTOCOL_TYPE.R_PVP_ROUND_REWARD, to => to.Serialize(round.Number)));
                Do(PROTOCOL_TYPE.R_PVP_ROUND_REWARD_UPDATE, to =>
                {
                    to.Serialize(round.Number);
                    WriteCards(to, offer.Reward);
                });
            }
        }
    }

    static void WriteCards(BodyWriter to, RoundReward reward) => to.SerializeList(reward.Cards, static (to, card) => to.Serialize(card.Card));

    void Campaign()
    {
        Do(PROTOCOL_TYPE.R_CAMPAIGN_NEW_CHAPTER, static w => w.SerializeList([1], static (to, chapter) => to.Serialize(chapter)));
        // Ask instead of Do, because this answer starts with an int and not with a code byte.
        var answer = Ask(PROTOCOL_TYPE.R_CAMPAIGN_STAGE, static w => w.Serialize(1));
        answer.ReadInt32();
        var stages = answer.ReadList(StageProgress.Read);
        // A client takes the reward for a won stage by itself if it is still due.
        if (stages.Find(static stage => stage is { IsComplete: true, IsClearRewarded: false }) is { Stage: > 0 } waiting) Do(PROTOCOL_TYPE.R_CAMPAIGN_STAGE_CLEARREWARD, w => w.Serialize(waiting.Stage));
        // Find returns a default value if no stage is open, which the pattern Stage > 0 rejects.
        // Then the first stage is played once more.
        int next = stages.Find(static stage => !stage.IsComplete) is { Stage: > 0 } open ? open.Stage : stages[0].Stage;
        Do(PROTOCOL_TYPE.R_CAMPAIGN_MATCH_START, new StageStart(next, 0, 0).Write);
        var setup = Join(GameMode.Campaign)!;
        match!.Send((ushort)PROTOCOL_TYPE_AX.N_MATCH_SYNC);
        var player = new TurnPlayer(match, setup, (ulong)chance.Range(0, int.MaxValue));
        // At most five turns are played, fewer if the third out comes first.
        for (int i = 0; i < 5 && player.Match.Outs < 3 && player.Turn(); i++) Step();
        var row = Servers.Clubs.Tables.Stages[next];
        // The first goal is reported with val1 of the stage's row, any other with val2, so each is
        // reported with the very value that the table names.
        var goals = Servers.Clubs.Tables.StageGoals[row.stageType].lstQuests.Select((goal, i) => ((int)goal.type, i == 0 ? row.val1 : row.val2)).ToList();
        match.Send((ushort)PROTOCOL_TYPE_AX.N_MATCH_TURN, new MatchTurn(default, default, default, default, [], [], goals).Write);
        match.Send((ushort)PROTOCOL_TYPE_AX.N_MATCH_END);
        Assert.Equal((ushort)PROTOCOL_TYPE_AX.E_CAMPAIGN_MATCH_END, Next().GetPacketType());
        played++;
    }

    // --- The test

    [Theory, InlineData(1), InlineData(2)]
    public void Whatever_dies_during_a_match_nothing_is_lost_or_given_twice(int seed)
    {
        chance = new Chance((ulong)seed);
        game = new WireClient(rig.Servers.Game.Address.Port, Step);
        Assert.True(game.Introduce());
        game.Login(rig.SignIn());
        Do(PROTOCOL_TYPE.R_ACCOUNT_CREATE, static w => w.Serialize(1));
        Do(PROTOCOL_TYPE.R_PVP_LOAD);
        // The books have to be opened before the first match, since Check compares with them at
        // the end.
        Assert.True(rig.Servers.Game.Speak(1, rig.Moment, MatchBooks.Open));

        var ways = new Dictionary<string, int>();
        for (int i = 0; i < kills; i++)
        {
            // The modes take turns. Ten rounds make four of the season and three each of the
            // others.
            var (mode, go) = (i % 3) switch { 0 => ("season", (Action)Season), 1 => ("ranked", Ranked), _ => ("campaign", Campaign) };
            left = chance.Range(1, 400);
            try
            {
                // Only an exception leads out of this loop. Killed ends the round, anything else
                // fails the test.
                while (true)
                {
                    if (game == null) SignIn();
                    go();
                    match?.Dispose();
                    match = null;
                    tempo = PlayTempo;
                }
            }
            catch (Killed) { }
            // The countdown is switched off first, because waiting for a late answer below may
            // step as well.
            left = int.MaxValue;
            tempo = PlayTempo;
            address = null;
            string who = chance.Range(0, 3) switch { 0 => "line", 1 => "client", _ => "servers" };
            ways[$"{who} in {mode}"] = ways.GetValueOrDefault($"{who} in {mode}") + 1;
            if (who == "servers") rig.Restart();
            match?.Dispose();
            match = null;
            // If just the match line broke, the game connection is kept, unless its GameToken is
            // still 0. A kept one first fetches the open answer, which could otherwise be taken
            // for the answer to a later request.
            if (who != "line" || game?.GameToken == 0)
            {
                game?.Dispose();
                game = null;
            }
            else if (open is { } late) Await(late);
            open = null;
            // Often no time passes at all, otherwise up to several minutes, so he returns both
            // during a match and after it.
            rig.Passed += TimeSpan.FromSeconds(chance.Range(0, 3) * chance.Range(0, 200));
            // With no step at all, the player is back before the servers have had a turn to notice
            // the closed lines.
            for (int step = chance.Range(0, 3); step > 0; step--) rig.Step();
        }

        // Matches that are still running have to end.
        if (game == null) SignIn();
        // A connection that died may still have messages on the way. The match only goes on by the clock after the last of them.
        bool isOver = false;
        for (int i = 0; i < 10 && !isOver; i++)
        {
            rig.Passed += TimeSpan.FromHours(2);
            Do(PROTOCOL_TYPE.R_SEASON_LOAD);
            Do(PROTOCOL_TYPE.R_PVP_LOAD);
            // Only season and ranked matches are waited for. The loop ends as soon as neither is
            // found.
            Assert.True(rig.Servers.Game.Speak(1, rig.Moment, call => isOver = Matches.Find(call, GameMode.Season) == null && Matches.Find(call, GameMode.Pvp) == null));
        }
        Assert.True(rig.Servers.Game.Speak(1, rig.Moment, call => MatchBooks.Check(call, log, begun)), log.LastOrDefault());
        TestContext.Current.SendDiagnosticMessage($"{begun.Count} matches begun, {played} played to their end; killed: {string.Join(", ", ways.Select(static way => $"{way.Value} x {way.Key}"))}");
    }
}
