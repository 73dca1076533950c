namespace Ballclub.Match;

/// <summary>A team's line on the scoreboard.</summary>
public sealed partial class BaseRecord
{
    public int runs, hits, errors;
    /// <summary>Walks and batters hit by a pitch.</summary>
    public int balls;

    public BaseRecord() { }
    public BaseRecord(BaseRecord other) : this(other.runs, other.hits, other.balls, other.errors) { }
    public BaseRecord(int runs, int hits, int balls, int errors) => (this.runs, this.hits, this.balls, this.errors) = (runs, hits, balls, errors);

    public void SetRuns(int value) => runs = value;
    public void SetHits(int value) => hits = value;
    public void SetErrors(int value) => errors = value;
    public void SetBalls(int value) => balls = value;
    public void AddHits(int value) => hits += value;
    public void AddErrors(int value) => errors += value;
    public void AddBalls(int value) => balls += value;

    /// <summary>Keeps the runs, because they are the sum of the innings.</summary>
    public void Reset() => hits = errors = balls = 0;
}
