using Ballclub.Season;

namespace Ballclub.Pvp;

// Messages between client and game server about ranked matches. The Read and Write of each record must match. A user is either an
// account or one of the computer's managers.

/// <summary>A manager's place in the ranking. The rank is 0 if he hasn't played this season.</summary>
public readonly record struct RankerEntry(int Rank, int User, int Rating, int Score, string Name, int Club, int Badge)
{
    public static RankerEntry Read(PacketRead body)
    {
        int rank = body.ReadInt32(), user = body.ReadInt32();
        body.ReadByte();
        return new RankerEntry(rank, user, body.ReadInt32(), body.ReadInt32(), body.ReadString(), body.ReadInt32(), body.ReadInt32());
    }

    public void Write(BodyWriter to)
    {
        to.Serialize(Rank);
        to.Serialize(User);
        // An unused field.
        to.Serialize((byte)0);
        to.Serialize(Rating);
        to.Serialize(Score);
        to.Serialize(Name);
        to.Serialize(Club);
        to.Serialize(Badge);
    }
}

/// <summary>The free matches and free searches, and the seconds until the next ones. The seconds are never 0.</summary>
public readonly record struct RankedStock(int Tickets, int Rerolls, int TicketSeconds, int RerollSeconds)
{
    public static RankedStock Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Tickets);
        to.Serialize(Rerolls);
        to.Serialize(TicketSeconds);
        to.Serialize(RerollSeconds);
    }
}

/// <summary>The player's state in the ranked league, and the first page of the ranking.</summary>
/// <param name="IsPlaying">True if a match of his is running. Its address follows in the message.</param>
public sealed record RankedState(byte Roster, int Rank, int Score, int Win, int Loss, int Draw, RankedStock Stock, int SeasonSeconds, List<RankerEntry> Ranking, bool IsPlaying)
{
    public static RankedState Read(PacketRead body)
    {
        byte roster = body.ReadByte();
        int rank = body.ReadInt32();
        body.ReadInt32();
        int score = body.ReadInt32(), win = body.ReadInt32(), loss = body.ReadInt32(), draw = body.ReadInt32();
        var stock = RankedStock.Read(body);
        int season = body.ReadInt32();
        body.ReadInt32();
        body.ReadInt32();
        return new RankedState(roster, rank, score, win, loss, draw, stock, season, body.ReadList(RankerEntry.Read), body.ReadByte() != 0);
    }

    public void Write(BodyWriter to)
    {
        to.Serialize(Roster);
        to.Serialize(Rank);
        to.Serialize(0);
        foreach (int value in (ReadOnlySpan<int>)[Score, Win, Loss, Draw]) to.Serialize(value);
        Stock.Write(to);
        to.Serialize(SeasonSeconds);
        to.Serialize(0);
        to.Serialize(0);
        to.SerializeList(Ranking, static (to, ranker) => ranker.Write(to));
        to.Serialize(IsPlaying);
    }
}

/// <summary>Another page of the ranking; empty after the last one.</summary>
public sealed record RankingPage(List<RankerEntry> Ranking)
{
    public static RankingPage Read(PacketRead body)
    {
        body.ReadInt32();
        body.ReadInt32();
        return new RankingPage(body.ReadList(RankerEntry.Read));
    }

    public void Write(BodyWriter to)
    {
        to.Serialize(0);
        to.Serialize(0);
        to.SerializeList(Ranking, static (to, ranker) => ranker.Write(to));
    }
}

/// <summary>The reward for a rank. This message has no result byte.</summary>
public sealed record RankReward(int Rank, WeekDay Day, List<ItemUnit> Items)
{
    public static RankReward Read(PacketRead body) => new(body.ReadInt32(), (WeekDay)body.ReadInt32(), body.ReadList(ItemUnit.Read));

    public void Write(BodyWriter to)
    {
        to.Serialize(Rank);
        to.Serialize((int)Day);
        to.SerializeList(Items, static (to, item) => item.Write(to));
    }
}

/// <summary>A club's place in the ranking of clubs, by the scores of all who play for it.</summary>
public readonly record struct ClubStanding(int Rank, int Club, int Score, int Win, int Loss, int Draw)
{
    public static ClubStanding Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        foreach (int value in (ReadOnlySpan<int>)[Rank, Club, Score, Win, Loss, Draw]) to.Serialize(value);
    }
}

/// <summary>
/// The results of a season: the player's rank with his reward, his club's rank with its reward, and the ranking of the clubs.
/// </summary>
public sealed record RankedSeasonEnd(int Rank, List<ItemUnit> Items, int ClubRank, List<ItemUnit> ClubItems, List<ClubStanding> Clubs)
{
    public static RankedSeasonEnd Read(PacketRead body) =>
        new(body.ReadInt32(), body.ReadList(ItemUnit.Read), body.ReadInt32(), body.ReadList(ItemUnit.Read), body.ReadList(ClubStanding.Read));

