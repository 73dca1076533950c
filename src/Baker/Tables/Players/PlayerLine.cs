/*
 * Reads and checks one player's line, from which Season takes the level and Abilities the stats.
 * Read fills all fields but Pitches, and the properties derive club, hand and delivery from them,
 * so they are meaningful only after Read.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Baker;

/// <summary>A player in the source. All his cards follow from this line.</summary>
sealed class PlayerLine : IKeyedRow
{
    /// <summary>
    /// Read expects one column for each of these years, in this order, at the end of the line.
    /// </summary>
    static readonly int[] years = [2005, 2019, 2020, 2021];

    public int No, Born, Shirt, Tone, Peak;
    public string Name = "", Hands = "", Build = "";
    public string[] Styles = [], Also = [];

    /// <summary>What a pitcher throws, his best pitch first. <see cref="Squad"/> finds them by their names.</summary>
    public PitchBreak[] Pitches = [];

    /// <summary>Year and number within the club's squad.</summary>
    public readonly List<(int Year, int Place)> Places = [];

    /// <summary>
    /// The thousands of the number: 1005 is a player of club 1.
    /// </summary>
    public int Club => No / 1000;

    /// <summary>Number of the row of his skin.</summary>
    public int Skin => 10 + Tone;
    public static Faces FacesOf(IEnumerable<PlayerLine> players) => new(players.Select(static player => (player.No, player.Skin)));

    /// <summary>The family name in capitals, as on a shirt.</summary>
    public string ShirtName => Name[(Name.LastIndexOf(' ') + 1)..].ToUpperInvariant();

    public bool Is(string style) => Array.IndexOf(Styles, style) >= 0;

    public bool IsLeftHanded => Hands[0] == 'L';

    /// <summary>
    /// Read lets only six spellings through, so the last case stands for "L/S".
    /// </summary>
    public PlayerHand Hand => Hands switch
    {
        "R/R" => PlayerHand.RTRH,
        "R/L" => PlayerHand.RTLH,
        "R/S" => PlayerHand.RTBH,
        "L/R" => PlayerHand.LTRH,
        "L/L" => PlayerHand.LTLH,
        _ => PlayerHand.LTBH,
    };

    /// <summary>
    /// Relies on the order of the enum: right-handers have 0 to 2, left-handers 3 to 5. A
    /// left-hander with "under" gets 3 + 2 = 5; "side" wins over "under".
    /// </summary>
    public PlayerPitcherHand Delivery => (PlayerPitcherHand)((IsLeftHanded ? 3 : 0) + (Is("side") ? 1 : Is("under") ? 2 : 0));

    public int Key => No;

    /// <summary>
    /// The calls must follow the order of the columns, since each takes the next cell.
    /// </summary>
    public void Read(ref Cells cells)
    {
        No = cells.Int();
        if (Club is < 1 or > Squad.Clubs) throw cells.Fault($"a number such as 1005 belongs here: it begins with that of a club, 1 to {Squad.Clubs}");
        Name = cells.Text().Trim();
        Born = cells.Int();
        Hands = cells.Text().Trim();
        if (Hands is not ("R/R" or "R/L" or "R/S" or "L/R" or "L/L" or "L/S")) throw cells.Fault("the throwing hand (R L), a slash and the batting side (R L S) belong here");
        Shirt = cells.Int();
        Tone = cells.Int();
        if (Tone is < 1 or > 5) throw cells.Fault($"'{Tone}' should be a tone from 1 to 5");
        Build = cells.Text().Trim();
        if (Build is not ("short" or "slim" or "average" or "tall" or "strong" or "stocky" or "heavy")) throw cells.Fault("short, slim, average, tall, strong, stocky or heavy belongs here");
        // An empty cell gives an empty array, so a player may have no style.
        Styles = cells.Text().Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (Array.Find(Styles, static word => !Abilities.Styles.ContainsKey(word)) is { } unknown) throw cells.Fault($"'{unknown}' isn't a style; {Fault.Valid(unknown, Abilities.Styles.Keys)}");
        Peak = cells.Int();
        Also = cells.Text().Split(' ', StringSplitOptions.RemoveEmptyEntries);
        foreach (var word in Also)
            if (!Abilities.Places.ContainsKey(word) && !Enum.IsDefined(typeof(BallKind), "_" + word)) throw cells.Fault($"'{word}' is neither a position nor a pitch in BallKind");
        // A "-" means no place in that year. Its cell is still consumed, so that the next year
        // reads its own column.
        foreach (int year in years)
            if (cells.Text().Trim() is not "-" and var place) Places.Add((year, int.TryParse(place, out int n) ? n : throw cells.Fault($"'{place}' is no place of a squad")));
    }
}
