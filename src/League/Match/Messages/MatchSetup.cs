namespace Ballclub.Match;

/// <summary>
/// Everything that a client needs to show or to play a match: its rules, both teams, and its progress. Players' files contain
/// running matches in the same bytes.
/// </summary>
public sealed class MatchSetup
{
    public GameMode Mode;
    public MatchNetStatus Status = MatchNetStatus.Wait;
    public FieldType UserSide;
    public Campaign.BallCountRule Rule;
    public int MaxInning = 9;
    public byte Inning = 1;
    public InningType Half;
    public int Stadium, Weather = 1;
    public byte Outs, Strikes, Balls;
    public int PlaySpeed, PlayTime;
    public double StartDate;
    /// <summary>Cards of the pitchers of record; 0 while there is none.</summary>
    public int Winner, Loser, Saver;
    public SetupTeam Away = new(), Home = new();
    /// <summary>First, second and third base.</summary>
    public readonly BaseRunner[] Runners = new BaseRunner[3];
    public List<SkillCast> Skills = [];

    public SetupTeam Team(FieldType side) => side == FieldType.Home ? Home : Away;

    public static MatchSetup Read(PacketRead body)
    {
        var setup = new MatchSetup
        {
            Mode = (GameMode)body.ReadByte(),
            Status = (MatchNetStatus)body.ReadByte(),
            UserSide = body.ReadByte() == 0 ? FieldType.Away : FieldType.Home,
            Rule = (Campaign.BallCountRule)body.ReadByte(),
            MaxInning = body.ReadInt32(),
            Inning = body.ReadByte(),
            Half = (InningType)body.ReadByte(),
            Stadium = body.ReadInt32(),
            Weather = body.ReadInt32(),
            Outs = body.ReadByte(),
            Strikes = body.ReadByte(),
            Balls = body.ReadByte(),
            PlaySpeed = body.ReadInt32(),
            PlayTime = body.ReadInt32(),
            StartDate = body.ReadDouble(),
            Winner = body.ReadInt32(),
            Loser = body.ReadInt32(),
            Saver = body.ReadInt32(),
            Away = SetupTeam.Read(body),
            Home = SetupTeam.Read(body),
        };
        for (int left = body.ReadByte(); left > 0; left--)
        {
            byte inning = body.ReadByte(), side = body.ReadByte(), runs = body.ReadByte();
            if (side <= (byte)FieldType.Home) setup.Team((FieldType)side).Innings.Add(new InningRuns(inning, runs));
        }
        setup.Away.Players = body.ReadList(SetupPlayer.Read);
        setup.Home.Players = body.ReadList(SetupPlayer.Read);
        setup.Away.Changes = body.ReadList(MatchChange.Read);
        setup.Home.Changes = body.ReadList(MatchChange.Read);
        for (int i = 0; i < setup.Runners.Length; i++) setup.Runners[i] = BaseRunner.Read(body);
        setup.Skills = body.ReadList(SkillCast.Read);
        return setup;
    }

    public void Write(BodyWriter to)
    {
        to.Serialize((byte)Mode);
        to.Serialize((byte)Status);
        to.Serialize((byte)UserSide);
        to.Serialize((byte)Rule);
        to.Serialize(MaxInning);
        to.Serialize(Inning);
        to.Serialize((byte)Half);
        to.Serialize(Stadium);
        to.Serialize(Weather);
        to.Serialize(Outs);
        to.Serialize(Strikes);
        to.Serialize(Balls);
        to.Serialize(PlaySpeed);
        to.Serialize(PlayTime);
        to.Serialize(StartDate);
        to.Serialize(Winner);
        to.Serialize(Loser);
        to.Serialize(Saver);
        Away.Write(to);
        Home.Write(to);
        to.Serialize(checked((byte)(Away.Innings.Count + Home.Innings.Count)));
        for (var side = FieldType.Away; side <= FieldType.Home; side++)
            foreach (var (inning, runs) in Team(side).Innings)
            {
                to.Serialize(inning);
                to.Serialize((byte)side);
                to.Serialize(runs);
            }
        to.SerializeList(Away.Players, static (to, player) => player.Write(to));
        to.SerializeList(Home.Players, static (to, player) => player.Write(to));
        to.SerializeList(Away.Changes, static (to, change) => change.Write(to));
        to.SerializeList(Home.Changes, static (to, change) => change.Write(to));
        foreach (var runner in Runners) runner.Write(to);
        to.SerializeList(Skills, static (to, skill) => skill.Write(to));
    }
}

/// <summary>One team of a match, with its line-up and its progress.</summary>
public sealed class SetupTeam
{
    public const int BuffPlaces = 4;

    /// <summary>A team of the table TeamList.</summary>
    public int Team;
    public byte Roster;
    /// <summary>Uniform 0: the club's own.</summary>
    public int Badge, Uniform;
    public readonly int[] Buffs = new int[BuffPlaces];
    /// <summary>Who bats next, 0 to 8.</summary>
    public byte Batter;
    /// <summary>The starting pitcher, by his place among the pitchers.</summary>
    public byte Starter;
    public short PitchCount;
    public int HoldCondition;
    /// <summary>The account of the player, or the number of a computer's team. The two teams of a match never have the same one.</summary>
    public int Owner;
    /// <summary>If empty, the club's own name is used.</summary>
    public string Name = "";