    public void Write(BodyWriter to)
    {
        to.Serialize(Rank);
        to.SerializeList(Items, static (to, item) => item.Write(to));
        to.Serialize(ClubRank);
        to.SerializeList(ClubItems, static (to, item) => item.Write(to));
        to.SerializeList(Clubs, static (to, club) => club.Write(to));
    }
}

/// <summary>An opponent whom the player can choose, and the result if they have played.</summary>
public readonly record struct RankedOpponent(int Slot, RankerEntry Ranker, OpponentState State)
{
    public static RankedOpponent Read(PacketRead body) => new(body.ReadInt32(), RankerEntry.Read(body), (OpponentState)body.ReadByte());

    public void Write(BodyWriter to)
    {
        to.Serialize(Slot);
        Ranker.Write(to);
        to.Serialize((byte)State);
    }
}

/// <summary>
/// Asks to start a ranked match, by the number of the opponent, or a revenge match, by the lost round. Instead of a free match,
/// an item can pay for it; 0 for none.
/// </summary>
public readonly record struct RankedStart(int Place, int Item)
{
    public static RankedStart Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Place);
        to.Serialize(Item);
    }
}

/// <summary>What the start of a match has cost: a free match, or an item.</summary>
public readonly record struct RankedTicket(int Tickets, int Item, int Count)
{
    public static RankedTicket Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Tickets);
        to.Serialize(Item);
        to.Serialize(Count);
    }
}

/// <summary>The player has searched for other opponents. The message has the remaining free searches and money.</summary>
public readonly record struct RankedSearch(int Left, int Gold, int Cash)
{
    public static RankedSearch Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Left);
        to.Serialize(Gold);
        to.Serialize(Cash);
    }
}

/// <summary>The reward for a round, before the player collects it.</summary>
public sealed record RankedPayOffer(int Round, int Gold, int Experience, RoundReward Reward)
{
    public static RankedPayOffer Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), RoundReward.Read(body));

    public void Write(BodyWriter to)
    {
        to.Serialize(Round);
        to.Serialize(Gold);
        to.Serialize(Experience);
        Reward.Write(to);
    }
}

/// <summary>Asks to collect the reward of a round. These cards get experience.</summary>
public sealed record RankedPayClaim(int Round, List<int> Cards)
{
    public static RankedPayClaim Read(PacketRead body) => new(body.ReadInt32(), body.ReadList(static card => card.ReadInt32()));

    public void Write(BodyWriter to)
    {
        to.Serialize(Round);
        to.SerializeList(Cards, static (to, card) => to.Serialize(card));
    }
}

/// <summary>The reward of a round has been collected. Gold, Cash and Experience are the account's new totals.</summary>
public sealed record RankedPayTaken(int Round, int Gold, int Cash, int Experience, RoundReward Reward)
{
    public static RankedPayTaken Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), RoundReward.Read(body));

    public void Write(BodyWriter to)
    {
        foreach (int value in (ReadOnlySpan<int>)[Round, Gold, Cash, Experience]) to.Serialize(value);
        Reward.Write(to);
    }
}

/// <summary>One manager in a past round, with his values at that time. Players' files contain it in the same bytes.</summary>
/// <param name="Gained">The points that he won or lost with the match.</param>
public readonly record struct RoundSide(int User, int Rating, string Name, int Club, int Badge, int Score, int Gained, int Runs)
{
    public static RoundSide Read(PacketRead body)
    {
        int user = body.ReadInt32();
        body.ReadByte();
        return new RoundSide(user, body.ReadInt32(), body.ReadString(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32());
    }

    public void Write(BodyWriter to)
    {
        to.Serialize(User);
        to.Serialize((byte)0);
        to.Serialize(Rating);
        to.Serialize(Name);
        to.Serialize(Club);
        to.Serialize(Badge);
        to.Serialize(Score);
        to.Serialize(Gained);
        to.Serialize(Runs);
    }
}

/// <summary>A round that was played. Times are seconds.</summary>
public readonly record struct RankedRound(int Number, int PlayTime, bool IsRewarded, RevengeType Revenge, int Passed, RoundSide Away, RoundSide Home)
{
    public static RankedRound Read(PacketRead body) =>
        new(body.ReadInt32(), body.ReadInt32(), body.ReadByte() != 0, (RevengeType)body.ReadByte(), body.ReadInt32(), RoundSide.Read(body), RoundSide.Read(body));

    public void Write(BodyWriter to)
    {
        to.Serialize(Number);
        to.Serialize(PlayTime);
        to.Serialize(IsRewarded);
        to.Serialize((byte)Revenge);
        to.Serialize(Passed);
        Away.Write(to);
        Home.Write(to);
    }
}
