using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// Builds the commentary from recorded lines. A situation names groups of lines, and from each group one is said that fits
/// the play. A situation with the same or a higher priority interrupts what is being said.
/// </summary>
public sealed class CommentaryManager(Action<string, float> playSound, Func<bool> isPlaying)
{
    readonly Dictionary<CommentatorFuncType, Func<int, bool>> dicFunc = new(CommentaryFunc.Conditions);
    // PERF: lists that grow would allocate memory in the middle of a play.
    readonly List<CommentatorListData> playList = new(CommentatorData.commentatorListMax), fitting = new(MostFitting), chosen = new(CommentatorData.commentatorListMax);
    const int MostFitting = 64;

    /// <summary>Priority of what is being said. 0 if nothing is.</summary>
    public int curSoundPriority { get; private set; }

    public void SetConditionFunc(CommentatorFuncType type, Func<int, bool> condition) => dicFunc[type] = condition;

    public void PlayCommentary(CommentarySituation situation)
    {
        if (CommentatorTBL.GetCommentatorData(situation) is not { } row || row.Priority < curSoundPriority) return;
        chosen.Clear();
        foreach (int group in row.CommentatorList)
            if (group > 0 && GetCommentary(group) is { } line) chosen.Add(line);
        if (chosen.Count == 0) return;
        StopSound();
        curSoundPriority = row.Priority;
        playList.AddRange(chosen);
        PlaySound();
    }

    /// <summary>Called in each frame. Starts the next line when one has ended.</summary>
    public void Update()
    {
        if (playList.Count == 0 && curSoundPriority == 0 || isPlaying()) return;
        if (playList.Count > 0) PlaySound();
        else curSoundPriority = 0;
    }

    /// <summary>Picks one of the group's lines that fit the play. Returns null if none does.</summary>
    public CommentatorListData? GetCommentary(int groupID)
    {
        fitting.Clear();
        foreach (var line in CommentatorListTBL.GetCommentatorListData(groupID) ?? [])
            if (CommentatorConditionCheck(line)) fitting.Add(line);
        if (fitting.Count > 0) return fitting[Chance.Show.Range(0, fitting.Count)];
        if (Log.Least <= LogLevel.Warning) Log.Warning($"[Comment] {groupID} Group 조건에 맞는 해설이 없음");
        return null;
    }

    public bool CommentatorConditionCheck(CommentatorListData line) => dicFunc.TryGetValue(line.Func, out var fits) && fits(line.Param);

    /// <summary>Cancels all further lines. The current one is played to its end.</summary>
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
        // Some lines are empty, so that not every play gets a comment.
        if (line.FileName.Length == 0) return;
        Log.Info($"[COMMENT] {line.FileName}");
        playSound(line.FileName, line.adjustVolume * 0.01f);
    }
}