    // These follow later in the message.
    public List<InningRuns> Innings = [];
    public List<SetupPlayer> Players = [];
    public List<MatchChange> Changes = [];

    public static SetupTeam Read(PacketRead body)
    {
        var team = new SetupTeam { Team = body.ReadInt32(), Roster = body.ReadByte(), Badge = body.ReadInt32(), Uniform = body.ReadInt32() };
        for (int i = 0; i < BuffPlaces; i++) team.Buffs[i] = body.ReadInt32();
        team.Batter = body.ReadByte();
        team.Starter = body.ReadByte();
        team.PitchCount = body.ReadInt16();
        team.HoldCondition = body.ReadInt32();
        team.Owner = body.ReadInt32();
        team.Name = body.ReadString();
        return team;
    }

    public void Write(BodyWriter to)
    {
        to.Serialize(Team);
        to.Serialize(Roster);
        to.Serialize(Badge);
        to.Serialize(Uniform);
        foreach (int buff in Buffs) to.Serialize(buff);
        to.Serialize(Batter);
        to.Serialize(Starter);
        to.Serialize(PitchCount);
        to.Serialize(HoldCondition);
        to.Serialize(Owner);
        to.Serialize(Name);
    }
}

/// <summary>A card with all its upgrades, and its statistics in this match so far.</summary>
public sealed class SetupPlayer
{
    public const int SkillPlaces = 5;

    public int Card, Experience, Enchant, Copies;
    public readonly byte[] Skills = new byte[SkillPlaces];
    public int Stamina;
    public PlayerPosition Position;
    /// <summary>The player's place among the batters and the bench, or among the pitchers.</summary>
    public byte Place;
    public List<(int Node, byte Points)> Nodes = [];
    public List<(int Stuff, List<StatBonus> Bonuses)> Stuff = [];
    /// <summary>The record types are those of a pitcher if the position is a pitcher's, otherwise those of a batter.</summary>
    public List<(byte Type, byte Value)> Records = [];

    public bool IsPitcher => LineupRules.IsPitcher(Position);

    /// <summary>The place in the whole roster: batters, bench, pitchers.</summary>
    public int Slot => IsPitcher ? LineupRules.FirstPitcher + Place : Place;

    public static SetupPlayer Read(PacketRead body)
    {
        var player = new SetupPlayer { Card = body.ReadInt32(), Experience = body.ReadInt32(), Enchant = body.ReadInt32(), Copies = body.ReadInt32() };
        for (int i = 0; i < SkillPlaces; i++) player.Skills[i] = body.ReadByte();
        player.Stamina = body.ReadInt32();
        player.Position = (PlayerPosition)(sbyte)body.ReadByte();
        player.Place = body.ReadByte();
        player.Nodes = body.ReadList(static node => (node.ReadInt32(), node.ReadByte()));
        player.Stuff = body.ReadList(static piece => (piece.ReadInt32(), piece.ReadList(StatBonus.Read)));
        player.Records = body.ReadList(static record => (record.ReadByte(), record.ReadByte()));
        return player;
    }

    public void Write(BodyWriter to)
    {
        to.Serialize(Card);
        to.Serialize(Experience);
        to.Serialize(Enchant);
        to.Serialize(Copies);
        foreach (byte skill in Skills) to.Serialize(skill);
        to.Serialize(Stamina);
        to.Serialize((byte)Position);
        to.Serialize(Place);
        to.SerializeList(Nodes, static (to, node) =>
        {
            to.Serialize(node.Node);
            to.Serialize(node.Points);
        });
        to.SerializeList(Stuff, static (to, piece) =>
        {
            to.Serialize(piece.Stuff);
            to.SerializeList(piece.Bonuses, static (to, bonus) => bonus.Write(to));
        });
        to.SerializeList(Records, static (to, record) =>
        {
            to.Serialize(record.Type);
            to.Serialize(record.Value);
        });
    }
}

/// <summary>A bonus of a piece of equipment.</summary>
public readonly record struct StatBonus(byte Stat, byte Value)
{
    public static StatBonus Read(PacketRead body) => new(body.ReadByte(), body.ReadByte());

    public void Write(BodyWriter to)
    {
        to.Serialize(Stat);
        to.Serialize(Value);
    }
}

public readonly record struct InningRuns(byte Inning, byte Runs);

/// <summary>A runner's card, and that of the pitcher who is charged if he scores; 0 for an empty base.</summary>
public readonly record struct BaseRunner(int Card, int Pitcher)
{
    public static BaseRunner Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Card);
        to.Serialize(Pitcher);
    }
}

/// <summary>A skill that takes effect, or one that ends.</summary>
public readonly record struct SkillCast(byte Side, int Player, int Skill)
{
    public static SkillCast Read(PacketRead body) => new(body.ReadByte(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Side);
        to.Serialize(Player);
        to.Serialize(Skill);
    }
}
