using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// Puts the commentary together from recorded lines: a situation names groups of them, and of each group one is said that
/// fits the play. What matters more cuts in on what matters less.
/// </summary>
public sealed class CommentaryManager(Action<string, float> playSound, Func<bool> isPlaying)
{
    readonly Dictionary<CommentatorFuncType, Func<int, bool>> dicFunc = new(CommentaryFunc.Conditions);
    // PERF: lists that grow would take memory in the middle of a play.
    readonly List<CommentatorListData> playList = new(CommentatorData.commentatorListMax), fitting = new(MostFitting), chosen = new(CommentatorData.commentatorListMax);
    const int MostFitting = 64;
    /// <summary>When each line was heard last in this match.</summary>
    readonly Dictionary<string, double> said = new(MostLines);
    const int MostLines = 2000;
    /// <summary>Seconds for which nobody wants to hear the same words again, unless they tell how it stands, who bats or that somebody scores.</summary>
    public const float Stale = 240;
    /// <summary>Seconds for those: two runners may go for the same base, which is said once.</summary>
    const float Echo = 3;

    /// <summary>When he last told outs, runners and the score. Often a play ends with them, and the next batter or the end of the half begins with them.</summary>
    readonly Dictionary<CommentatorFuncType, (int Param, double At)> told = [];
    const float Known = 10, ScoreKnown = 90;

    /// <summary>When he last began a line, and the seconds after which he needs no luck to say another: a listener wonders whether he is still there.</summary>
    double lastWord;
    const float LongSilence = 7;

    /// <summary>Of what is being said; 0 for nothing.</summary>
    public int curSoundPriority { get; private set; }

    /// <summary>
    /// Words take as long as ever when the match runs three times as fast. Then he says less, but says it whole: what cuts in must matter
    /// by so much more, unless it is a home run, and what comes before a pitch has no time at all.
    /// </summary>
    const int Lead = 25, Most = 80, Routine = 10;
    static bool IsHurried => Time.Scale > 2;

    /// <summary>Of a line that is about to be old: more than a ball, a strike or the next batter, less than anything else that may come.</summary>
    const int Old = 20;

    /// <summary>What was begun last.</summary>
    CommentarySituation last;

    public void SetConditionFunc(CommentatorFuncType type, Func<int, bool> condition) => dicFunc[type] = condition;

    /// <summary>False for what isn't told, since something more important is being said or nothing fits.</summary>
    public bool PlayCommentary(CommentarySituation situation)
    {
        if (CommentatorTBL.GetCommentatorData(situation) is not { } row || row.Priority < curSoundPriority) return false;
        // The match and its fielders may both tell of a moment. He doesn't begin anew what he is at.
        if (last == situation && curSoundPriority > 0) return false;
        if (IsHurried && row.Priority < (curSoundPriority > 0 ? Math.Min(curSoundPriority + Lead, Most) : Routine)) return false;
        chosen.Clear();
        foreach (int group in row.CommentatorList)
            if (group > 0 && GetCommentary(group) is { } line) chosen.Add(line);
        if (chosen.Count == 0) return false;
        StopSound();
        last = situation;
        curSoundPriority = row.Priority;
        playList.AddRange(chosen);
        PlaySound();
        return true;
    }

    /// <summary>Each frame: the next line when one has ended.</summary>
    public void Update()
    {
        if (playList.Count == 0 && curSoundPriority == 0 || isPlaying()) return;
        if (playList.Count > 0) PlaySound();
        else curSoundPriority = 0;
    }

    /// <summary>
    /// One of the group's lines that fit: a new one, or the one that was heard longest ago. None where nothing fits, or where the draw is
    /// silence: not every pitch is worth a word, but a new score is, and so is the first one after a long silence.
    /// </summary>
    public CommentatorListData? GetCommentary(int groupID)
    {
        fitting.Clear();
        int silences = 0;
        bool isNews = false;
        foreach (var line in CommentatorListTBL.GetCommentatorListData(groupID) ?? [])
            if (!CommentatorConditionCheck(line) || IsKnown(line) || IsStale(line)) continue;
            else if (line.FileName.Length == 0) silences++;
            else
            {
                fitting.Add(line);
                isNews |= IsNewScore(line);
            }
        if (fitting.Count == 0 || !isNews && Time.RealNow < lastWord + LongSilence && Chance.Show.Range(0, fitting.Count + silences) >= fitting.Count) return null;
        double longest = double.MaxValue;
        int count = 0;
        for (int i = 0; i < fitting.Count; i++)
        {
            double at = said.GetValueOrDefault(fitting[i].FileName, double.MinValue);
            if (at < longest) (longest, count) = (at, 0);
            if (at == longest) fitting[count++] = fitting[i];
        }
        return fitting[Chance.Show.Range(0, count)];
    }

    public bool CommentatorConditionCheck(CommentatorListData line) => dicFunc.TryGetValue(line.Func, out var fits) && fits(line.Param);

    /// <summary>Another score is news at once.</summary>
    bool IsKnown(CommentatorListData line) => told.TryGetValue(line.Func, out var last)
        && Time.RealNow < last.At + (line.Func != CommentatorFuncType.Score ? Known : line.Param == last.Param ? ScoreKnown : 0);

    bool IsNewScore(CommentatorListData line) => line.Func == CommentatorFuncType.Score && (!told.TryGetValue(line.Func, out var last) || last.Param != line.Param);

    bool IsStale(CommentatorListData line) => said.TryGetValue(line.FileName, out double at) && Time.RealNow < at + (IsNeeded(line) ? Echo : Stale);

    static bool IsNeeded(CommentatorListData line) =>
        line.Func is CommentatorFuncType.OutCount or CommentatorFuncType.Runner or CommentatorFuncType.Score or CommentatorFuncType.BallCount or CommentatorFuncType.BatterAdmission or CommentatorFuncType.ExtraBase
        || line is { Func: CommentatorFuncType.ScoreType or CommentatorFuncType.LoseScoreType, Param: 0 };

    /// <summary>
    /// The match goes on, and what he has still to say is no news any more. Only a sentence that ends with a name or the score gets its end,
    /// and whatever comes of the next pitch may cut in on it.
    /// </summary>
    public void DropRest()
    {
        curSoundPriority = Math.Min(curSoundPriority, Old);
        int ending = playList is [{ Func: CommentatorFuncType.BatterAdmission or CommentatorFuncType.RunnerExist or CommentatorFuncType.Score }, ..] ? 1 : 0;
        playList.RemoveRange(ending, playList.Count - ending);
    }

    /// <summary>The line that is being said goes on to its end.</summary>
    public void StopSound()
    {
        playList.Clear();
        curSoundPriority = 0;
    }

    public void PlaySound()
    {
        if (playList.Count == 0) return;
        var line = playList[0];
        playList.RemoveAt(0);
        said[line.FileName] = lastWord = Time.RealNow;
        if (line.Func is CommentatorFuncType.OutCount or CommentatorFuncType.Runner or CommentatorFuncType.Score) told[line.Func] = (line.Param, Time.RealNow);
        Log.Info($"[COMMENT] {line.FileName}");
        playSound(line.FileName, line.adjustVolume * 0.01f);
    }
}
