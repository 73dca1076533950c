/*
 * Translates the play engine's sound requests into the game's own enums and hands them to
 * gameMgr.gameSound. Both callbacks work alike: a switch maps the engine value to a nullable
 * result, and a value without a mapping gives null and stays silent.
 */
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>Plays the sounds and comments that the play engine asks for.</summary>
public sealed class SoundPlay_FromMechanism(GameManager gameMgr) : CallBackManager.SoundPlayAction
{
    public override void PlayCommentary(Mechanism_Commentary type)
    {
        // The names don't match one to one: HitCatch becomes BallCatchByDefender and NiceCatch
        // becomes Hustle. A new engine value needs its own arm to be heard.
        CommentarySituation? situation = type switch
        {
            Mechanism_Commentary.Error => CommentarySituation.Error,
            Mechanism_Commentary.Hold => CommentarySituation.Hold,
            Mechanism_Commentary.Throw => CommentarySituation.DefenderThrow,
            Mechanism_Commentary.HitCatch => CommentarySituation.BallCatchByDefender,
            Mechanism_Commentary.NiceCatch => CommentarySituation.Hustle,
            Mechanism_Commentary.Hit => CommentarySituation.Hit,
            _ => null,
        };
        if (situation is { } said) gameMgr.gameSound.PlayCommentary(said);
    }

    public override void PlayEffectSound(Mechanism_Effect_Sound type)
    {
        EffectSoundType? sound = type switch
        {
            Mechanism_Effect_Sound.DefenseCatch => EffectSoundType.DefenseCatch,
            Mechanism_Effect_Sound.CatchMiss => EffectSoundType.CatchMiss,
            Mechanism_Effect_Sound.DefenseThrow => EffectSoundType.DefenseThrow,
            Mechanism_Effect_Sound.RunnerSliding => EffectSoundType.RunnerSliding,
            Mechanism_Effect_Sound.DefenderSliding => EffectSoundType.DefenderSliding,
            _ => null,
        };
        if (sound is { } heard) gameMgr.gameSound.PlaySound(heard);
    }
}
