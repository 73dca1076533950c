/*
 * Works out the stats, position skills and pitches of one card, all in the constructor. A level
 * that follows from the card's kind goes to either Field or Pitch, which shift it by position,
 * style and luck and fill Stats; Pitch also fills Pitches. FindPositions then fills Positions.
 * Rating is for afterwards and weighs the finished Stats.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Baker;

/// <summary>The stats of a card, which follow from the player's level, his position and his strengths.</summary>
sealed class Abilities
{
    /// <summary>By PlayerDetailStat.</summary>
    public readonly int[] Stats = new int[18];

    /// <summary>By PlayerPosition.</summary>
    public readonly int[] Positions = new int[(int)PlayerPosition.BENCH];

    public readonly List<PlayerPitchStat> Pitches = [];

    // Contact, control, impact, follow-through; running, stealing; stability, agility, throwing power and balance; speed.
    static readonly Dictionary<PlayerPosition, int[]> positions = new()
    {
        [PlayerPosition.C] = [-2, -1, 3, 2, -8, -14, 10, 2, 9, 5, -12],
        [PlayerPosition.FB] = [3, 1, 10, 8, -6, -11, 2, -3, -3, -2, -8],
        [PlayerPosition.SB] = [3, 4, -7, -6, 3, 4, 2, 5, -5, 1, 4],
        [PlayerPosition.TB] = [1, 0, 5, 4, -3, -6, 1, 1, 7, 2, -3],
        [PlayerPosition.SS] = [0, 1, -6, -6, 3, 4, 2, 8, 4, 3, 4],
        [PlayerPosition.LF] = [4, 2, 5, 4, 1, 0, -5, -4, -4, -2, 2],
        [PlayerPosition.CF] = [1, 0, -5, -5, 6, 7, 1, 7, -1, -1, 9],
        [PlayerPosition.RF] = [1, 0, 7, 6, -1, -2, -3, -2, 8, 2, 0],
    };

    /// <summary>
    /// A fielder's row has eleven values in the order of positions, a pitcher's five in the order
    /// of own in Pitch. PlayerLine.Read accepts only these keys as styles, but splits its text at
    /// spaces, so "power pitcher" can't come from a source: Pitch puts it in place of "power".
    /// </summary>
    public static readonly Dictionary<string, int[]> Styles = new()
    {
        ["contact"] = [7, 7, -4, -4, 0, 0, 0, 0, 0, 0, 0],
        ["power"] = [-4, -3, 9, 8, -2, -4, 0, 0, 1, 0, -3],
        ["patient"] = [2, 8, 1, 2, 0, -2, 0, 0, 0, 0, -2],
        ["speed"] = [1, 0, -5, -5, 7, 9, 0, 2, -2, 0, 9],
        ["glove"] = [-2, -1, -4, -4, 0, 0, 8, 8, 2, 3, 0],
        ["arm"] = [-1, -1, 0, 0, 0, -2, 1, 0, 9, 6, 0],
        // Pitchers: control, power, movement, stamina, nerve.
        ["control"] = [9, -3, 0, 0, 3],
        ["movement"] = [0, -2, 8, -1, 0],
        ["stamina"] = [0, 0, -2, 9, 2],
        ["power pitcher"] = [-4, 9, -1, 0, 0],
        ["side"] = [1, -3, 4, 0, 0],
        ["under"] = [3, -5, 4, 0, 0],
    };

    public Abilities(Card card)
    {
        // The seed comes from the card's Id, so FirstRoster can build the abilities of a card
        // again and get the same stats. An additional draw shifts the ones after it.
        var luck = card.Luck(1);
        // A star card from a season of level 59 gets 60 + 5 * 0.6 = 63. A legend ignores its
        // season: a peak of 70 gives 80.
        float level = LevelOf(card);
        if (card.IsPitcher) Pitch(card, level, luck);
        else Field(card, level, luck);
        FindPositions(card, luck);
    }

    /// <summary>Star cards have a mean of 60, MVP cards 70 and legends 78.</summary>
    static float LevelOf(Card card) => card.Kind switch
    {
        CardKindType.Normal => card.Season.Level,
        CardKindType.Star => 60 + (card.Season.Level - 54) * 0.6f,
        CardKindType.MVP => 70 + (card.Season.Level - 55) * 0.6f,
        _ => 78 + (card.Player.Peak - 68),
    };

    /// <summary>
    /// Leaves the pitching stats at 0. A shortstop of level 50 with the style "glove" has an
    /// agility of 50 + 8 + 8 = 66, give or take 4.
    /// </summary>
    void Field(Card card, float level, Chance luck)
    {
        for (int i = 0; i < 11; i++)
        {
            float value = level + positions[card.Position][i] + luck.Range(-4f, 4f);
            foreach (var style in card.Player.Styles) value += Styles[style][i];
            // The first ten values have the same index in Stats, but the eleventh, speed, belongs
            // at R_Speed.
            Stats[i < 10 ? i : (int)PlayerDetailStat.R_Speed] = Limit(value);
        }
    }

    void Pitch(Card card, float level, Chance luck)
    {
        // As batters and runners, pitchers are weak.
        for (int i = 0; i < 6; i++) Stats[i] = luck.Range(4, 24);
        for (int i = 6; i < 10; i++) Stats[i] = Limit(level - 8 + luck.Range(-7f, 7f));
        Stats[(int)PlayerDetailStat.R_Speed] = luck.Range(18, 46);

        // Control, power, movement, stamina and nerve. At level 50, a starter begins with a
        // stamina of 59, a reliever with 38 and a closer with 32; only closers get more nerve.
        float[] own = [level, level, level,
            level + card.Position switch { PlayerPosition.SP => 9, PlayerPosition.RP => -12, _ => -18 }, level + (card.Position == PlayerPosition.CP ? 7 : 0)];
        for (int i = 0; i < own.Length; i++)
        {
            own[i] += luck.Range(-4f, 4f);
            foreach (var style in card.Player.Styles) own[i] += Styles[style == "power" ? "power pitcher" : style][i];
        }
        // This is on the scale of the stats, up to 100. A starter of level 60 with "power" has 80
        // + 3.5 + 7 = 90.5 before luck.
        float fastball = 80 + (level - 50) * 0.35f + luck.Range(-5f, 5f) + (card.Player.Is("power") ? 7 : 0)
            - (card.Player.Is("control") ? 4 : 0) - (card.Player.Is("side") ? 9 : 0) - (card.Player.Is("under") ? 18 : 0)
            + (card.Position == PlayerPosition.SP ? 0 : 3);

        for (int i = 0; i < card.Player.Pitches.Length; i++)
        {
            var kind = card.Player.Pitches[i];
            // A pitcher's first pitch is his best one. Each further pitch is a little weaker.
            float less = i * 1.6f;
            // Speed doesn't shrink with the pitch's place in the list as the other stats do: the
            // third pitch loses 3.2 in control, power and movement, but nothing here.
            int fastest = Limit(fastball + kind.Speed + luck.Range(-2f, 2f));
            Pitches.Add(new PlayerPitchStat
            {
                pitchTID = kind.TID,
                stats =
                [
                    Limit(own[0] - less + luck.Range(-4f, 4f)),
                    Limit(own[1] - less + luck.Range(-4f, 4f)),
                    Math.Max(40, Limit(own[2] + kind.Movement - less + luck.Range(-4f, 4f))),
                    Math.Max(1, fastest - luck.Range(7, 12)),
                    fastest,
                ],
            });
        }
        // The card shows the speeds of its fastest pitch, which needn't be the first in the list.
        // A pitcher without any pitch fails here.
        var first = Pitches.MaxBy(pitch => pitch.velocityMax)!;
        Stats[(int)PlayerDetailStat.P_Control] = Limit(own[0]);
        Stats[(int)PlayerDetailStat.P_BallPower] = Limit(own[1]);
        Stats[(int)PlayerDetailStat.P_Movement] = Limit(own[2]);
        Stats[(int)PlayerDetailStat.P_VelocityMax] = first.velocityMax;
        Stats[(int)PlayerDetailStat.P_Stamina] = Limit(own[3]);
        Stats[(int)PlayerDetailStat.P_Mental] = Limit(own[4]);
        Stats[(int)PlayerDetailStat.P_VelocityMin] = first.velocityMin;
    }

    /// <summary>The names of the fielders' positions in the sources.</summary>
    public static readonly Dictionary<string, PlayerPosition> Places = new()
    {
        ["C"] = PlayerPosition.C, ["1B"] = PlayerPosition.FB, ["2B"] = PlayerPosition.SB, ["3B"] = PlayerPosition.TB,
        ["SS"] = PlayerPosition.SS, ["LF"] = PlayerPosition.LF, ["CF"] = PlayerPosition.CF, ["RF"] = PlayerPosition.RF,
    };

    /// <summary>
    /// Positions in which a player can help out without having learned them: an outfielder in the next part of the outfield, a
    /// shortstop at second base.
    /// </summary>
    static readonly Dictionary<PlayerPosition, PlayerPosition[]> neighbours = new()
    {
        [PlayerPosition.C] = [PlayerPosition.FB],
        [PlayerPosition.FB] = [PlayerPosition.LF],
        [PlayerPosition.SB] = [PlayerPosition.SS, PlayerPosition.TB],
        [PlayerPosition.TB] = [PlayerPosition.FB, PlayerPosition.SB],
        [PlayerPosition.SS] = [PlayerPosition.SB, PlayerPosition.TB],
        [PlayerPosition.LF] = [PlayerPosition.RF, PlayerPosition.CF],
        [PlayerPosition.CF] = [PlayerPosition.LF, PlayerPosition.RF],
        [PlayerPosition.RF] = [PlayerPosition.LF, PlayerPosition.CF],
    };

    void FindPositions(Card card, Chance luck)
    {
        Positions[(int)card.Position] = luck.Range(86, 100);
        switch (card.Position)
        {
            case PlayerPosition.SP: (Positions[(int)PlayerPosition.RP], Positions[(int)PlayerPosition.CP]) = (luck.Range(55, 76), luck.Range(30, 51)); break;
            case PlayerPosition.RP: (Positions[(int)PlayerPosition.SP], Positions[(int)PlayerPosition.CP]) = (luck.Range(20, 51), luck.Range(45, 71)); break;
            case PlayerPosition.CP: (Positions[(int)PlayerPosition.SP], Positions[(int)PlayerPosition.RP]) = (luck.Range(10, 26), luck.Range(70, 86)); break;
            default:
                // The order matters, since later values replace earlier ones: neighbours first,
                // then learned positions, then former ones. A third baseman who used to play
                // second base first gets 22 to 44 there as a neighbour, then 70 to 84.
                foreach (var position in neighbours[card.Position]) Positions[(int)position] = luck.Range(22, 44);
                foreach (var name in card.Player.Also) Positions[(int)Places[name]] = luck.Range(58, 80);
                // A player who has changed his position still knows the old one.
                foreach (var (year, place) in card.Player.Places)
                    if (year < card.Year && Squad.PositionOf(CardKindType.Normal, place) is var old && old != card.Position) Positions[(int)old] = luck.Range(70, 84);
                break;
        }
    }

    /// <param name="points">The rating points for each stat. What a tendency node or a bat adds later counts the same.</param>
    public int Rating(Card card, Dictionary<int, int> points)
    {
        int sum = 0;
        // The range check binds tighter than ==, so a pitcher counts only the stats from P_Control
        // to P_Mental, and a fielder only those outside. A stat without points adds nothing.
        for (int stat = 0; stat < Stats.Length; stat++)
            if (card.IsPitcher == stat is >= (int)PlayerDetailStat.P_Control and <= (int)PlayerDetailStat.P_Mental) sum += Stats[stat] * points.GetValueOrDefault(stat);
        return sum + card.Kind switch { CardKindType.Normal => 0, CardKindType.Star => 80, CardKindType.MVP => 200, _ => 420 };
    }

    /// <summary>
    /// Halves go to the even number: 62.5 becomes 62, 63.5 becomes 64. The result is at least 1, so
    /// a 0 in Stats means that the stat was never set.
    /// </summary>
    static int Limit(float value) => Math.Clamp((int)MathF.Round(value), 1, 100);
}
