/*
 * Carries one tag as plain numbers: who, where, whom and when.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public partial struct EventDefenderTag
{
    public int tagPlayer, tagBase, tagType, tagTargetPlayer;
    public float startTime, endTime;
    public int motionParameter;
}
