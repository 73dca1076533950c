using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Season;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;
using Ballclub.Servers.Seasons;

namespace Ballclub.Servers.Requests;

/// <summary>A request about the season. Before it is handled, all games whose time is over are finished.</summary>
abstract class SeasonRequest : Request
{
    // These results are kept even if the request is refused. Otherwise the games would be simulated again with other results, and
    // a player could repeat the request until he has won.
    public sealed override void CatchUp(Call call) => Matches.Settle(call, GameMode.Season);

    public sealed override ResultCode Run(Call call) => Run(call, ClubSeason.Of(call));

    private protected abstract ResultCode Run(Call call, ClubSeason season);

    /// <summary>Moves the season to its next stage, which is all that the answer contains.</summary>
    private protected static ResultCode GoOn(Call call, ClubSeason season, SeriesType to)
    {
        season.GoOn(to);
        season.Save(call);
        call.Answer.Serialize((int)season.Series);
        return ResultCode.Success;
    }
}

/// <summary>Returns the state of the season. If a game is running, the address of its server is sent as well.</summary>
[Serves(PROTOCOL_TYPE.R_SEASON_LOAD)]
sealed class SeasonLoad : SeasonRequest
{
    private protected override ResultCode Run(Call call, ClubSeason season)
    {
        new SeasonState(season.Series, season.Team, (byte)season.Difficulty, season.Round, season.Match, (byte)season.Ordered, (byte)season.Remaining,
            SeasonMatches.GameSeconds(call, season), (byte)season.Roster, Standings.Of(call), SeasonBook.Lines(call)).Write(call.Answer);
        Matches.Announce(call, GameMode.Season);
        return ResultCode.Success;
    }
}

// --- Before the season

/// <summary>Returns the open difficulties and the player's results at each of them.</summary>
[Serves(PROTOCOL_TYPE.R_SEASON_LEVELLIST)]
sealed class SeasonLevels : Request
{
    public override ResultCode Run(Call call)
    {
        call.Answer.SerializeList(Difficulties.Of(call), static (to, level) => level.Write(to));
        return ResultCode.Success;
    }
}

/// <summary>The client reports difficulties that could be opened. Their conditions are checked again here.</summary>
[Serves(PROTOCOL_TYPE.R_SEASON_LEVELOPEN)]
sealed class SeasonLevelOpen : Request
{
    List<byte> levels = [];

    public override void Read(PacketRead body) => levels = body.ReadList(static level => level.ReadByte());

    public override ResultCode Run(Call call)
    {
        foreach (byte level in levels)
            if (!Difficulties.Open(call, level)) return ResultCode.NotOpen;
        call.Answer.SerializeList(levels, static (to, level) => to.Serialize(level));
        return ResultCode.Success;
    }
}

/// <summary>Chooses the club for the next season. Changing the club costs money.</summary>
[Serves(PROTOCOL_TYPE.R_SEASON_UPDATE_TEAM)]
sealed class SeasonTeamChange : SeasonRequest
{
    int team;

    public override void Read(PacketRead body) => team = body.ReadInt32();

    private protected override ResultCode Run(Call call, ClubSeason season)
    {
        if (Tables.SeasonClubs.Find(team) is not { } club) return ResultCode.NotValid;
        if (season.Series != SeriesType.LEVEL_SELECT) return ResultCode.InUse;
        if (team != season.Team && !Goods.Pay(call, club.moneyType, club.moneyValue)) return ResultCode.NotEnoughMoney;
        season.Team = team;
        season.Save(call);
        new SeasonClub(team, Goods.Gold(call), Goods.Cash(call)).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Begins a season.</summary>
[Serves(PROTOCOL_TYPE.R_SEASON_LEVELSELECT)]
sealed class SeasonLevelSelect : SeasonRequest
{
    byte level;

    public override void Read(PacketRead body) => level = body.ReadByte();

    private protected override ResultCode Run(Call call, ClubSeason season)
    {
        if (season.Series != SeriesType.LEVEL_SELECT) return ResultCode.InUse;
        if (!Difficulties.MayEnter(call, level)) return ResultCode.NotOpen;
        Difficulties.ForgetRewards(call);
        season.Begin(call, level);
        call.Answer.Serialize(level);
        return ResultCode.Success;
    }
}

// --- At any time

[Serves(PROTOCOL_TYPE.R_SEASON_UPDATE_ROSTERNO)]
sealed class SeasonRosterChange : SeasonRequest
{
    byte roster;

    public override void Read(PacketRead body) => roster = body.ReadByte();

    private protected override ResultCode Run(Call call, ClubSeason season)
    {
        if (roster >= LineupRules.Rosters) return ResultCode.NotValid;
        season.Roster = roster;
        season.Save(call);
        call.Answer.Serialize(roster);
        return ResultCode.Success;
    }
}

/// <summary>Gives up the season at any stage. If a game is running, it is deleted.</summary>
[Serves(PROTOCOL_TYPE.R_SEASON_CANCEL)]
sealed class SeasonCancel : SeasonRequest
{
    private protected override ResultCode Run(Call call, ClubSeason season)
    {
        if (season.Series == SeriesType.LEVEL_SELECT) return ResultCode.AlreadyDone;
        Matches.Drop(call, GameMode.Season);
        Difficulties.ForgetRewards(call);
        return GoOn(call, season, SeriesType.LEVEL_SELECT);
    }
}
