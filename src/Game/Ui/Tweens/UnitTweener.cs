/*
 * Moves the parts listed in mList by starting one Tween for each. Begin starts them at once or,
 * with a delay, through PlayLater; both ways lead to PlayNow and then to the private Play, which
 * records the tween in running. Stop cancels the waiting start and the running tweens. Jumps such
 * as SetStart and SetEnd place parts without a tween and leave running ones alone, so call Stop
 * first if a part may be moving, as OnEnabled does.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Unit;

/// <summary>
/// Animates parts of a screen: forwards, backwards, or back and forth. Popups and sliding panels wait for its end before
/// they go on.
/// </summary>
[Authored("moves parts of a screen")]
public sealed partial class UnitTweener : Component
{
    public enum TweenType { Scale, Position, Rotation, Color, Size, Canvas_A, Max }
    public enum LoopType { Once, Loop }

    /// <summary>
    /// The position in this list is the index that Play(int, bool) takes.
    /// </summary>
    [Authored("what moves, and how")] List<TweenData> mList = [];
    [Authored("begins whenever its object is shown")] bool mPlayOnStart = true;
    [Authored("for ever to and fro, or once")] LoopType mLoopType = LoopType.Once;
    /// <summary>
    /// At zero or below, parts start without a wait. Speed doesn't shorten it: with 0.5 here, one
    /// part of 0.8 seconds and speed 2, length is 0.5 + 0.8 / 2 = 0.9.
    /// </summary>
    [Authored("seconds before it begins")] float mDelayTime = 0;

    /// <summary>
    /// Each tween is kept with its data, so that a new play of the same part can find and stop the
    /// old one.
    /// </summary>
    readonly List<(TweenData Data, Tween Tween)> running = [];

    public List<TweenData> tweenList => mList;
    public bool playOnStart { get => mPlayOnStart; set => mPlayOnStart = value; }
    public float delayTime { get => mDelayTime; set => mDelayTime = value; }
    public float speed
    {
        get;
        set
        {
            field = value;
            // Tweens under way change at once; later ones take the speed when Play creates them.
            foreach (var (_, tween) in running) tween.Speed = value;
        }
    } = 1;

    /// <summary>Seconds until all parts have finished.</summary>
    public float length => mDelayTime + mList.Select(static data => data.delay + data.duration).DefaultIfEmpty().Max() / speed;

    /// <summary>Called for each part that has finished, with the direction.</summary>
    public TweenCompete onTweenComplete { get; set; } = new();
    /// <summary>
    /// Begin sets it before the delay, so it is true while PlayLater still waits.
    /// </summary>
    public bool isPlaying { get; set; }
    public bool isForward { get; private set; }

    protected override void OnEnabled()
    {
        Stop();
        if (!mPlayOnStart) return;
        // Parts with a delay of their own would otherwise show their last state until their turn
        // comes.
        SetBeginState();
        PlayForward();
    }

    protected override void OnDisabled() => Stop();

    // --- Play

    public void Play(bool bForward) => Begin(bForward, null);
    public void PlayForward() => Play(true);
    public void PlayReverse() => Play(false);
    public void Play(int index, bool bForward) => Begin(bForward, index);
    public void PlayForward(int index) => Play(index, true);
    public void PlayReverse(int index) => Play(index, false);

    public static void Play(SceneObject? o, bool bForward) => o?.Get<UnitTweener>()?.Play(bForward);
    public static void PlayForward(SceneObject? o) => Play(o, true);
    public static void PlayReverse(SceneObject? o) => Play(o, false);
    public static void Stop(SceneObject? o) => o?.Get<UnitTweener>()?.Stop();

    /// <summary>Plays the parts with this name from their beginning.</summary>
    public void Restart(string id)
    {
        foreach (var data in mList)
            if (data.id == id && data.target != null)
            {
                SetStart(data, true);
                Play(data, true);
            }
    }

    void Begin(bool forward, int? index)
    {
        isPlaying = true;
        if (mDelayTime <= 0) PlayNow(forward, index);
        else this.Run(PlayLater(forward, index), nameof(PlayLater));
    }

    IEnumerator<Wait> PlayLater(bool forward, int? index)
    {
        yield return Wait.Seconds(mDelayTime);
        PlayNow(forward, index);
    }

    void PlayNow(bool forward, int? index)
    {
        // A null index plays the whole list, and an index outside it plays nothing. Parts without
        // a target are skipped.
        for (int i = 0; i < mList.Count; i++)
            if ((index == null || index == i) && mList[i].target != null) Play(mList[i], forward);
    }

    void Play(TweenData data, bool forward)
    {
        isForward = forward;
        // A part that is reversed on its way continues from its present state.
        foreach (var (other, old) in running)
            if (other == data) old.Stop();
        // Finished tweens are dropped here, or the list would grow with each play.
        running.RemoveAll(static r => r.Tween.IsDone);
        bool loop = mLoopType == LoopType.Loop;
        var tween = new Tween
        {
            // In real time, because popups also open and close while the game is paused.
            Owner = this, Seconds = data.duration, Delay = data.delay, Speed = speed, Apply = data.Way(forward), Ease = data.ease, RealTime = true,
            Times = loop ? 0 : 1, Returns = loop, OnEnd = () => OnEnd(data, forward),
        };
        running.Add((data, tween));
        tween.Play();
    }

    void OnEnd(TweenData data, bool forward)
    {
        isPlaying = false;
        data.end.Invoke();
        onTweenComplete.Action(forward);
    }

    public void Stop()
    {
        isPlaying = false;
        // The name must be the one given to Run in Begin, or a delayed start would survive the
        // stop.
        this.Stop(nameof(PlayLater));
        foreach (var (_, tween) in running) tween.Stop();
        running.Clear();
    }

    // --- Jump

    /// <summary>Jumps to the end of a direction.</summary>
    public void Set(bool bForward)
    {
        foreach (var data in mList) SetEnd(data, bForward);
    }

    public void SetBeginState()
    {
        foreach (var data in mList) SetStart(data, true);
    }

    /// <summary>
    /// The start of one direction is the end of the other: for forward, Jump gets to = false and
    /// applies the end of the reverse way.
    /// </summary>
    public void SetStart(TweenData data, bool bForward) => Jump(data, bForward, to: !bForward);
    public void SetEnd(TweenData data, bool bForward) => Jump(data, bForward, to: bForward);

    void Jump(TweenData data, bool bForward, bool to)
    {
        if (data.target == null) return;
        isForward = bForward;
        data.Way(to)(1);
    }
}
