/*
 * Holds one state's settings: an angle, two switches and a default span from 0 to 1.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

[Authored] public sealed partial class PlayerDefenderBodyCalibrate : PlayerStateMachineBase
{
    public float CalibrationAngle, StartTime, EndTime = 1;
    public bool PosChange, setIdle = true;
}
