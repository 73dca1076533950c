/*
 * Numbers the situations, motions and directions that runners, batter and catcher can be in. Some
 * values are used in arithmetic, so renumbering or inserting members can break code that never
 * names them.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

/// <summary>
/// These aren't bit flags: 1 | 2 gives 3, which is Base3B, while runners on first and second are 4.
/// </summary>
public enum BaseRunnerState { Any = -1, None = 0, Base1B = 1, Base2B = 2, Base3B = 3, Base1B2B = 4, Base1B3B = 5, Base2B3B = 6, BaseFull = 7, Total = 8 }

public enum RunnerLead { None = 0, First = 1, Normal = 2, Fake = 3, Slow = 4, Max = 5 }

public enum CATCHER_SIGN_TYPE { None = 0, Sign_Normal = 1, Sign_Normal_2 = 2, Sign_Normal_3 = 3, Sign_Runner_2B_1 = 11, Sign_Runner_2B_2 = 12, Sign_Runner_2B_3 = 13, Sign_Runner_2B_4 = 14, Sign_Low = 21, Sign_Wide = 22 }

public enum batter_swing { none = -1, hit_normal = 0, hit_power = 1, hit_homerun_1 = 2, hit_homerun_2 = 3, miss = 4, miss_out = 5, foul = 6, bunt_swing = 100, bunt_foul = 101, bunt_miss = 102, bunt_out = 103, total = 104 }

/// <summary>
/// GetRunnerByCurrentTargetBase adds a base's number to None, RunToH and OnBatterBox. Base 2 thus
/// gives 2, 6 and 10: RunTo2B, Return2B and OnBase2B. Keep the groups in this order, four apart.
/// </summary>
public enum RunDirection { None = 0, RunTo1B = 1, RunTo2B = 2, RunTo3B = 3, RunToH = 4, Return1B = 5, Return2B = 6, Return3B = 7, OnBatterBox = 8, OnBase1B = 9, OnBase2B = 10, OnBase3B = 11, OnBaseH = 12, TOTAL = 13 }

public enum RunnerInfoType { None = 0, State = 1, Move = 50, Motion = 75 }

public enum RMoveType { None = 0, Accel = 1, Linear = 2, Curve = 3, Stop = 4, RemoveMotionMove = 5, total = 6 }

public enum RMotionType { None = 0, EventMotion = 1, ReachMotion = 2, Record = 3, Remove = 4, BatterEvent = 5, Part = 8 }

public enum RunCastType { none = 0, Lead = 1, HalfWay = 2, HeadFirst = 3, LegFirst = 4, total = 5 }
