namespace Ballclub;

/// <summary>A pitcher's repertoire: up to eight pitches, the empty places last.</summary>
public sealed class PlayerBallStatData : IKeyedRow
{
    [Unique, RefersTo<PlayerData>, EachOf<PlayerData>] public int cardTID;

    /// <summary>By PitchType.</summary>
    public readonly PlayerPitchStat[] ballStat = new PlayerPitchStat[(int)PitchType.Max];

    public int Key => cardTID;

    public void Read(ref Cells cells)
    {
        cardTID = cells.Int();
        for (int i = 0; i < ballStat.Length; i++)
        {
            ballStat[i] = new PlayerPitchStat { pitchTID = cells.Int() };
            for (int stat = 0; stat < (int)PitchStatType.Max; stat++) ballStat[i].stats[stat] = cells.Int();
        }
    }
}

/// <summary>One pitch of a pitcher and how well he throws it.</summary>
public sealed partial class PlayerPitchStat
{
    /// <summary>The kind of pitch; 0 is an empty place.</summary>
    [RefersTo<PlayerDefinePitch>(Or = "0")] public int pitchTID;

    /// <summary>By PitchStatType.</summary>
    [Valid("0..100")] public int[] stats = new int[(int)PitchStatType.Max];

    public int control => stats[(int)PitchStatType.Control];
    public int ballPower => stats[(int)PitchStatType.BallPower];
    public int movement => stats[(int)PitchStatType.Movement];
    public int velocityMin => stats[(int)PitchStatType.Velocity_Min];
    public int velocityMax => stats[(int)PitchStatType.Velocity_Max];

    public bool isValid => pitchTID > 0;

    /// <summary>The average of control, power and movement. Speed has another scale, so it doesn't count.</summary>
    public int average
    {
        get
        {
            if (!isValid) return 0;
            int sum = control + ballPower + movement;
            return sum > 0 ? sum / 3 : sum;
        }
    }

    public bool IsHaveStat()
    {
        foreach (int stat in stats)
            if (stat > 0) return true;
        return false;
    }

    public void Reset() => Array.Clear(stats);

    public PlayerPitchStat Clone() => new() { pitchTID = pitchTID, stats = [.. stats] };
}
