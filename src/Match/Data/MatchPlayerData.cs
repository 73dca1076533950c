namespace Ballclub;

/// <summary>A player of a simulated match that the user watches, with his statistics in this match and before it.</summary>
public sealed partial class MatchPlayerData(PlayerBase card)
{
    /// <summary>A copy of the card, so that substitutions don't change anybody's roster.</summary>
    public PlayerBase? pBase { get; } = card.Clone();
    /// <summary>True if he has any statistics in this match.</summary>
    public bool isEntrant { get; private set; }
    /// <summary>Number of the substitution that brought him in; 0 for a player who was in the game from the start.</summary>
    public int changeSeq { get; private set; }
    public int lineupIndex { get; private set; }
    public int position { get; private set; }
    public int[] modeRecord { get; private set; } = new int[RecordCount.Max];
    public int matchPitchCount { get; private set; }
    public int[] matchRecord { get; } = new int[RecordCount.Max];

    public int cardTID => pBase?.playerTID ?? 0;
    public bool isPitcher => pBase?.isPitcher ?? false;
    public int pitcherIndex => pBase?.pitcherIndex ?? -1;
    public int batterIndex => pBase?.batterIndex ?? -1;
    public bool isChangePlayer => changeSeq > 0;

    public void SetLineupIndex(int index)
    {
        lineupIndex = index;
        pBase?.SetLineupIndex(index);
    }

    public void SetPosition(int position)
    {
        this.position = position;
        pBase?.SetLineupPosition((PlayerPosition)position);
    }

    public void SetMatchRecord(int type, int value)
    {
        matchRecord[type] = value;
        isEntrant = true;
    }

    public void SetModeRecord(int[] record) => modeRecord = record;
    public void SetModeRecord(int type, int value) => modeRecord[type] = value;
    public void SetChangeSeq(int seq) => changeSeq = seq;
    public void SetMatchPitchCount(int count) => matchPitchCount = count;

    public int GetTotalRecord(int type) => GetModeRecord(type) + GetMatchRecord(type);
    public int GetModeRecord(int type) => modeRecord[type];
    public int GetMatchRecord(int type) => matchRecord[type];
    int Of(BatterRecord.Type type) => GetTotalRecord((int)type);
    int Of(PitcherRecord.Type type) => GetTotalRecord((int)type);

    public int BSD => isPitcher ? RecordCalc.BSD(Of(PitcherRecord.Type.Balls), Of(PitcherRecord.Type.BallD)) : RecordCalc.BSD(Of(BatterRecord.Type.Balls), Of(BatterRecord.Type.BallD));
    public float ERA => isPitcher ? RecordCalc.ERA(Of(PitcherRecord.Type.Game), Of(PitcherRecord.Type.ER), Of(PitcherRecord.Type.Outs)) : 0;
    public int HIT => RecordCalc.HIT(Of(BatterRecord.Type.Hit1), Of(BatterRecord.Type.Hit2), Of(BatterRecord.Type.Hit3), Of(BatterRecord.Type.Homerun));
    public int AB => RecordCalc.AB(Of(BatterRecord.Type.Bat), Of(BatterRecord.Type.SacrificeHit), Of(BatterRecord.Type.Balls), Of(BatterRecord.Type.BallD));
    public float AVG => RecordCalc.AVG(HIT, AB);
}
