using Ballclub.Development;
using Ballclub.Match;

namespace Ballclub;

// Messages with everything that a player owns, which he gets when he signs in. The Read and Write of each record must match.

/// <summary>A player's sign-in. The servers only use his token and the version of his client.</summary>
/// <param name="Token">
/// The token from his sign-in with the publisher, who can tell from it which member he is. The member's ID would prove nothing,
/// as the options page shows it and players pass it on.
/// </param>
public readonly record struct PlayerLogin(string Token, string Version, string Device, int Market, int Language, int PushOption, double Clock)
{
    public static PlayerLogin Read(PacketRead body) =>
        new(body.ReadStringA(), body.ReadStringA(), body.ReadStringA(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadDouble());

    public void Write(BodyWriter to)
    {
        to.SerializeA(Token);
        to.SerializeA(Version);
        to.SerializeA(Device);
        to.Serialize(Market);
        to.Serialize(Language);
        to.Serialize(PushOption);
        to.Serialize(Clock);
    }
}

/// <summary>A uniform that the club owns, for some time or for good. <see cref="UniformBought"/> has the values of the term.</summary>
public readonly record struct UniformOwned(int Uniform, byte Term, int SecondsLeft)
{
    public static UniformOwned Read(PacketRead body) => new(body.ReadInt32(), body.ReadByte(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Uniform);
        to.Serialize(Term);
        to.Serialize(SecondsLeft);
    }
}

/// <summary>The club's data, without its cards and items.</summary>
/// <param name="Created">The day on which it was founded.</param>
/// <param name="RewardedLevel">The last level whose reward was taken.</param>
/// <param name="DaySeconds">Seconds until the next day of the game begins. Signing in on that day counts as another visit.</param>
public sealed record ClubOwned(
    int Account, string Name, int Rating, int Experience, int Badge, int Club, byte Roster, int Renames, int Gold, int Cash,
    double Created, byte RewardedLevel, int Tutorial, int DaySeconds, List<UniformOwned> Uniforms, List<int> Badges, byte Privilege, int PrivilegeSeconds)
{
    public static ClubOwned Read(PacketRead body) => new(
        body.ReadInt32(), body.ReadString(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadByte(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(),
        body.ReadDouble(), body.ReadByte(), body.ReadInt32(), body.ReadInt32(), body.ReadList(UniformOwned.Read), body.ReadList(static badge => badge.ReadInt32()), body.ReadByte(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Account);
        to.Serialize(Name);
        to.Serialize(Rating);
        to.Serialize(Experience);
        to.Serialize(Badge);
        to.Serialize(Club);
        to.Serialize(Roster);
        to.Serialize(Renames);
        to.Serialize(Gold);
        to.Serialize(Cash);
        to.Serialize(Created);
        to.Serialize(RewardedLevel);
        to.Serialize(Tutorial);
        to.Serialize(DaySeconds);
        to.SerializeList(Uniforms, static (to, uniform) => uniform.Write(to));
        to.SerializeList(Badges, static (to, badge) => to.Serialize(badge));
        to.Serialize(Privilege);
        to.Serialize(PrivilegeSeconds);
    }
}

/// <param name="News">Above 0 until the player has looked at the card.</param>
/// <param name="Obtained">The day on which the player got the card.</param>
/// <param name="Skills">The level of the skill in each place.</param>
public sealed record CardOwned(int Card, int Copies, int Step, int Experience, byte News, double Obtained, bool IsLocked, byte[] Skills)
{
    public const int SkillPlaces = 5;

    public static CardOwned Read(PacketRead body)
    {
        int card = body.ReadInt32(), copies = body.ReadInt32(), step = body.ReadInt32(), experience = body.ReadInt32();
        body.ReadInt32();
        return new(card, copies, step, experience, body.ReadByte(), body.ReadDouble(), body.ReadBoolean(), body.ReadBytes(SkillPlaces));
    }

    public void Write(BodyWriter to)
    {
        to.Serialize(Card);
        to.Serialize(Copies);
        to.Serialize(Step);
        to.Serialize(Experience);
        to.Serialize(0);
        to.Serialize(News);
        to.Serialize(Obtained);
        to.Serialize(IsLocked);
        to._Body.Append(Skills);
    }
}

/// <summary>The player's progress on one path through a card's tendency tree. All nodes before this one are complete.</summary>
public readonly record struct NodeOwned(int Card, int Node, byte Points)
{
    public static NodeOwned Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadByte());

    public void Write(BodyWriter to)
    {
        to.Serialize(Card);
        to.Serialize(Node);
        to.Serialize(Points);
    }
}

/// <summary>A roster's uniform, and its team buffs.</summary>
public sealed record RosterOwned(byte Roster, int Uniform, int[] Buffs)
{
    public static RosterOwned Read(PacketRead body) => new(body.ReadByte(), body.ReadInt32(), [body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32()]);

    public void Write(BodyWriter to)
    {
        to.Serialize(Roster);
        to.Serialize(Uniform);
        foreach (int buff in Buffs) to.Serialize(buff);
    }
}

/// <summary>A place of a roster. Card 0 means that it is empty, a negative number that it isn't open yet.</summary>
public readonly record struct LineupPlace(byte Roster, PlayerPosition Position, byte Slot, int Card)
{
    public static LineupPlace Read(PacketRead body) => new(body.ReadByte(), (PlayerPosition)body.ReadByte(), body.ReadByte(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Roster);
        to.Serialize((byte)Position);
        to.Serialize(Slot);
        to.Serialize(Card);
    }
}

/// <summary>All cards, their progress, and their places in the rosters.</summary>
public sealed record CardsOwned(List<CardOwned> Cards, List<NodeOwned> Nodes, List<RosterOwned> Rosters, List<LineupPlace> Places)
{
    /// <summary>The list of nodes is a long one, as an old account has more nodes than one byte can count.</summary>
    public static CardsOwned Read(PacketRead body) => new(body.ReadList(CardOwned.Read), body.ReadLongList(NodeOwned.Read), body.ReadList(RosterOwned.Read), body.ReadList(LineupPlace.Read));

    public void Write(BodyWriter to)
    {
        to.SerializeList(Cards, static (to, card) => card.Write(to));
        to.SerializeLongList(Nodes, static (to, node) => node.Write(to));
        to.SerializeList(Rosters, static (to, roster) => roster.Write(to));
        to.SerializeList(Places, static (to, place) => place.Write(to));
    }
}

/// <param name="Wearer">The card that wears the piece, or 0.</param>
public sealed record StuffOwned(int Piece, int Stuff, int Wearer, List<StatBonus> Bonuses)
{
    public static StuffOwned Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadList(StatBonus.Read));

    public void Write(BodyWriter to)
    {
        to.Serialize(Piece);
        to.Serialize(Stuff);
        to.Serialize(Wearer);
        to.SerializeList(Bonuses, static (to, bonus) => bonus.Write(to));
    }
}

public sealed record GoodsOwned(List<ItemUnit> Items, List<StuffOwned> Stuff)
{
    public static GoodsOwned Read(PacketRead body) => new(body.ReadList(ItemUnit.Read), body.ReadList(StuffOwned.Read));

    public void Write(BodyWriter to)
    {
        to.SerializeList(Items, static (to, item) => item.Write(to));
        to.SerializeList(Stuff, static (to, piece) => piece.Write(to));
    }
}

/// <summary>The clubs whose buffs can be developed, and the progress of upgrades and buffs.</summary>
public sealed record DevelopmentsOwned(List<int> Decks, List<Standing> Upgrades, List<Standing> Buffs)
{
    public static DevelopmentsOwned Read(PacketRead body) => new(body.ReadList(static deck => deck.ReadInt32()), body.ReadList(Standing.Read), body.ReadList(Standing.Read));

    public void Write(BodyWriter to)
    {
        to.SerializeList(Decks, static (to, deck) => to.Serialize(deck));
        to.SerializeList(Upgrades, static (to, upgrade) => upgrade.Write(to));
        to.SerializeList(Buffs, static (to, buff) => buff.Write(to));
    }
}
