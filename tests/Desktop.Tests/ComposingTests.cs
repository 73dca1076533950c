using System.Text;
using Ballclub.Desktop;

namespace Ballclub.Tests;

public class ComposingTests
{
    /// <summary>Letters are strokes, "&lt;" is a Backspace, all else is what the input method gives. Tells how many Backspaces are for the text.</summary>
    [Theory]
    [InlineData("aab<<", 2, "a", "a", "b")]
    [InlineData("gksk<<<", 1, "", "", "", "하")]
    [InlineData("rhkfrk<<<", 1, "", "", "", "", "", "괄")]
    [InlineData("rkqtdj<<<", 1, "", "", "", "", "값", "")]
    [InlineData("xe<", 1, "", "ê")]
    public void A_Backspace_is_for_what_is_being_composed_before_it_is_for_the_text(string keys, int expected, params string[] given)
    {
        var composing = new Composing();
        int text = 0;
        foreach (var (i, key) in keys.Index())
        {
            if (key == '<')
            {
                if (!composing.TakeBack()) text++;
                continue;
            }
            composing.Strike();
            foreach (var letter in given[i].EnumerateRunes()) composing.Write(letter);
        }
        Assert.Equal(expected, text);
    }

    [Fact]
    public void Who_leaves_a_syllable_waits_until_the_text_has_it_but_not_for_ever()
    {
        var composing = new Composing();
        Assert.False(composing.End());
        Assert.False(composing.Waits());
        composing.Strike();
        Assert.True(composing.End());
        Assert.True(composing.Waits());
        composing.Write(new Rune('ㄱ'));
        Assert.True(composing.Waits());
        Assert.False(composing.Waits());
        composing.Strike();
        composing.End();
        for (int i = 0; composing.Waits(); i++) Assert.True(i < 10);
    }
}
