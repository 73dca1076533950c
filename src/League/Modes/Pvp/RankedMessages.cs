using Ballclub.Season;

namespace Ballclub.Pvp;

// What client and game server tell each other about ranked matches. Each record writes itself and reads what it wrote. A user
// is an account, or one of the computer's managers.

/// <summary>A manager's place among all of them. One who hasn't played this season has rank 0.</summary>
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
        // Nobody needs this one.
        to.Serialize((byte)0);
        to.Serialize(Rating);
        to.Serialize(Score);
        to.Serialize(Name);
        to.Serialize(Club);
        to.Serialize(Badge);
    }
}

/// <summary>Free matches and free searches, and the seconds until the next of them come; these are never 0.</summary>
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

/// <summary>How the player stands, and the first page of the ranking.</summary>
/// <param name="IsPlaying">A match of his runs, and its address follows.</param>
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

/// <summary>One more page of the ranking; empty behind its end.</summary>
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

/// <summary>A rank has paid. It has no result byte.</summary>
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

/// <summary>A club by the scores of all who play for it.</summary>
public readonly record struct ClubStanding(int Rank, int Club, int Score, int Win, int Loss, int Draw)
{
    public static ClubStanding Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        foreach (int value in (ReadOnlySpan<int>)[Rank, Club, Score, Win, Loss, Draw]) to.Serialize(value);
    }
}

/// <summary>A season is over: what it paid to the player for his rank, to him for that of his club, and how the clubs stood.</summary>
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

/// <summary>Somebody to play against, and how it went if it is over.</summary>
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

/// <summary>A ranked match, by the opponent's slot, or a revenge by the lost round. An item can stand in for a free match; 0 for none.</summary>
public readonly record struct RankedStart(int Place, int Item)
{
    public static RankedStart Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Place);
        to.Serialize(Item);
    }
}

/// <summary>What the start of a match has used up: a free match, or an item.</summary>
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

/// <summary>Other opponents were looked for: free searches that are left, and the account's money.</summary>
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

/// <summary>What a round pays once it is taken.</summary>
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

/// <summary>What a round pays shall be taken, for these cards too.</summary>
public sealed record RankedPayClaim(int Round, List<int> Cards)
{
    public static RankedPayClaim Read(PacketRead body) => new(body.ReadInt32(), body.ReadList(static card => card.ReadInt32()));

    public void Write(BodyWriter to)
    {
        to.Serialize(Round);
        to.SerializeList(Cards, static (to, card) => to.Serialize(card));
    }
}

/// <summary>A round has paid, and this is what the account has now.</summary>
public sealed record RankedPayTaken(int Round, int Gold, int Cash, int Experience, RoundReward Reward)
{
    public static RankedPayTaken Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), RoundReward.Read(body));

    public void Write(BodyWriter to)
    {
        foreach (int value in (ReadOnlySpan<int>)[Round, Gold, Cash, Experience]) to.Serialize(value);
        Reward.Write(to);
    }
}

/// <summary>One side of a round that was played: the manager as he was then. Players' files have it in these bytes.</summary>
/// <param name="Gained">Points that the match brought or cost him.</param>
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
