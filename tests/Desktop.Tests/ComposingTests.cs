using System.Text;
using Ballclub.Desktop;

namespace Ballclub.Tests;

public class ComposingTests
{
    /// <summary>
    /// <paramref name="keys"/> has key presses, with "&lt;" for Backspace. <paramref name="given"/> is what the input method
    /// writes after each letter key, and <paramref name="expected"/> how many of the Backspaces delete finished text.
    /// </summary>
    [Theory]
    [InlineData("aab<<", 2, "a", "a", "b")]
    [InlineData("gksk<<<", 1, "", "", "", "하")]
    [InlineData("rhkfrk<<<", 1, "", "", "", "", "", "괄")]
    [InlineData("rkqtdj<<<", 1, "", "", "", "", "값", "")]
    [InlineData("xe<", 1, "", "ê")]
    public void Backspace_shortens_an_unfinished_syllable_before_it_deletes_text(string keys, int expected, params string[] given)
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
    public void A_player_who_leaves_an_unfinished_syllable_waits_a_moment_until_the_text_has_it()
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
