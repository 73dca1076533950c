using Ballclub.Desktop;
using Ballclub.Platform.Input;

namespace Ballclub.Tests;

public class KeyPrintTests
{
    /// <summary>The second keys are those that lie as the bases do, the third the places of select, copy, cut and paste.</summary>
    [Theory]
    [InlineData(@"qwertyuiop[]  asdfghjkl;'` \zxcvbnm,./", "WASD", "ACXV")]
    [InlineData(@"azertyuiop^$  qsdfghjklmù² *wxcvbn,;:!", "ZQSD", "QCXV")]
    [InlineData(@"',.pyfgcrl/=  aoeuidhtns-` \;qjkxbmwvz", ",AOE", "AIB.")]
    [InlineData(@"йцукенгшщзхъ  фывапролджэё \ячсмитьбю.", "WASD", "ACXV")]
    public void A_control_names_what_is_printed_on_its_key_and_Ctrl_takes_letters_by_their_print(string rows, string bases, string shortcuts)
    {
        var print = KeyPrint.Read(place => rows[place - 0x10]);
        Assert.Equal(bases, string.Concat("WASD".Select(key => print[key])));
        Assert.Equal(shortcuts, string.Concat("ACXV".Select(letter => KeyPrint.Letters(print).Single(key => key.Letter == (Key)letter).Place)));
    }
}
