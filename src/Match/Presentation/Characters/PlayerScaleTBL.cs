namespace Ballclub;

public sealed class PlayerScaleTBL : KeyedTable<PlayerScaleTBL, PlayerScaleData>
{
    PlayerScaleTBL() { }

    /// <summary>Most players have no build of their own, so a missing row isn't an error.</summary>
    public static bool GetData(int tid, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out PlayerScaleData? data) => Inst.dicData.TryGetValue(tid, out data);
}
