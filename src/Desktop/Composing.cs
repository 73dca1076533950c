using System.Text;

namespace Ballclub.Desktop;

/// <summary>
/// Keeps track of the syllable that an input method is composing. The window library reports the keys of this syllable although
/// they belong to the input method. So this class counts key presses that haven't produced a letter yet: a Backspace then deletes
/// one of them, and not a letter of the text.
/// </summary>
sealed class Composing
{
    // Letters that need two key presses. The complete lists have vowels and final consonants in the order of Unicode's syllables.
    const string Vowels = "ㅘㅙㅚㅝㅞㅟㅢ", AllVowels = "ㅏㅐㅑㅒㅓㅔㅕㅖㅗㅘㅙㅚㅛㅜㅝㅞㅟㅠㅡㅢㅣ";
    const string Ends = "ㄳㄵㄶㄺㄻㄼㄽㄾㄿㅀㅄ", AllEnds = " ㄱㄲㄳㄴㄵㄶㄷㄹㄺㄻㄼㄽㄾㄿㅀㅁㅂㅄㅅㅆㅇㅈㅊㅋㅌㅍㅎ";

    int strokes, patience;

    public void Strike() => strokes++;

    public void Write(Rune letter)
    {
        strokes = Math.Max(strokes - StrokesOf(letter.Value), 0);
        // The text receives the letter in this frame.
        patience = Math.Min(patience, 1);
    }

    /// <summary>
    /// Called when the player clicks or moves the cursor while a syllable isn't finished. The input method then finishes it, and its
    /// letter arrives a moment later. The click or key must wait for it; otherwise the letter would be lost, or end up in the wrong place.
    /// </summary>
    /// <returns>False if no syllable was being composed.</returns>
    public bool End()
    {
        const int frames = 6;
        if (strokes == 0) return false;
        patience = frames;
        Forget();
        return true;
    }

    /// <summary>Called once in each frame. Returns true as long as the input has to wait.</summary>
    public bool Waits()
    {
        if (patience == 0) return false;
        patience--;
        return true;
    }

    /// <summary>Called for a Backspace. Returns true if it belongs to the input method.</summary>
    public bool TakeBack()
    {
        if (strokes == 0) return false;
        strokes--;
        return true;
    }

    public void Forget() => strokes = 0;

    /// <summary>
    /// Returns how many key presses a letter needs. A letter that isn't Hangul uses up all presses before it,
    /// such as a letter with its accent.
    /// </summary>
    static int StrokesOf(int letter)
    {
        const int first = 0xAC00, last = 0xD7A3;
        if (letter is >= 0x3131 and <= 0x3163) return Vowels.Contains((char)letter) || Ends.Contains((char)letter) ? 2 : 1;
        if (letter is < first or > last) return int.MaxValue;
        char vowel = AllVowels[(letter - first) / AllEnds.Length % AllVowels.Length], end = AllEnds[(letter - first) % AllEnds.Length];
        return 2 + (Vowels.Contains(vowel) ? 1 : 0) + (end == ' ' ? 0 : Ends.Contains(end) ? 2 : 1);
    }
}
