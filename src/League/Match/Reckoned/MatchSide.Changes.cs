namespace Ballclub.Match;

// Substitutions that a manager makes. The computer's bench only changes pitchers, see ReliefRules.
public sealed partial class MatchSide
{
    public int PlaceOf(int card) => card > 0 ? Array.FindIndex(cards, one => one.Id == card) : -1;

    /// <summary>False, and nothing done, when the rules forbid it: who has left doesn't come back, and pitchers only follow pitchers.</summary>
    public bool Change(byte inning, InningType half, int outCard, int inCard)
    {
        int from = PlaceOf(outCard), to = PlaceOf(inCard);
        if (from < 0 || to < 0 || from == to) return false;
        if (from >= FirstPitcher ? to < FirstPitcher || from != Pitcher || Staff.Contains(to) : from >= Order || to >= FirstPitcher) return false;
        if (to >= Order && Changes.Exists(change => change.Out == inCard)) return false;
        if (from >= FirstPitcher) Enter(to);
        else
        {
            Seat(from, to);
            if (to >= Order) Count(from, BatterRecord.Type.Game);
            Refresh();
        }
        Changes.Add(new MatchChange(Changes.Count + 1, inning, half, outCard, inCard));
        return true;
    }

    /// <summary>A new man takes place and position of the old one; two who are both in the game change positions.</summary>
    void Seat(int from, int to)
    {
        if (from is < 0 or >= FirstPitcher || to is < 0 or >= FirstPitcher) return;
        PlayerPosition left = cards[from].Position, right = cards[to].Position;
        if (to >= Order)
        {
            (cards[from], cards[to]) = (cards[to].At(left), cards[from].At(right));
            (lines[from], lines[to]) = (lines[to], lines[from]);
        }
        else (cards[from], cards[to]) = (cards[from].At(right), cards[to].At(left));
    }

    /// <summary>The pitcher's work as his client tells it.</summary>
    internal void SetPitches(int pitches, float stamina) => (PitchCount, UsedStamina) = (pitches, stamina);
}
