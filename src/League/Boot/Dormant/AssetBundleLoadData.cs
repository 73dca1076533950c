/*
 * Holds one table row, whose cells Read must take in column order: number, bundle name, path.
 */
namespace Ballclub;

public sealed class AssetBundleLoadData : IKeyedRow
{
    public int tID;
    public string bundleName = "", path = "";

    public int Key => tID;

    public void Read(ref Cells cells)
    {
        tID = cells.Int();
        bundleName = cells.Text();
        path = cells.Text();
    }
}
