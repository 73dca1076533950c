/*
 * Presents a list of simulation records under one root. The list may be null.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class MatchPlayerRecordUI : UIBase
{
    [Authored] public Rect? rect_Root;
    [Authored] public SceneObject? go_Root;
    public void Apply(List<Season.MatchRecord.SimulRecord>? records) { }
    public void ClearPool() { }
}
