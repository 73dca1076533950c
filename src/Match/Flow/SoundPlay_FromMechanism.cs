using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class SoundPlay_FromMechanism : Vell.Mechanism.CallBackManager.SoundPlayAction
{
    public SoundPlay_FromMechanism(GameManager gameMgr) { }
    public override void PlayCommentary(Mechanism_Commentary type) { }
    public override void PlayEffectSound(Mechanism_Effect_Sound type) { }
}
