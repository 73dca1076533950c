using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub.Vell.UI;

/// <summary>One or two labels that always show the same text.</summary>
public sealed class UIDualText
{
    [Authored] Label? txt = null;
    [Authored] Label? txtPro = null;

    public Graphic? getGraphic => txt ?? txtPro;

    public void setText(string text)
    {
        if (txt != null) txt.Text = text;
        if (txtPro != null) txtPro.Text = text;
    }
}
