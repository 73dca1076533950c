/*
 * Collects the values of all parts in the shop's screen and expects one click text for each entry
 * of ShopBoxUI.Pages.
 */
using Ballclub.Platform.Content;

namespace Ballclub.Tools.Check;

/// <summary>Each page of the shop has its button: without one the shop can't open.</summary>
sealed class ShopPageRule : IRule
{
    public void Check(CheckedContent content)
    {
        foreach (var file in content.Files("Screens", nameof(ShopBoxUI) + ".tree"))
        {
            var clicks = ContentText.Read(file, content.Read(file), []).SelectMany(static shop => shop.AllParts).SelectMany(static part => part.Values).Select(static value => value.Text).ToHashSet();
            // The number in the click is the page's position, from OnClickMenu(0) on, so
            // reordering Pages changes which page a button stands for.
            for (int i = 0; i < ShopBoxUI.Pages.Length; i++)
                if ($"{nameof(ShopBoxUI.OnClickMenu)}({i})" is var click && !clicks.Contains(click)) content.Report(file, 1, 1, $"the page {ShopBoxUI.Pages[i].Group} has no button with click={click}");
        }
    }
}
