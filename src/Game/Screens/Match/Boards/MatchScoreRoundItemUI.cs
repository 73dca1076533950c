using Ballclub.Platform.Base;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>One number of a line score: innings first, then runs, hits, errors and walks.</summary>
[Authored("a cell of a line score")]
public sealed class MatchScoreRoundItemUI : UIBase
{
    const int LastInning = 11, Runs = 12;
    const int Quiet = 0, Bright = 1, Total = 2;

    [Authored("a nought is quiet, runs are bright, their sum is the brightest")] UILabel? label_Score = null;

    /// <summary>Shows a value. Below 0 means that the inning wasn't played.</summary>
    public void Apply(int type, int value)
    {
        UIUtil.SetText(label_Score, type <= LastInning && value < 0 ? "-" : $"{value}");
        label_Score?.UpdateState(type == Runs ? Total : type <= LastInning && value < 1 ? Quiet : Bright, applyChild: false);
    }
}
