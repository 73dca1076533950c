using Ballclub.Platform.Base;

namespace Ballclub.Baker;

/// <summary>A player in one year and kind.</summary>
sealed class Card(PlayerLine player, int year, CardKindType kind, int number, Season season)
{
    public readonly PlayerLine Player = player;
    public readonly int Year = year, Number = number;
    public readonly CardKindType Kind = kind;

    /// <summary>The player's season in that year. His better cards of the same year have the same statistics.</summary>
    public readonly Season Season = season;

    public int Id => Year * 10000 + Player.Club * 1000 + (int)Kind * 100 + Number;
    public int Team => Year * 100 + Player.Club;
    public PlayerPosition Position => Squad.PositionOf(Kind, Number);
    public bool IsPitcher => Position >= PlayerPosition.SP;

    /// <summary>True for cards whose values follow the present season.</summary>
    public bool IsLive => Kind == CardKindType.Star && Year == Squad.ThisYear;

    /// <summary>Random numbers of its own, so that a change to one player doesn't affect any other.</summary>
    public Chance Luck(int purpose) => new((ulong)Id * 31 + (ulong)purpose);
}

/// <summary>A player's year in a club: his level, and the statistics that follow from it.</summary>
sealed class Season(PlayerLine player, int year, int place)
{
    public readonly PlayerLine Player = player;
    public readonly int Year = year, Place = place;

    public readonly float[] Record = new float[(int)PlayerBaseRecord.Max];

    public PlayerPosition Position => Squad.PositionOf(Year == Squad.LegendYear ? CardKindType.Legend : CardKindType.Normal, Place);
    public bool IsPitcher => Position >= PlayerPosition.SP;

    /// <summary>
    /// On the scale of normal cards, whose mean is 50. Young players are on their way up, old ones down; nobody has the
    /// same form every year.
    /// </summary>
    public float Level
    {
        get
        {
            int age = Year - Player.Born;
            float growing = Math.Max(0, 27 - age) * 1.5f, fading = Math.Max(0, age - 31) * 1.2f;
            float form = Luck(0).Range(-3f, 3f);
            // Only a part of the difference between two players shows on their normal cards, so that all squads are close to each other.
            return 50 + (Player.Peak - growing - fading + form - 57.5f) * 0.6f;
        }
    }

    public Chance Luck(int purpose) => new((ulong)Player.No * 100_003 + (ulong)Year * 17 + (ulong)purpose);
}
