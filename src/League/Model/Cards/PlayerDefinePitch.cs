namespace Ballclub;

public enum BallKind
{
    None, _4FB, _2FB, _CCH, _CHU, _CRV, _CUT, _FRK, _K_CRV, _KNU, _SCR, _S_CRV, _SLD, _SLV, _SNK, _SPL
}

/// <summary>A kind of pitch, with its names and the position of the arrows that show how it breaks.</summary>
public sealed class PlayerDefinePitch : IKeyedRow
{
    [Unique] public int tID;
    [Asked<BallKind>(Except = "None")] public BallKind ballKind;
    [TextId] public int ballString, commonString;
    public string animation = "";
    /// <summary>The direction of the break for a right-handed pitcher, in steps of 45 degrees.</summary>
    [Valid("0..7")] public byte pitchTurn;
    /// <summary>The values of the movement stat from which another arrow is shown, in rising order.</summary>
    public readonly byte[] pitchStatSection = new byte[6];
    /// <summary>Where the arrows start when the movement stat is 100, and when it is 40.</summary>
    public float pitchStartX100, pitchStartX40, pitchStartY100, pitchStartY40;
    public float pitchDistanceOffset;

    public int Key => tID;

    public void Read(ref Cells cells)
    {
        tID = cells.Int();
        ballKind = (BallKind)cells.Int();
        cells.Skip();
        ballString = cells.Int();
        commonString = cells.Int();
        animation = cells.Text();
        pitchTurn = cells.Byte();
        for (int i = 0; i < pitchStatSection.Length; i++) pitchStatSection[i] = cells.Byte();
        pitchStartX100 = cells.Float();
        pitchStartX40 = cells.Float();
        pitchStartY100 = cells.Float();
        pitchStartY40 = cells.Float();
        pitchDistanceOffset = cells.Float();
    }
}
