using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Servers.Games;

namespace Ballclub.Servers.Requests;

/// <summary>
/// A player connects to his match. The number of the match, which he got from the game server, must belong to the account of
/// his sign-in with the publisher.
/// </summary>
[Serves(PROTOCOL_TYPE_AX.R_ACCOUNT_LOGIN, ForStrangers = true)]
sealed class MatchSignIn : Request
{
    MatchLogin login;

    public override void Read(PacketRead body) => login = MatchLogin.Read(body);

    public override ResultCode Run(Call call)
    {
        if (call.Publisher.FindMember(login.Player.Token) is not { } member) return ResultCode.NotValid;
        long account = call.Db.Value<long>("SELECT id FROM account WHERE member = ?1 AND NOT blocked", member);
        if (account == 0) return ResultCode.NotValid;
        call.SignIn(account);
        if (Matches.Find(call, login.Number) is not { } match) return ResultCode.TooLate;
        call.Matches.Watchers[account] = new MatchKeeper.Watcher(match.Number, match.Mode) { Measured = call.Now.Seconds };
        var (host, port) = call.AddressOf(SERVER_TYPE.ASERVER);
        new MatchWelcome((int)account, host, port).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>A message about the match that the player is connected to.</summary>
abstract class MatchNotice : Request
{
    private protected MatchKeeper.Watcher? watcher;

    public sealed override ResultCode Run(Call call)
    {
        watcher = call.Matches.Of(call.Account);
        // The client may still send messages about a match that has just ended.
        return watcher != null && Matches.Find(call, watcher.Number) is { } match ? Run(call, watcher, match) : ResultCode.TooLate;
    }

    private protected abstract ResultCode Run(Call call, MatchKeeper.Watcher watcher, RunningMatch match);
}

/// <summary>The client is ready, the player takes control of the match, or he goes back to watching.</summary>
[Serves(PROTOCOL_TYPE_AX.N_USER_STATUS)]
sealed class UserStatus : MatchNotice
{
    MatchPlayerStatus status;

    public override void Read(PacketRead body) => status = (MatchPlayerStatus)body.ReadByte();

    private protected override ResultCode Run(Call call, MatchKeeper.Watcher watcher, RunningMatch match)
    {
        // A message from before the set-up was sent belongs to the match before this one.
        if (!watcher.IsSetUp && status != MatchPlayerStatus.Init) return ResultCode.Success;
        switch (status)
        {
            case MatchPlayerStatus.Init when !watcher.IsSetUp: Watching.SetUp(call, watcher); break;
            case MatchPlayerStatus.Play when match.State != MatchState.Played: Watching.Hold(call, watcher, match); break;
            case MatchPlayerStatus.View when call.Matches[match.Mode].WhenLeft != WhenLeft.Fails && match.State != MatchState.Watched: Watching.Begin(call, watcher, match); break;
        }
        return ResultCode.Success;
    }
}

/// <summary>
/// The player starts watching. In a stage of the campaign, it starts the time for the goal instead. Each part of the stage sends
/// it again, and the time starts again.
/// </summary>
[Serves(PROTOCOL_TYPE_AX.N_MATCH_SYNC)]
sealed class MatchSync : MatchNotice
{
    private protected override ResultCode Run(Call call, MatchKeeper.Watcher watcher, RunningMatch match)
    {
        if (match.State == MatchState.Waiting) Watching.Begin(call, watcher, match);
        else if (call.Matches[match.Mode].WhenLeft == WhenLeft.Fails)
        {
            match.Since = call.Now.Date.ToOADate();
            Matches.Save(call, match);
        }
        return ResultCode.Success;
    }
}

/// <summary>How well the pitcher released the ball. The server doesn't use it.</summary>
[Serves(PROTOCOL_TYPE_AX.N_MATCH_PITCH)]
sealed class MatchPitch : Request
{
    public override void Read(PacketRead body) => body.ReadByte();
    public override ResultCode Run(Call call) => ResultCode.Success;
}

/// <summary>The client reports a pitch.</summary>
[Serves(PROTOCOL_TYPE_AX.N_MATCH_TURN)]
sealed class MatchTurnReport : MatchNotice
{
    MatchTurn turn = null!;

    public override void Read(PacketRead body) => turn = MatchTurn.Read(body);

    private protected override ResultCode Run(Call call, MatchKeeper.Watcher watcher, RunningMatch match)
    {
        if (match.State != MatchState.Played) return ResultCode.NotValid;
        var play = match.At(0);
        int pitches = play.Defence.PitchCount;
        bool hasBatted = play.Take(turn);
        ActiveSkills.Count(call, match, ActiveSkills.CallOf(turn, hasBatted, match.Strikes, match.Balls),
            turn.State.PitchCount > pitches ? Skill.ActionType.PitchCount : Skill.ActionType.None, hasBatted ? Skill.ActionType.InBat : Skill.ActionType.None);
        (match.Progress, match.Strikes, match.Balls) = (play.Progress, turn.State.Strikes, turn.State.Balls);
        if (turn.Goals.Count > 0) match.Goals = turn.Goals;
        Matches.Save(call, match);
        MatchLatency.Measure(call, watcher);
        return ResultCode.Success;
    }
}

[Serves(PROTOCOL_TYPE_AX.R_MATCH_PLAYER_CHANGE)]
sealed class MatchPlayerChange : MatchNotice
{
    ChangeRequest wanted = null!;

    public override void Read(PacketRead body) => wanted = ChangeRequest.Read(body);

    private protected override ResultCode Run(Call call, MatchKeeper.Watcher watcher, RunningMatch match)
    {
        if (match.State != MatchState.Played || wanted.Side > FieldType.Home) return ResultCode.NotValid;
        var play = match.At(0);
        foreach (var (outCard, inCard) in wanted.Changes)
            if (!play.TakeChange(wanted.Side, outCard, inCard)) return ResultCode.NotValid;
        match.Progress = play.Progress;
        Matches.Save(call, match);
        new MatchChanges(wanted.Side, (wanted.Side == FieldType.Home ? play.Home : play.Away).Changes[^wanted.Changes.Count..]).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Begins the next half-inning. The client waits for an answer, even if the request is refused.</summary>
[Serves(PROTOCOL_TYPE_AX.R_MATCH_INNING_CHANGE)]
sealed class MatchInningChange : MatchNotice
{
    // The request may name the half that begins or the one that ends. The server ignores it, as it counts by itself.
    public override void Read(PacketRead body) => HalfInning.Read(body);

    private protected override ResultCode Run(Call call, MatchKeeper.Watcher watcher, RunningMatch match)
    {
        if (match.State != MatchState.Played) return ResultCode.NotValid;
        var play = match.At(0);
        if (!play.TakeInning()) return ResultCode.NotValid;
        (match.Progress, match.Strikes, match.Balls) = (play.Progress, 0, 0);
        ActiveSkills.Count(call, match, Skill.ActionType.Inning);
        Matches.Save(call, match);
        new HalfInning(play.Half, (byte)play.Inning).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Skills in the player's match have taken effect. This is sent before every pitch, usually with an empty list.</summary>
[Serves(PROTOCOL_TYPE_AX.N_MATCH_SKILLCAST)]
sealed class MatchSkillCast : MatchNotice
{
    List<SkillCast> cast = [];

    public override void Read(PacketRead body) => cast = body.ReadList(SkillCast.Read);

    private protected override ResultCode Run(Call call, MatchKeeper.Watcher watcher, RunningMatch match)
    {
        if (cast.Count == 0 || match.State != MatchState.Played) return ResultCode.Success;
        ActiveSkills.Begin(match, cast);
        Matches.Save(call, match);
        return ResultCode.Success;
    }
}

/// <summary>
/// The player's match is over. The client waits for the message with which its game mode ends a match. So it must be sent at
/// once, even if there is nothing to end.
/// </summary>
[Serves(PROTOCOL_TYPE_AX.N_MATCH_END)]
sealed class MatchEnd : MatchNotice
{
    RunningMatch? ended;

    private protected override ResultCode Run(Call call, MatchKeeper.Watcher watcher, RunningMatch match)
    {
        ended = match;
        if (match.State != MatchState.Played) return ResultCode.NotValid;
        var play = match.At(0);
        if (!play.TakeEnd() && call.Matches[match.Mode].WhenLeft != WhenLeft.Fails) return ResultCode.TooEarly;
        Matches.End(call, match, play, call.Now.Date.ToOADate());
        Watching.Follow(call, watcher);
        watcher.Last = call.Matches[match.Mode].EndOf(match);
        return ResultCode.Success;
    }

    public override void OnRefused(Call call, ResultCode code)
    {
        if ((ended != null ? call.Matches[ended.Mode].EndOf(ended) : watcher?.Last) is { } id and not 0) call.Push(id).Serialize((byte)code);
    }
}

/// <summary>
/// Measures the delay of a player's connection from time to time. Each message also contains the result of the last measurement,
/// and the client warns the player if the connection stays slow.
/// </summary>
[Serves(PROTOCOL_TYPE_AX.N_MATCH_LATENCY)]
sealed class MatchLatency : Request
{
    /// <summary>Seconds between two measurements.</summary>
    const double Every = 20;

    uint asked;

    public override void Read(PacketRead body) => asked = body.ReadUInt32();

    public override ResultCode Run(Call call)
    {
        if (call.Matches.Of(call.Account) is { } watcher) watcher.Delay = Clock(call) - asked;
        return ResultCode.Success;
    }

    static uint Clock(Call call) => (uint)(long)(call.Now.Seconds * 1000);

    public static void Measure(Call call, MatchKeeper.Watcher watcher)
    {
        double since = call.Now.Seconds - watcher.Measured;
        if (since < Every) return;
        var to = call.Push(PROTOCOL_TYPE_AX.E_MATCH_LATENCY);
        to.Serialize(Clock(call));
        to.Serialize(watcher.Delay ?? (uint)(since * 1000));
        (watcher.Measured, watcher.Delay) = (call.Now.Seconds, null);
    }
}
