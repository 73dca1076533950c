using Ballclub.Platform.Sound;

namespace Ballclub;

/// <summary>
/// All sounds of a match: ball and players, umpires, the crowd, supporters' songs and the commentary. Nothing happens if
/// somebody asks for a sound that doesn't exist.
/// </summary>
public sealed partial class GameSound
{
    const string Songs = "Sound/cheersong", Lines = "Sound/commentary";

    public SoundPlayer? sndEffect { get; private set; }
    public SoundCheer? sndCheer { get; private set; }
    public SoundCommentary? sndCommentary { get; private set; }

    public void Initialize()
    {
        var root = GameWorld.Current.Find("[SOUND]") ?? new SceneObject("[SOUND]");
        sndEffect = new SoundPlayer(new SceneObject("Effect", root));
        sndCheer = new SoundCheer(new SceneObject("Cheer", root));
        sndCommentary = new SoundCommentary(new SceneObject("Commentary", root));
        SetVolumes();
    }

    public void Destroy() => (sndEffect, sndCheer, sndCommentary) = (null, null, null);

    public void Update() => sndCommentary?.commentaryMgr.Update();

    /// <summary>Sounds of the ball and the crowd aren't paused. They are played to their end.</summary>
    public void Pause()
    {
        sndCheer?.Pause();
        sndCommentary?.Pause();
    }

    public void UnPause()
    {
        sndEffect?.UnPause();
        sndCheer?.UnPause();
        sndCommentary?.UnPause();
        SetVolumes();
    }

    // --- Volumes

    void SetVolumes()
    {
        SetEffectVolume();
        SetCheerVolume();
        SetCommentaryVolume();
    }

    public void SetEffectVolume() => sndEffect?.SetVolume(AppSound.VolumeOf(SoundGroupType.Effect, GameSetting.isMute_Effect, GameSetting.volume_Effect));
    public void SetCheerVolume() => sndCheer?.SetVolume(AppSound.VolumeOf(SoundGroupType.Cheer, GameSetting.isMute_Cheersong, GameSetting.volume_Cheersong));
    public void SetCommentaryVolume() => sndCommentary?.SetVolume(AppSound.VolumeOf(SoundGroupType.Commentary, GameSetting.isMute_Commentary, GameSetting.volume_Commentary));

    // --- Ball, players and crowd

    /// <summary>Starts the sound again if it is still playing.</summary>
    public void PlaySound(EffectSoundType type)
    {
        if (GameSetting.volume_Effect > 0) sndEffect?.Play(type, forcePlay: true);
    }

    public void StopSound(EffectSoundType type, float fadeTime = 0) => sndEffect?.Stop(type, fadeTime);

    // --- Supporters: one song at a time

    public bool IsPlayingCheer(CheerSoundType type) => sndCheer?.IsPlaying(type) ?? false;

    public void PlayCheer(CheerSoundType type)
    {
        if (sndCheer == null || GameSetting.volume_Cheersong <= 0) return;
        sndCheer.Break();
        sndCheer.Play(type, forcePlay: true);
    }

    public void StopCheer(float fadeTime = 0) => sndCheer?.StopAll(fadeTime);

    // --- Commentary

    public void PlayCommentary(CommentarySituation situation) => sndCommentary?.commentaryMgr.PlayCommentary(situation);

    // --- Players

    /// <summary>Sounds of one group. Some of them are files that are only loaded when they are needed.</summary>
    public abstract class GroupPlayer<T> : TSoundManager<T> where T : struct, Enum
    {
        readonly string folder;
        readonly Dictionary<string, SoundClip> dicClip = [];

        protected GroupPlayer(SceneObject root, string folder)
        {
            this.folder = folder;
            Initialize(root);
        }

        /// <summary>Adds a sound. If there is no row or file for its number, it stays silent.</summary>
        protected void Add(SoundGroupType group, int number, T key)
        {
            if (AppSound.GetSound((int)group, number) is not { } row) TableManager.Lacks(key);
            else if (Clip(row.filepath) is { } clip) Add(key, clip, row.adjustVolume * 0.01f, row.loop);
        }

        protected IEnumerable<SoundClip> Clips => dicClip.Values;

        protected SoundClip? Clip(string file)
        {
            if (dicClip.TryGetValue(file, out var known)) return known;
            if (AssetLoader.LoadAsset<SoundClip>(folder, file) is not { } clip) return null;
            return dicClip[file] = clip;
        }

        public void PlayFile(T slot, string file, float volume)
        {
            if (Clip(file) is not { } clip) return;
            ApplyClip(slot, clip, volume);
            Play(slot, forcePlay: true);
        }
    }

    public sealed class SoundPlayer : GroupPlayer<EffectSoundType>
    {
        public SoundPlayer(SceneObject root) : base(root, "Sound")
        {
            foreach (var type in Enum.GetValues<EffectSoundType>())
                if (type != EffectSoundType.Max) Add(SoundGroupType.Effect, (int)type, type);
        }
    }

    public sealed class SoundCheer : GroupPlayer<CheerSoundType>
    {
        public SoundCheer(SceneObject root) : base(root, Songs)
        {
            for (var type = CheerSoundType.Hit_Home; type < CheerSoundType.Max; type++) Add(SoundGroupType.Cheer, (int)type, type);
            Add(CheerSoundType.Max, null, 1, false);
        }
    }

    public sealed class SoundCommentary : GroupPlayer<CommentarySoundType>
    {
        public CommentaryManager commentaryMgr { get; }

        public SoundCommentary(SceneObject root) : base(root, Lines)
        {
            Add(CommentarySoundType.Max, null, 1, false);
            // The files are loaded now. Otherwise a play would have to wait when a line is said for the first time.
            foreach (var lines in CommentatorListTBL.Inst.dicData.Values)
                foreach (var line in lines)
                    if (line.FileName.Length > 0) Clip(line.FileName);
            SoundClip.ReadAhead([.. Clips]);
            commentaryMgr = new CommentaryManager((file, volume) => PlayFile(CommentarySoundType.Max, file, volume), () => IsPlaying(CommentarySoundType.Max));
        }
    }
}
