namespace Ballclub.Vell.Mechanism;

public partial class OffenseManager
{
    /// <summary>Where he means to go on to, without a new order for now.</summary>
    public void SetReserveNextBaseRun(RunnerAI? runner, MBaseType Base)
    {
        if (runner != null) runner.reserveBase = Base;
    }
}
