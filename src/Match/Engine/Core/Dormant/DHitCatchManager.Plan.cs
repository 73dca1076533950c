namespace Ballclub.Vell.Mechanism;

public partial class DHitCatchManager
{
    public void SetIsLinedrive(bool flag)
    {
        if (Info != null) Info.IsLinedrive = flag;
    }
}
