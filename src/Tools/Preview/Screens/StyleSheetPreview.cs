using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;

namespace Ballclub.Tools;

/// <summary>The style sheet with the mouse on some of its buttons.</summary>
sealed class StyleSheetPreview
{
    public void States(SceneObject sheet)
    {
        var finger = new Pointer(0);
        foreach (var button in sheet.GetAllBelow<Button>())
            if (button.Object.Name.EndsWith("Hover", StringComparison.Ordinal)) button.PointerEnter(finger);
            else if (button.Object.Name.EndsWith("Pressed", StringComparison.Ordinal)) button.PointerDown(finger);
    }
}
