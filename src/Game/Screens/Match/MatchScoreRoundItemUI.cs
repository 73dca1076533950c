using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>One number of a line score: innings first, then runs, hits, errors and walks.</summary>
[Authored("a cell of a line score")]
public sealed class MatchScoreRoundItemUI : UIBase
{
    const int LastInning = 11;

    [Authored] Label? label_Score = null;

    /// <summary>An inning that wasn't played has a value below 0.</summary>
    public void Apply(int type, int value) => UIUtil.SetText(label_Score, type <= LastInning && value < 0 ? "-" : $"{value}");
}
