namespace Ballclub;

/// <summary>Which bundle holds what lies under a path. The game doesn't load this table.</summary>
public sealed class AssetBundleLoadTBL : KeyedTable<AssetBundleLoadTBL, AssetBundleLoadData>
{
    AssetBundleLoadTBL() { }
    protected override string KeyWord => "id";
}
