using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class MatchPlayerData
{
    public MatchPlayerData(PlayerBase card) { }
    public PlayerBase? pBase { get; private set; }
    public bool isEntrant { get; private set; }
    public int changeSeq { get; private set; }
    public int lineupIndex { get; private set; }
    public int position { get; private set; }
    public int modePitchCount { get; private set; }
    public int[] modeRecord { get; private set; } = [];
    public int matchPitchCount { get; private set; }
    public int[] matchRecord { get; private set; } = [];
    public int cardTID { get; private set; }
    public bool isPitcher { get; private set; }
    public bool recordType { get; private set; }
    public int pitcherIndex { get; private set; }
    public int batterIndex { get; private set; }
    public bool isChangePlayer { get; private set; }
    public int BSD { get; private set; }
    public float ERA { get; private set; }
    public float Inning { get; private set; }
    public string InningString { get; private set; } = "";
    public int HIT { get; private set; }
    public int AB { get; private set; }
    public float AVG { get; private set; }
    public void SetLineupIndex(int index) { }
    public void SetPosition(int position) { }
    public void SetMatchRecord(int type, int value) { }
    public void SetModeRecord(int[] record) { }
    public void SetModeRecord(int type, int value) { }
    public void SetChangeSeq(int seq) { }
    public void SetModePitchCount(int count) { }
    public void SetMatchPitchCount(int count) { }
    public int GetTotalRecord(int type) => default!;
    public int GetModeRecord(int type) => default!;
    public int GetMatchRecord(int type) => default!;
}
