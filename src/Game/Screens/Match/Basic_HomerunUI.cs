/*
 * Keeps the canvas groups for the steps of a home run display, with step values from 0 and MAX as
 * their count.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.ZEV3.GamePlay;

public sealed partial class Basic_HomerunUI : HomerunUI.CHomerunUI
{
    [Authored] public List<UICanvasGroup> lstHomrunSteps = [];
    public void DeactiveAll() { }
    public enum E_STEP { STEP_2 = 0, STEP_3 = 1, MAX = 2 }
}
