using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class CommentaryManager
{
    public CommentaryManager(Action<string, float> playSound, Func<bool> isPlaying) { }
    public int curSoundPriority { get; private set; }
    public void PlayCommentary(CommentarySituation situation) { }
    public void Update() { }
    public void StopSound() { }
    public void PlaySound() { }
    public void SetConditionFunc(CommentatorFuncType type, Func<int, bool> condition) { }
    public CommentatorListData? GetCommentary(int groupID) => default!;
    public bool CommentatorConditionCheck(CommentatorListData line) => default!;
}
