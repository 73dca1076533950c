using Ballclub.Desktop;
using Ballclub.Platform.Input;

namespace Ballclub.Tests;

public class KeyPrintTests
{
    /// <summary>
    /// <paramref name="bases"/> is printed on the four keys that stand for the bases, at the places of W, A, S and D on an American
    /// keyboard. <paramref name="shortcuts"/> has the places of the keys for selecting all, copying, cutting and pasting.
    /// </summary>
    [Theory]
    [InlineData(@"qwertyuiop[]  asdfghjkl;'` \zxcvbnm,./", "WASD", "ACXV")]
    [InlineData(@"azertyuiop^$  qsdfghjklmù² *wxcvbn,;:!", "ZQSD", "QCXV")]
    [InlineData(@"',.pyfgcrl/=  aoeuidhtns-` \;qjkxbmwvz", ",AOE", "AIB.")]
    [InlineData(@"йцукенгшщзхъ  фывапролджэё \ячсмитьбю.", "WASD", "ACXV")]
    public void Controls_show_the_letters_printed_on_the_keys_and_shortcuts_use_them(string rows, string bases, string shortcuts)
    {
        var print = KeyPrint.Read(place => rows[place - 0x10]);
        Assert.Equal(bases, string.Concat("WASD".Select(key => print[key])));
        Assert.Equal(shortcuts, string.Concat("ACXV".Select(letter => KeyPrint.Letters(print).Single(key => key.Letter == (Key)letter).Place)));
    }
}
