namespace Ballclub;

// Fields that the tables of players' and teams' parts have in common.

/// <summary>A glove for each hand, for each kind of fielder.</summary>
public abstract class DefenseGloves
{
    [RefersTo<PartsPrefab>(Or = "0")] public int pitcherGloveL, pitcherGloveR, fbGloveL, fbGloveR, infieldGloveL, infieldGloveR, outfieldGloveL, outfieldGloveR;

    public virtual void Read(ref Cells cells)
    {
        pitcherGloveL = cells.Int();
        pitcherGloveR = cells.Int();
        fbGloveL = cells.Int();
        fbGloveR = cells.Int();
        infieldGloveL = cells.Int();
        infieldGloveR = cells.Int();
        outfieldGloveL = cells.Int();
        outfieldGloveR = cells.Int();
    }
}

public abstract class CatcherGear
{
    [RefersTo<PartsPrefab>(Or = "0")] public int catcherHelmet, catcherBody, catcherGuard, catcherGloveL, catcherGloveR;

    public void Read(ref Cells cells)
    {
        catcherHelmet = cells.Int();
        catcherBody = cells.Int();
        catcherGuard = cells.Int();
        catcherGloveL = cells.Int();
        catcherGloveR = cells.Int();
    }
}
