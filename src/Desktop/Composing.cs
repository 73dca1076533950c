using System.Text;

namespace Ballclub.Desktop;

/// <summary>
/// An input method keeps the keys of the syllable that it composes, and the window's library tells of them all the same. So the
/// strokes are counted of which no letter has come yet: a Backspace is for them, and not for the text.
/// </summary>
sealed class Composing
{
    // Written with two strokes: vowels and last consonants in the order of Unicode's syllables, and both as letters of their own.
    const string Vowels = "ㅘㅙㅚㅝㅞㅟㅢ", AllVowels = "ㅏㅐㅑㅒㅓㅔㅕㅖㅗㅘㅙㅚㅛㅜㅝㅞㅟㅠㅡㅢㅣ";
    const string Ends = "ㄳㄵㄶㄺㄻㄼㄽㄾㄿㅀㅄ", AllEnds = " ㄱㄲㄳㄴㄵㄶㄷㄹㄺㄻㄼㄽㄾㄿㅀㅁㅂㅄㅅㅆㅇㅈㅊㅋㅌㅍㅎ";

    int strokes, patience;

    public void Strike() => strokes++;

    public void Write(Rune letter)
    {
        strokes = Math.Max(strokes - StrokesOf(letter.Value), 0);
        // The text takes it in this frame.
        patience = Math.Min(patience, 1);
    }

    /// <summary>
    /// Who goes elsewhere in the text, or leaves it, ends the syllable, which comes a moment later. He has to wait for it: it would be lost
    /// or stand in the wrong place.
    /// </summary>
    /// <returns>False when there is none.</returns>
    public bool End()
    {
        const int frames = 6;
        if (strokes == 0) return false;
        patience = frames;
        Forget();
        return true;
    }

    /// <summary>Asked once a frame.</summary>
    public bool Waits()
    {
        if (patience == 0) return false;
        patience--;
        return true;
    }

    /// <summary>True when the input method has had something to take back.</summary>
    public bool TakeBack()
    {
        if (strokes == 0) return false;
        strokes--;
        return true;
    }

    public void Forget() => strokes = 0;

    /// <summary>Whatever isn't Hangul comes of all strokes before it, as a letter with its accent.</summary>
    static int StrokesOf(int letter)
    {
        const int first = 0xAC00, last = 0xD7A3;
        if (letter is >= 0x3131 and <= 0x3163) return Vowels.Contains((char)letter) || Ends.Contains((char)letter) ? 2 : 1;
        if (letter is < first or > last) return int.MaxValue;
        char vowel = AllVowels[(letter - first) / AllEnds.Length % AllVowels.Length], end = AllEnds[(letter - first) % AllEnds.Length];
        return 2 + (Vowels.Contains(vowel) ? 1 : 0) + (end == ' ' ? 0 : Ends.Contains(end) ? 2 : 1);
    }
}
