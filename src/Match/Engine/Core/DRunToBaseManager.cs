/*
 * Keeps the state of a fielder's run to a base in one DRunToBaseInfo and two progress flags. Setup
 * takes a time estimate, which may be null, while Setup_Detail takes the run as separate values.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class DRunToBaseManager
{
    public DRunToBaseManager(DefenseManager cm) { }
    public bool SetupDone, PlayDone;
    public DRunToBaseInfo Info { get; private set; } = new();
    public float Time { get; private set; }
    public DPlayer? Player { get; private set; }
    public MBaseType Base { get; private set; } = default!;
    public void Reset() { }
    public void Setup(DBaseDefenseTimeInfo? info, float curTime) { }
    public void Setup_Detail(E_PLAYER_POSITION role, MBaseType targetBase, float startTime, float endTime, Vector3 startPos, Vector3 endPos, int moveType) { }
}
