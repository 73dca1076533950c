/*
 * Leaves the choices in the season menu to its owner through callbacks, which PlaySimulationUI
 * passes on.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public partial class SeasonMenuUI : UIBase
{
    public Action<int>? onChangeRoster { get; set; }
    public Action<int>? onOpenRoundBox { get; set; }
    public Action? onOpenClearBox { get; set; }
    public void Apply() { }
}
