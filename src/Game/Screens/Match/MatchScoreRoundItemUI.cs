using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using System.Numerics;

namespace Ballclub;

public sealed partial class MatchScoreRoundItemUI : UIBase
{
    [Authored] public Label? label_Score;
    public void Apply(int type, int value) { }
}
