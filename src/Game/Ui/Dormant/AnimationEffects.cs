using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;

namespace Ballclub;

/// <summary>Plays animation clips one after another, some time after its object is shown.</summary>
[Authored("plays clips one after another")]
public sealed class AnimationEffect : Component
{
    [Authored("seconds before the first one")] public float DelayTime { get; set; }
    [Authored("holds the clips; the one on its object unless it is named")] ClipPlayer? anim = null;
    [Authored("names of the clips, in their order")] List<string> cliplist = [];

    protected override void OnCreated() => anim ??= Object.Get<ClipPlayer>();
    protected override void OnEnabled() => this.After(DelayTime, nameof(Play), Play);

    protected override void OnDisabled()
    {
        this.CancelAfter();
        anim?.Stop();
    }

    public void Play()
    {
        foreach (var clip in cliplist) anim?.Enqueue(clip);
    }
}

/// <summary>Raises an event when the first clip on its object reaches a given point.</summary>
[Authored("tells when a clip has come so far")]
public sealed class AnimationEventHandler : Component, IClipListener
{
    [Authored("part of the clip, from 0 to 1")] float eventTime = 0;
    [Authored("tells it from other moments of the clip")] int groupNo = 0;
    [Authored] public readonly Signal aniEvent = new();

    protected override void OnStart()
    {
        if (Object.Get<ClipPlayer>() is { } animation) animation.AddMark(eventTime * animation.Length(), groupNo);
    }

    void IClipListener.OnEvent(int number)
    {
        if (number == groupNo) aniEvent.Invoke();
    }
}

/// <summary>Raises an event for each numbered mark in the clips on its object. The template says what each event does.</summary>
[Authored("tells of the marks of clips, by number")]
public sealed class AnimationEventHelper : Component, IClipListener
{
    /// <summary>The event for one mark.</summary>
    public sealed class OnAnimationEvent
    {
        [Authored] public readonly Signal call = new();
    }

    [Authored("call=... for each number")] public List<OnAnimationEvent> eventLists { get; set; } = [];

    public void OnEvent(int index)
    {
        if ((uint)index < (uint)eventLists.Count) eventLists[index].call.Invoke();
    }
}
