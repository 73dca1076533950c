/*
 * Turns pitch grades and pitch releases into texts or colour numbers. A grade without a row gives
 * an empty text or colour 0, and an unlisted release asks GetString for text 0.
 */
using Ballclub.Match;

namespace Ballclub.Manage;

public static partial class Utility
{
    public static string GetPitchGradeString(int value) => PlayerDefinePitchGradeTBL.GetDataByValue(value)?.gradeStringID ?? "";
    public static int GetPitchGradeColorID(int value) => PlayerDefinePitchGradeTBL.GetDataByValue(value)?.gradeColorID ?? 0;

    public static string GetPitchReleaseResultString(PitchRelease release) => GetString(release switch
    {
        PitchRelease.Normal => TextId.QualityNormal,
        PitchRelease.Good => TextId.Good,
        PitchRelease.Perfect => TextId.Perfect,
        PitchRelease.Miss => TextId.Miss,
        _ => 0,
    });
}
