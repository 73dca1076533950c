namespace Ballclub.Match;

// Substitutions, by a manager or by the computer; see ReliefRules and PinchRules.
public sealed partial class MatchSide
{
    public int PlaceOf(int card) => card > 0 ? Array.FindIndex(cards, one => one.Id == card) : -1;

    /// <summary>
    /// Makes a substitution. Returns false and changes nothing if the rules forbid it: a player who has left can't come back, and
    /// only a pitcher can replace a pitcher.
    /// </summary>
    public bool Change(byte inning, InningType half, int outCard, int inCard)
    {
        int from = PlaceOf(outCard), to = PlaceOf(inCard);
        if (from < 0 || to < 0 || from == to) return false;
        if (from >= FirstPitcher ? to < FirstPitcher || from != Pitcher || Staff.Contains(to) : from >= Order || to >= FirstPitcher) return false;
        if (to >= Order && !IsFresh(to)) return false;
        Replace(inning, half, from, to);
        return true;
    }

    /// <summary>Returns true if the place has a player who hasn't left the match.</summary>
    public bool IsFresh(int place) => cards[place].Id is > 0 and var card && !Changes.Exists(change => change.Out == card);

    /// <summary>Makes a substitution by places of the roster. The caller has already checked the rules.</summary>
    internal void Replace(byte inning, InningType half, int from, int to)
    {
        Changes.Add(new MatchChange(Changes.Count + 1, inning, half, cards[from].Id, cards[to].Id));
        if (from >= FirstPitcher)
        {
            Enter(to);
            return;
        }
        Seat(from, to);
        if (to >= Order) Count(from, BatterRecord.Type.Game);
        Refresh();
    }

    /// <summary>
    /// A substitute takes the place and the position of the player who leaves. Two players who are both in the match swap positions.
    /// </summary>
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

    /// <summary>Sets the pitcher's work in this match as the client reports it.</summary>
    internal void SetPitches(int pitches, float stamina) => (PitchCount, UsedStamina) = (pitches, stamina);
}
