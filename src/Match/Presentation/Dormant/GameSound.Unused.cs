/*
 * Plays a cheer from a file, and checks or stops the commentary.
 */
namespace Ballclub;

public sealed partial class GameSound
{
    public void PlayCheer(string file)
    {
        // Returns before Break, so at volume 0 a running cheer isn't cut off.
        if (sndCheer == null || GameSetting.volume_Cheersong <= 0) return;
        sndCheer.Break();
        sndCheer.PlayFile(CheerSoundType.Max, file, 1);
    }

    public bool isPlayingCommentary => sndCommentary?.IsPlaying(CommentarySoundType.Max) ?? false;
    public void StopCommentary() => sndCommentary?.Stop(CommentarySoundType.Max);
}
