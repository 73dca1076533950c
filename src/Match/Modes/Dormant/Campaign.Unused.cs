/*
 * Tells whether a stage has a table row, and offers a chapter's entry check as a property.
 */
namespace Ballclub.Campaign;

public partial class StageBase
{
    public bool isValid => stageData != null;
    public void SetClearDate(double value) => clearDate = value;
    public double clearDate { get; private set; }
}

public partial class ChapterBase
{
    public bool isEnter => IsEnter();
}
