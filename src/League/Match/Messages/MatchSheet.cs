namespace Ballclub.Match;

/// <summary>
/// One team on a result sheet: its runs, the pitcher who got the win or the loss, with his season record, and the team's totals.
/// </summary>
/// <param name="Owner">The player's account. Only ranked matches have it.</param>
public readonly record struct SheetTeam(int Owner, int Team, int Runs, int Pitcher, byte PitcherWins, byte PitcherLosses, int Hits, int Errors, int Walks);

/// <summary>Runs of a half-inning.</summary>
public readonly record struct SheetInning(FieldType Side, byte Inning, byte Runs);
public readonly record struct SheetHighlight(FieldType Side, HighlightType Type, byte Inning, int Player);
public readonly record struct SheetChange(FieldType Side, byte Inning, int Out, int In);

/// <summary>
/// The result sheet of a match, which can be opened later. Players' files contain it in the same bytes. Ranked matches and season
/// matches write a few fields in a different order.
/// </summary>
public sealed record MatchSheet(int Match, InningType Half, byte Inning, SheetTeam Away, SheetTeam Home, List<SheetInning> Innings, List<SheetHighlight> Highlights, List<SheetChange> Changes)
{
    public static MatchSheet Of(int match, ReckonedMatch result, SheetTeam away, SheetTeam home)
    {
        var sheet = new MatchSheet(match, result.Half, (byte)result.Inning, away, home, [], [], []);
        Add(FieldType.Away, result.Away);
        Add(FieldType.Home, result.Home);
        return sheet;

        void Add(FieldType field, MatchSide side)
        {
            for (int i = 0; i < side.Innings.Count; i++) sheet.Innings.Add(new SheetInning(field, (byte)(i + 1), (byte)side.Innings[i]));
            foreach (var (type, inning, card) in side.Highlights.Take(Most)) sheet.Highlights.Add(new SheetHighlight(field, type, inning, card));
            foreach (var change in side.Changes.Take(Most)) sheet.Changes.Add(new SheetChange(field, change.Inning, change.Out, change.In));
        }
    }

    /// <summary>The most entries of each kind for a team, as the message has their number in one byte.</summary>
    const int Most = 100;

    public static MatchSheet Read(PacketRead body, bool isRanked)
    {
        int match = body.ReadInt32();
        var (half, inning) = ((InningType)body.ReadByte(), body.ReadByte());
        return new MatchSheet(match, half, inning, Team(), Team(),
            body.ReadList(static r => new SheetInning(Side(r), r.ReadByte(), r.ReadByte())),
            body.ReadList(static r => new SheetHighlight(Side(r), (HighlightType)r.ReadByte(), r.ReadByte(), r.ReadInt32())),
            body.ReadList(r =>
            {
                byte first = r.ReadByte(), second = r.ReadByte();
                var (side, at) = isRanked ? (first, second) : (second, first);
                return new SheetChange(side == 1 ? FieldType.Home : FieldType.Away, at, r.ReadInt32(), r.ReadInt32());
            }));

        SheetTeam Team() => new(isRanked ? body.ReadInt32() : 0, body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadByte(), body.ReadByte(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32());
        static FieldType Side(PacketRead body) => body.ReadByte() == 1 ? FieldType.Home : FieldType.Away;
    }

    public void Write(BodyWriter to, bool isRanked)
    {
        to.Serialize(Match);
        to.Serialize((byte)Half);
        to.Serialize(Inning);
        foreach (var team in (ReadOnlySpan<SheetTeam>)[Away, Home])
        {
            if (isRanked) to.Serialize(team.Owner);
            to.Serialize(team.Team);
            to.Serialize(team.Runs);
            to.Serialize(team.Pitcher);
            to.Serialize(team.PitcherWins);
            to.Serialize(team.PitcherLosses);
            to.Serialize(team.Hits);
            to.Serialize(team.Errors);
            to.Serialize(team.Walks);
        }
        to.SerializeList(Innings, static (to, inning) =>
        {
            to.Serialize((byte)inning.Side);
            to.Serialize(inning.Inning);
            to.Serialize(inning.Runs);
        });
        to.SerializeList(Highlights, static (to, highlight) =>
        {
            to.Serialize((byte)highlight.Side);
            to.Serialize((byte)highlight.Type);
            to.Serialize(highlight.Inning);
            to.Serialize(highlight.Player);
        });
        to.SerializeList(Changes, (to, change) =>
        {
            if (isRanked) to.Serialize((byte)change.Side);
            to.Serialize(change.Inning);
            if (!isRanked) to.Serialize((byte)change.Side);
            to.Serialize(change.Out);
            to.Serialize(change.In);
        });
    }
}
