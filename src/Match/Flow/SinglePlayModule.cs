/*
 * Overrides three BasePlayModule members with default results, so Initialize gives false and
 * CalcTimeScale gives 0 unless a subclass replaces them.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public partial class SinglePlayModule : BasePlayModule
{
    public override bool Initialize(GameManager gameMgr) => default!;
    public override PlayModuleType GetModuleType() => default!;
    public override float CalcTimeScale(GameStateType state) => default!;
}
