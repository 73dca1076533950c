/*
 * Fills labels, button captions and toggle captions, and sets the face of a label. The overloads
 * that take a number for a money type or a string first look it up through Manage.Utility, then
 * call the overload that does the work, which ends in SetText.
 */
using Ballclub.Platform.Canvas;

namespace Ballclub;

public static partial class UIUtil
{
    /// <summary>
    /// Only converts the number to a MoneyType; the amount is formatted in the overload below.
    /// </summary>
    public static void SetMoneyValue(Label? text, int moneyType, int moneyValue, bool isMoneyText = true) => SetMoneyValue(text, Manage.Utility.ConvertMoneyType(moneyType), moneyValue, isMoneyText);
    public static void SetMoneyValue(Label? text, MoneyType type, int moneyValue, bool isMoneyText = true) => SetText(text, Manage.Utility.GetMoneyValue(type, moneyValue, isMoneyText));

    /// <summary>Sets the caption of a button or toggle.</summary>
    public static void SetButtonName(Button? button, string? name) => SetText(GameObjectUtil.FindChildInComponent<Label>(button?.Object), name);
    public static void SetButtonName(Button? button, int stringID) => SetButtonName(button, Manage.Utility.GetString(stringID));
    public static void SetToggleName(Toggle? toggle, string? name) => SetText(GameObjectUtil.FindChildInComponent<Label>(toggle?.Object), name);
    public static void SetToggleName(Toggle? toggle, int stringID) => SetToggleName(toggle, Manage.Utility.GetString(stringID));

    /// <summary>
    /// A null label is ignored.
    /// </summary>
    public static void SetTextFontStyle(Label? text, Face face)
    {
        if (text != null) text.Face = face;
    }
}
