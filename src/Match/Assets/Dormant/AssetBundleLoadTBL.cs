namespace Ballclub;

/// <summary>Names the bundle for each path. The game doesn't load this table.</summary>
public sealed class AssetBundleLoadTBL : KeyedTable<AssetBundleLoadTBL, AssetBundleLoadData>
{
    AssetBundleLoadTBL() { }
    protected override string KeyWord => "id";
}
