using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;

namespace Ballclub.Tools;

/// <summary>The style sheet with the mouse on some of its buttons, then with a list open and a line being written.</summary>
sealed class StyleSheetPreview
{
    public void States(SceneObject sheet)
    {
        var finger = new Pointer(0);
        foreach (var button in sheet.GetAllBelow<Button>())
            if (button.Object.Name.EndsWith("Hover", StringComparison.Ordinal)) button.PointerEnter(finger);
            else if (button.Object.Name.EndsWith("Pressed", StringComparison.Ordinal)) button.PointerDown(finger);
    }

    public void Open(SceneObject sheet)
    {
        sheet.Find("choice")!.Get<DropDown>()!.Open();
        sheet.Find("written")!.Get<InputField>()!.Focus();
    }
}
