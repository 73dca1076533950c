using Ballclub.Platform.Sound;

namespace Ballclub;

/// <summary>
/// All that is heard of a match: ball and men, umpires, the stands, supporters' songs and the commentary. Whoever asks for
/// a sound that doesn't exist asks in vain, without a word.
/// </summary>
public sealed partial class GameSound
{
    const string Songs = "Sound/cheersong", Lines = "Sound/commentary";
    /// <summary>How loud stands and music stay while somebody speaks, and how much of it they lose in a second: they are down at his first word.</summary>
    const float Aside = 0.4f, Yield = 3;

    /// <summary>
    /// What makes room for the commentators. Bat, ball and umpires don't; nor does the murmur of the stands, which lies far below them
    /// and would be heard to come and go.
    /// </summary>
    static readonly EffectSoundType[] background =
    [
        EffectSoundType.CrowdCheerHit_Home, EffectSoundType.CrowdCheerHit_Away,
        EffectSoundType.CrowdCheerHomerun_Home, EffectSoundType.CrowdCheerHomerun_Away, EffectSoundType.CrowdJeer_Home, EffectSoundType.CrowdJeer_Away,
        EffectSoundType.InGameStart, EffectSoundType.InGameInning, EffectSoundType.InGameWin, EffectSoundType.InGameLose, EffectSoundType.InGamePlayerChange, EffectSoundType.Score,
    ];
    readonly SoundGroup around = new(), songs = new();

    public SoundPlayer? sndEffect { get; private set; }
    public SoundCheer? sndCheer { get; private set; }
    public SoundCommentary? sndCommentary { get; private set; }

    public void Initialize()
    {
        var root = GameWorld.Current.Find("[SOUND]") ?? new SceneObject("[SOUND]");
        sndEffect = new SoundPlayer(new SceneObject("Effect", root));
        sndCheer = new SoundCheer(new SceneObject("Cheer", root));
        sndCommentary = new SoundCommentary(new SceneObject("Commentary", root));
        foreach (var sound in background) sndEffect.Join(sound, around);
        for (var song = CheerSoundType.Hit_Home; song <= CheerSoundType.Max; song++) sndCheer.Join(song, songs);
        SetVolumes();
    }

    public void Destroy() => (sndEffect, sndCheer, sndCommentary) = (null, null, null);

    public void Update()
    {
        if (sndCommentary == null) return;
        sndCommentary.commentaryMgr.Update();
        bool isSpoken = isPlayingCommentary && sndCommentary.volume > 0;
        StepBack(around, isSpoken);
        // Drums and shouts of a song would cover the umpire's call.
        StepBack(songs, isSpoken || sndCommentary.isCalling);
    }

    static void StepBack(SoundGroup group, bool isAside) =>
        group.Volume += Math.Clamp((isAside ? Aside : 1) - group.Volume, -Yield * Time.Delta, Yield * Time.Delta);

    /// <summary>The ball and the stands go on sounding until they are done.</summary>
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

    // --- Ball, men and stands

    /// <summary>From its beginning, also when it sounds already.</summary>
    public void PlaySound(EffectSoundType type)
    {
        if (GameSetting.volume_Effect <= 0) return;
        if (type is <= EffectSoundType.CallTime or EffectSoundType.CallIBB) sndCommentary?.LetCall();
        sndEffect?.Play(type, forcePlay: true);
    }

    /// <summary>What sounds already goes on: the stands murmur through a whole turn at bat.</summary>
    public void KeepSound(EffectSoundType type)
    {
        if (GameSetting.volume_Effect > 0) sndEffect?.Play(type, forcePlay: false);
    }

    public void StopSound(EffectSoundType type, float fadeTime = 0) => sndEffect?.Stop(type, fadeTime);

    // --- Supporters: one song at a time

    public bool isPlayingCheer => sndCheer?.IsPlaying(CheerSoundType.Max) ?? false;

