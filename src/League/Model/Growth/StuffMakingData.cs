namespace Ballclub;

/// <summary>A recipe: what is needed to make a piece of equipment of a kind and grade.</summary>
[Rows(40)]
public sealed partial class StuffMakingData : IRow
{
    [Unique] public int tID;
    [TextId] public int name;
    [TextId] public int desc;
    [Valid("1..4", Each = true), Unique(nameof(kind))] public int grade;
    [Valid("1..10", Each = true)] public int kind;
    [Asset("Texture/StuffIcon")] public string icon = "";
    [RefersTo<ItemData>] public int needRecipeID;
    [Valid("1..")] public int needRecipeCount;
    [Valid("0 1")] public int moneyType = (int)MoneyType.Max;
    [Valid("0..")] public int moneyValue;
    /// <summary>The recipe itself, then four materials; an unused one has item 0.</summary>
    public readonly List<StuffMaterialData> lstMaterials = [];

    public void Read(ref Cells cells)
    {
        tID = cells.Int();
        name = cells.Int();
        desc = cells.Int();
        grade = cells.Int();
        kind = cells.Int();
        icon = cells.Text();
        needRecipeID = cells.Int();
        needRecipeCount = cells.Int();
        SetMaterials(new StuffMaterialData(needRecipeID, needRecipeCount, ItemEffectType.EquipRecipe));
        for (int i = 0; i < 4; i++) SetMaterials(new StuffMaterialData(cells.Int(), cells.Int(), ItemEffectType.EquipItem));
        moneyType = cells.Int();
        moneyValue = cells.Int();
    }

    public void SetMaterials(StuffMaterialData material) => lstMaterials.Add(material);

    /// <summary>What the player gets back when he takes a piece apart: half of its materials, but not the recipe.</summary>
    public IEnumerable<ItemUnit> Remains => lstMaterials.Where(static material => material.type == (int)ItemEffectType.EquipItem && material.tID > 0 && material.count > 1)
        .Select(static material => new ItemUnit(material.tID, material.count / 2));
}

/// <summary>The price of taking a piece apart.</summary>
[Rows(40)]
public sealed class StuffRemoveData : IRow
{
    [Valid("1..4", Each = true), Unique(nameof(kind))] public int grade;
    [Valid("1..10", Each = true)] public int kind;
    [Valid("0 1")] public int moneyType = (int)MoneyType.Max;
    [Valid("0..")] public int moneyValue;

    public void Read(ref Cells cells)
    {
        grade = cells.Int();
        kind = cells.Int();
        moneyType = cells.Int();
        moneyValue = cells.Int();
    }
}

/// <summary>An item that a recipe uses up. The type says in which list of the inventory it is.</summary>
public sealed class StuffMaterialData(int tID, int count, ItemEffectType type)
{
    [RefersTo<ItemData>(Or = "0")] public int tID = tID;
    public int count = count;
    public int type = (int)type;
}
