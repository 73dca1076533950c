/*
 * Plays music through AppSound and judges it by the samples of the mixer or by what the music
 * manager reports. The constructor loads the sound tables and then starts AppSound, so each test
 * begins with both in place. Time passes in steps of a sixtieth of a second: Record mixes after
 * each step, while the tests of fades call host.Step alone and look at volumes and playing pieces.
 */
using Ballclub.Platform.Settings;
using Ballclub.Platform.Sound;

namespace Ballclub.Tests;

public class SoundTests : GameTest
{
    public SoundTests()
    {
        TestTables.Load(SoundListTBL.Inst, SoundGroupTBL.Inst);
        AppSound.Initialize(AppMaster.appMgr.Object);
    }

    /// <summary>The loudness of the next seconds, as a recorder at the speakers would measure it.</summary>
    double Record(float seconds)
    {
        // Room for the samples of one step, two for each moment: a rate of 48,000 would give 800
        // moments and 1,600 values.
        var part = new float[Mixer.Rate / 60 * 2];
        double sum = 0;
        // The fraction is cut off, so 0.1 seconds are 6 steps. Less than a sixtieth of a second
        // would give no steps and NaN as the result.
        int count = (int)(seconds * 60);
        for (int i = 0; i < count; i++)
        {
            // The game moves before its sound is mixed, so a change of volume is heard in the same
            // part.
            host.Step();
            host.Mixer.Mix(part);
            foreach (float sample in part) sum += sample * sample;
        }
        // The root of the mean square over all samples; it is exactly 0 only in silence.
        return Math.Sqrt(sum / count / part.Length);
    }

    [Fact]
    public void Every_sound_of_the_list_has_its_file()
    {
        foreach (var type in Enum.GetValues<UIEffectSound>())
            if (type != UIEffectSound.Max) Assert.True(AppSound.uiSoundMgr.Has(type), $"{type}");
        foreach (var row in SoundListTBL.Inst.lstSound.dicData.Values)
            Assert.NotNull(Platform.Assets.BuiltIn.Main.Load<SoundClip>($"Sound/{(row.groupType == (int)SoundGroupType.Cheer ? "cheersong/" : "")}{row.filepath}"));
    }

    [Fact]
    public void The_volume_of_the_music_follows_the_setting_even_after_a_restart()
    {
        AppSound.PlayBGMSound(BGMSoundType.Main_1);
        double full = Record(3);
        // Silence has to be ruled out here, because the later recording is divided by this one.
        Assert.InRange(full, 0.003, 0.1);

        GameSetting.volume_BGM = 0.3f;
        SettingsFile.Main.Flush();
        AppSound.Destroy();
        AppSound.Initialize(AppMaster.appMgr.Object);
        AppSound.PlayBGMSound(BGMSoundType.Main_1);
        // Both recordings cover the first three seconds of the same piece, so its own loudness
        // cancels out and the volume remains.
        Assert.Equal(0.3, Record(3) / full, 0.005);
        GameSetting.isMute_BGM = true;
        AppSound.ApplySound();
        // A few steps for the mute to take effect; after them, not a single sample may differ from
        // 0.
        Record(0.1f);
        Assert.Equal(0, Record(1));
    }

    [Fact]
    public void The_next_piece_of_music_follows_and_starting_one_ends_an_old_fade()
    {
        var music = AppSound.uiBGMMgr;
        AppSound.PlayRandomBGM();
        host.Step(60);
        var first = music.eCurPlayType;
        Assert.True(music.IsPlaying(first) && first != BGMSoundType.Main_1);
        AppSound.PlayRandomBGM();
        host.Step(240);
        // After Main_3 the second call has to arrive at Main_1; after another piece, that piece is
        // still the current one.
        Assert.Equal(first == BGMSoundType.Main_3 ? BGMSoundType.Main_1 : first, music.eCurPlayType);
        Assert.Single(Enum.GetValues<BGMSoundType>(), music.IsPlaying);
        AppSound.StopBGMSound();
        // Just one step lies between the stop and the new start, so a fade of the old piece can't
        // have had much time.
        host.Step();
        AppSound.PlayRandomBGM();
        host.Step(240);
        Assert.Single(Enum.GetValues<BGMSoundType>(), music.IsPlaying);

        var piece = music.eCurPlayType;
        music.Stop(piece, 0.5f);
        // Half a second at a speed of 0.5 takes away 0.25 of the volume, so the piece is started
        // again in the middle of its fade.
        host.Step(30);
        music.Play(piece, forcePlay: true);
        // Four seconds are twice what a fade at 0.5 needs even from full volume. If the old one
        // went on, the piece would be silent by now.
        host.Step(240);
        Assert.True(music.IsPlaying(piece));

        // If the volume is changed while a piece fades in, the new volume stays.
        music.Stop(piece);
        music.SetVolume(0.8f);
        music.Play(piece, forcePlay: true, fadeTime: 1);
        host.Step(10);
        music.SetVolume(0.4f);
        var source = music.goRoot!.Children.First(c => c.Name == $"{piece}").Get<SoundSource>()!;
        float chosen = source.Volume;
        host.Step(120);
        Assert.Equal(chosen, source.Volume);
        // The time of a fade-out sets its speed: with 0.5, half of the volume disappears in a second.
        music.Stop(piece, 0.5f);
        // With a volume of 0.4, the fade takes 0.8 seconds or 48 steps. The piece must still play
        // after 45 and be over after 50.
        host.Step((int)(60 * music.volume / 0.5f) - 3);
        Assert.True(music.IsPlaying(piece));
        host.Step(5);
        Assert.False(music.IsPlaying(piece));
    }
}
