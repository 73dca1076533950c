namespace Ballclub;

/// <summary>
/// Changes the stats of computer players while the team at bat leads by a number of runs. Target 1: batters, 2: pitchers, 3: fielders.
/// </summary>
public sealed class CorrectionScoreBalanceData : IRow
{
    /// <summary>The smallest lead that the row is for.</summary>
    public int scoreDiff;
    [Valid("1..3")] public int target;
    public int b_contact, b_power, b_eye, r_run, p_control, p_stuff, p_mental, d_defense, d_throw;

    public void Read(ref Cells cells)
    {
        scoreDiff = cells.Int();
        target = cells.Int();
        b_contact = cells.Int();
        b_power = cells.Int();
        b_eye = cells.Int();
        r_run = cells.Int();
        p_control = cells.Int();
        p_stuff = cells.Int();
        p_mental = cells.Int();
        d_defense = cells.Int();
        d_throw = cells.Int();
    }
}