    public void PlayCheer(CheerSoundType type)
    {
        if (sndCheer == null || GameSetting.volume_Cheersong <= 0) return;
        sndCheer.Break();
        sndCheer.Play(type, forcePlay: true);
    }

    public void PlayCheer(string file)
    {
        if (sndCheer == null || GameSetting.volume_Cheersong <= 0) return;
        sndCheer.Break();
        sndCheer.PlayFile(CheerSoundType.Max, file, 1);
    }

    public void StopCheer(float fadeTime = 0) => sndCheer?.StopAll(fadeTime);

    // --- Commentary

    public bool isPlayingCommentary => sndCommentary?.IsPlaying(CommentarySoundType.Max) ?? false;
    /// <summary>False while something more important is being said, and where there is nothing to say.</summary>
    public bool PlayCommentary(CommentarySituation situation) => sndCommentary?.commentaryMgr.PlayCommentary(situation) == true;
    /// <summary>They end the sentence that they are at.</summary>
    public void HurryCommentary() => sndCommentary?.commentaryMgr.DropRest();
    public void StopCommentary() => sndCommentary?.Stop(CommentarySoundType.Max);

    // --- Players

    /// <summary>Sounds of one group, some of them files that are only loaded when they are wanted.</summary>
    public abstract class GroupPlayer<T> : TSoundManager<T> where T : struct, Enum
    {
        readonly string folder;
        /// <summary>None for a file that doesn't exist: it isn't looked for again.</summary>
        readonly Dictionary<string, SoundClip?> dicClip = [];

        protected GroupPlayer(SceneObject root, string folder)
        {
            this.folder = folder;
            Initialize(root);
        }

        /// <summary>A number without a row or a file stays silent.</summary>
        protected void Add(SoundGroupType group, int number, T key)
        {
            if (AppSound.GetSound((int)group, number) is not { } row) TableManager.Lacks(key);
            else if (Clip(row.filepath) is { } clip) Add(key, clip, row.adjustVolume * 0.01f, row.loop);
        }

        protected IEnumerable<SoundClip> Clips => dicClip.Values.OfType<SoundClip>();
        protected SoundClip? Clip(string file) => dicClip.TryGetValue(file, out var known) ? known : dicClip[file] = AssetLoader.LoadAsset<SoundClip>(folder, file);

        public void PlayFile(T slot, string file, float volume, float delay = 0)
        {
            if (Clip(file) is not { } clip) return;
            ApplyClip(slot, clip, volume);
            Play(slot, forcePlay: true, delayTime: delay);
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
        /// <summary>Seconds before each line: he has to see it first, and the bat is heard before him. An umpire's call takes longer.</summary>
        const float Breath = 0.2f, Call = 0.5f;
        double begun, called = double.MinValue;

        public CommentaryManager commentaryMgr { get; }

        /// <summary>The umpire is heard; his longest call is over as the songs are back.</summary>
        public bool isCalling => Time.RealNow < called + Call + Breath;

        public SoundCommentary(SceneObject root) : base(root, Lines)
        {
            Add(CommentarySoundType.Max, null, 1, false);
            // Looked for now, so that no play waits for a line that is said for the first time.
            foreach (var lines in CommentatorListTBL.Inst.dicData.Values)
                foreach (var line in lines)
                    if (line.FileName.Length > 0) Clip(line.FileName);
            SoundClip.ReadAhead([.. Clips]);
            commentaryMgr = new CommentaryManager(Say, () => IsPlaying(CommentarySoundType.Max));
        }

        void Say(string file, float volume)
        {
            begun = Time.RealNow;
            PlayFile(CommentarySoundType.Max, file, volume, begun < called + Breath ? Call : Breath);
        }

        /// <summary>Who is about to speak lets the umpire speak first.</summary>
        public void LetCall()
        {
            called = Time.RealNow;
            if (IsPlaying(CommentarySoundType.Max) && Time.RealNow < begun + Breath) Play(CommentarySoundType.Max, forcePlay: true, delayTime: Call);
        }
    }
}
