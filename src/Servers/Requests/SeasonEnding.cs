/*
 * Takes a season from the end of its regular rounds through awards, post-season result and clear
 * reward, back to the choice of a difficulty. The stage in season.Series controls the path: a
 * request that pays or moves on first compares it with the stage it belongs to, and answers
 * NotOpen otherwise. Moving the stage in the same request as the payment is what keeps a reward
 * from being paid twice. Requests that only list awards, bracket or goals check no stage. The base
 * class has already settled finished games and loaded the season when Run begins.
 */
using Ballclub.Net;
using Ballclub.Season;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Seasons;

namespace Ballclub.Servers.Requests;

// The stages between the last round of the regular season and the choice of the next season. Each can only be reached from
// the one before, and only once.

[Serves(PROTOCOL_TYPE.R_SEASON_PANNENTRACE_END)]
sealed class PennantRaceEnd : SeasonRequest
{
    private protected override ResultCode Run(Call call, ClubSeason season)
    {
        if (season.Series != SeriesType.PENNANT_RACE_END) return ResultCode.NotOpen;
        // The first entry of the standings is the leader. The mission counts once per season,
        // because GoOn leaves this stage right after.
        if (Standings.Of(call)[0].Team == season.Team) Missions.Count(call, MissionType.SeasonPennantRaceVictory);
        return GoOn(call, season, SeriesType.PENNANT_RACE_TROPHY);
    }
}

[Serves(PROTOCOL_TYPE.R_SEASON_PANNENTRACE_TROPHY)]
sealed class Trophies : SeasonRequest
{
    private protected override ResultCode Run(Call call, ClubSeason season)
    {
        call.Answer.SerializeList(Awards.Of(call, season), static (to, place) => place.Write(to));
        return ResultCode.Success;
    }
}

/// <summary>Gives an award to the player. After the last one, the season continues.</summary>
[Serves(PROTOCOL_TYPE.R_SEASON_PANNENTRACE_TROPHY_REWARD)]
sealed class TrophyReward : SeasonRequest
{
    SeasonTrophyReward.TrophyType type;

    public override void Read(PacketRead body) => type = (SeasonTrophyReward.TrophyType)body.ReadByte();

    private protected override ResultCode Run(Call call, ClubSeason season)
    {
        if (season.Series != SeriesType.PENNANT_RACE_TROPHY) return ResultCode.NotOpen;
        // The type is an unchecked byte from the client, so an unknown value is refused here, when
        // the table has no entry for it at this difficulty.
        if (Tables.Trophies.Find((season.Difficulty, type)) is not { } reward) return ResultCode.NotValid;
        // A false result doesn't refuse the request. It is only passed on in the answer, next to
        // the item and count from the table.
        bool isGiven = Awards.Take(call, season, type);
        // SLUGGER closes the awards whether or not it was given. This must come before Save and
        // the answer, which both use the season's stage.
        if (type == SeasonTrophyReward.TrophyType.SLUGGER) Awards.Close(call, season);
        season.Save(call);
        new TrophyTaken(season.Series, type, reward.rewardItem, reward.itemCount, isGiven).Write(call.Answer);
        return ResultCode.Success;
    }
}

// --- The post-season

[Serves(PROTOCOL_TYPE.R_POSTSEASON_LOAD)]
sealed class PostSeasonLoad : SeasonRequest
{
    private protected override ResultCode Run(Call call, ClubSeason season)
    {
        Bracket.State(call).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Gives the champion his reward. The others only get their result.</summary>
[Serves(PROTOCOL_TYPE.R_POSTSEASON_END)]
sealed class PostSeasonEnd : SeasonRequest
{
    private protected override ResultCode Run(Call call, ClubSeason season)
    {
        if (season.Series != SeriesType.POSTSEASON_END) return ResultCode.NotOpen;
        int place = Bracket.PlaceOf(call, season.Team);
        // Any place but the first gets an empty reward, whose values still go into the answer.
        var reward = place == 1 ? season.Level.seriesReward : new RewardData();
        if (place == 1)
        {
            Goods.Give(call, reward.itemID, reward.count);
            Difficulties.Title(call, season.Difficulty);
            Missions.Count(call, MissionType.SeasonKelvaraSeriesVictory);
        }
        // The stage moves before the answer is built, so the client receives the new one. GoOn of
        // the base class isn't used, as it would write only the stage.
        season.GoOn(SeriesType.SEASON_CLEARREWARD);
        season.Save(call);
        new PostSeasonPlace(place, season.Series, reward.itemID, reward.count).Write(call.Answer);
        return ResultCode.Success;
    }
}

// --- The difficulty's goals

[Serves(PROTOCOL_TYPE.R_SEASON_LOAD_CLEAR)]
sealed class SeasonVerdict : SeasonRequest
{
    private protected override ResultCode Run(Call call, ClubSeason season)
    {
        call.Answer.SerializeList(Awards.Goals(call, season), static (to, goal) => goal.Write(to));
        return ResultCode.Success;
    }
}

/// <summary>Gives the reward for clearing the difficulty, if its goals were reached. The season is complete in any case.</summary>
[Serves(PROTOCOL_TYPE.R_SEASON_REWARD_CLEAR)]
sealed class SeasonClearReward : SeasonRequest
{
    private protected override ResultCode Run(Call call, ClubSeason season)
    {
        if (season.Series != SeriesType.SEASON_CLEARREWARD) return ResultCode.NotOpen;
        // Complete is called for a failed season too, and isFirst matters only if the goals were
        // reached.
        bool isCleared = Awards.IsCleared(call, season), isFirst = Difficulties.Complete(call, season.Difficulty, isCleared);
        var reward = !isCleared ? new RewardData() : isFirst ? season.Level.firstReward : season.Level.clearReward;
        Missions.Count(call, MissionType.SeasonComplete);
        if (isCleared)
        {
            Goods.Give(call, reward.itemID, reward.count);
            Missions.Count(call, MissionType.SeasonTotalClear);
            // The mission types follow each other in the order of the difficulties, which count
            // from 1: difficulty 1 gives SeasonClear_VeryEasy itself, difficulty 3 the type two
            // after it. Reordering either breaks this.
            Missions.Count(call, MissionType.SeasonClear_VeryEasy + season.Difficulty - 1);
            Offers.Make(call, ShopProductData.CRMType.SEASON_LEVEL, season.Difficulty);
        }
        season.GoOn(SeriesType.SEASON_END);
        season.Save(call);
        // The first flag is about this season, the second about the difficulty's stored clears, so
        // they can differ. It is looked up after Complete has run.
        new ClearRewardTaken(isCleared, Difficulties.Find(call, season.Difficulty) is { Clears: > 0 }, season.Series, reward.itemID, reward.count).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Ends the season, so that the next one can be chosen.</summary>
[Serves(PROTOCOL_TYPE.R_SEASON_END)]
sealed class SeasonEnd : SeasonRequest
{
    private protected override ResultCode Run(Call call, ClubSeason season)
    {
        if (season.Series != SeriesType.SEASON_END) return ResultCode.NotOpen;
        Difficulties.ForgetRewards(call);
        // LEVEL_SELECT is the stage in which a club and a difficulty can be chosen again.
        return GoOn(call, season, SeriesType.LEVEL_SELECT);
    }
}
