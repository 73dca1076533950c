/*
 * Shows the recipes of the workshop in a scrolling list and reports which one the player wants to
 * make. The page is a state of the equipment window: Enter makes it visible and calls onEnter,
 * whose handler in StuffManagerBoxUI answers with Apply. Show keeps the list and has the scroll
 * fill its rows through Fill. A row draws its recipe, asks its units whether the materials suffice
 * and enables its button accordingly. A click travels from the row through the page's onClickMake
 * to the window, which checks space and money before it sends the request.
 */
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Stuff;
using Ballclub.Unit;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The page of the equipment window with all recipes and their materials.</summary>
[Authored("makes equipment")]
public sealed class StuffMakingBoxUI : UIBase, IState, IStuffAdjust
{
    [Authored] UnitScrollRectUI unitScroll = null!;

    List<StuffMakingData> lstMaking = [];

    public Action? onEnter { get; set; }
    public Action<StuffMakingData>? onClickMake { get; set; }

    public override void Init() => unitScroll.Init();

    public void Enter()
    {
        // The page is active before onEnter runs, so the handler fills a page that is already
        // visible.
        SetActive(true);
        onEnter?.Invoke();
    }

    public void Execute() { }
    public void Exit() => SetActive(false);

    public void Apply(MakingInfo info) => Show(info, stay: false);
    /// <summary>
    /// Used when the numbers change while the page is open, for example after a piece was made. It
    /// passes stay as true, whereas Apply starts the list anew.
    /// </summary>
    public void Adjust(ManagerInfo info) => Show(info.makingInfo, stay: true);

    void Show(MakingInfo info, bool stay)
    {
        // Has to be set before the scroll is shown, since Fill looks up its recipes here by index.
        lstMaking = info.lstMaking;
        unitScroll.Show<StuffMakingItemUI>(lstMaking.Count, Fill, stay);
    }

    void Fill(StuffMakingItemUI row, int index)
    {
        // A row that is filled again keeps its first handler. That handler still reports the right
        // recipe, because the row passes its current one, and it reads the page's onClickMake at
        // the time of the click.
        row.onClickMake ??= recipe => onClickMake?.Invoke(recipe);
        row.Apply(lstMaking[index]);
    }
}

/// <summary>
/// A recipe. Its button is only enabled if the player has all materials. Whether he has enough money is checked when he
/// presses it.
/// </summary>
[Authored("a recipe with its materials and its price")]
public sealed class StuffMakingItemUI : UIBase
{
    const int TooDear = ColourId.Warning, Plain = ColourId.Plain;

    [Authored] RawImage? texture_Box = null;
    [Authored] UISpriteAtlas? img_BG = null;
    [Authored] Image? img_MoneyIcon = null;
    [Authored] Label? label_Money = null;
    [Authored] Label? label_Making = null;
    [Authored] Button? btn_Making = null;
    [Authored("what the balloon points at")] SceneObject goToolTip = null!;
    [Authored("the recipe and four materials")] StuffMakingUnitUI[] lstUnit = [];

    StuffMakingData? makingData;

    public Action<StuffMakingData>? onClickMake { get; set; }

    public void Apply(StuffMakingData recipe)
    {
        makingData = recipe;
        StuffPicture.ShowIcon(recipe.icon, texture_Box);
        UIUtil.SetSpritePatchImage(img_BG, SpriteAtlasType.Item, TileOf(recipe));
        bool isSatisfied = true;
        // Goes through the units, not the materials, so that units without a material are hidden.
        // With three materials and five units, indexes 3 and 4 get null and are switched off.
        for (int i = 0; i < lstUnit.Length; i++)
        {
            var material = recipe.lstMaterials.ElementAtOrDefault(i);
            lstUnit[i].SetActive(material is { tID: > 0 });
            // The &= evaluates its right side even if isSatisfied is already false, so the units
            // after a missing material are still drawn. A && would skip them. The last unit opens
            // its tooltip to the left.
            if (material is { tID: > 0 }) isSatisfied &= lstUnit[i].Apply(material, isLeft: i == lstUnit.Length - 1);
        }
        UIUtil.SetText(label_Making, TextId.Make);
        UIUtil.SetMoneyIcon(img_MoneyIcon, recipe.moneyType);
        UIUtil.SetText(label_Money, Manage.Utility.GetMoneyText(recipe.moneyValue));
        // The price only changes colour here. It doesn't affect isSatisfied, so a recipe that is
        // too dear can still be pressed.
        UIUtil.SetColor(label_Money, Manage.Utility.CheckUserMoney(recipe.moneyType, recipe.moneyValue) ? Plain : TooDear);
        UIUtil.SetButtonEnabled(btn_Making, isSatisfied);
    }

    /// <summary>Returns the background of the pieces that the recipe produces.</summary>
    static string TileOf(StuffMakingData recipe) => StuffListTBL.GetDataListByKind(recipe.kind).Find(row => row.grade == recipe.grade)?.iconBG ?? "";

    [Authored]
    public void OnToolTip()
    {
        if (makingData is { } recipe) ToolTipUI.Active(goToolTip, Manage.Utility.GetStringFormat(TextId.StuffTwoLines, recipe.nameString, recipe.descString), ToolTipUI.AlignType.CenterRight, force: true);
    }

    [Authored]
    public void OnClickMake()
    {
        if (makingData != null) onClickMake?.Invoke(makingData);
    }
}

/// <summary>A material of a recipe, with the number that the player has and the number that he needs.</summary>
[Authored("a material of a recipe")]
public sealed class StuffMakingUnitUI : UIBase
{
    const int Short = ColourId.Warning, Enough = ColourId.Gain;

    [Authored] RawImage? tex_Item = null;
    [Authored] UISpriteAtlas? img_BG = null;
    [Authored] Label? label_Count = null;

    ItemData? item;
    bool isLeft;

    /// <summary>Shows a material. Returns true if the player has enough of it.</summary>
    /// <param name="isLeft">True if the tooltip opens on the left, as there is no room on the right.</param>
    public bool Apply(StuffMaterialData material, bool isLeft)
    {
        this.isLeft = isLeft;
        item = ItemTBL.GetData(material.tID);
        // An item that the player doesn't have at all counts as 0.
        int held = ItemManager.Inst.GetItemBase(material.tID)?.itemCount ?? 0;
        UIUtil.SetText(label_Count, TextId.StuffCount, held, material.count);
        // Having exactly the required number is enough: 5 of 5 gets the Enough colour and returns
        // true, 4 of 5 gets Short and returns false.
        UIUtil.SetColor(label_Count, held < material.count ? Short : Enough);
        // Without a row in the item table there is no icon to load. Returning false also disables
        // the recipe's button, however many the player holds.
        if (item == null) return false;
        UIUtil.SetRawImage(tex_Item, AssetLoader.LoadAsset<Texture>("Texture/ItemIcon", item.itemIcon));
        UIUtil.SetSpritePatchImage(img_BG, SpriteAtlasType.Item, item.itemBG);
        return held >= material.count;
    }

    [Authored]
    public void OnClickUnit()
    {
        if (item != null)
            ToolTipUI.Active(img_BG?.Object ?? Object, Manage.Utility.GetStringFormat(TextId.StuffTwoLines, item.itemName, item.itemDesc), isLeft ? ToolTipUI.AlignType.CenterLeft : ToolTipUI.AlignType.CenterRight, force: true);
    }
}
