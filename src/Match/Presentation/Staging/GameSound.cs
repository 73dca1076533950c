using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class GameSound
{
    public GameSound.SoundPlayer? sndEffect { get; private set; }
    public GameSound.SoundCheer? sndCheer { get; private set; }
    public GameSound.SoundCommentary? sndCommentary { get; private set; }
    public bool isPlayingCheer { get; private set; }
    public bool isPlayingCommentary { get; private set; }
    public void Initialize() { }
    public void Update() { }
    public void Destroy() { }
    public void Pause() { }
    public void UnPause() { }
    public void PlaySound(EffectSoundType type) { }
    public void StopSound(EffectSoundType type, float fadeTime = 0) { }
    public void PlayCheer(CheerSoundType type) { }
    public void PlayCheer(string file) { }
    public void StopCheer(float fadeTime = 0) { }
    public void PlayCommentary(CommentarySituation situation) { }
    public void StopCommentary() { }
    public void SetEffectVolume() { }
    public void SetCheerVolume() { }
    public void SetCommentaryVolume() { }
    public sealed partial class SoundPlayer : TSoundManager<EffectSoundType>
    {
    }
    public sealed partial class SoundCheer : TSoundManager<CheerSoundType>
    {
    }
    public sealed partial class SoundCommentary : TSoundManager<CommentarySoundType>
    {
        public CommentaryManager commentaryMgr { get; private set; } = default!;
    }
}
