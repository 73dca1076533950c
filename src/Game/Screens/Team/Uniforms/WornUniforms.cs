using Ballclub.Net;

namespace Ballclub;

/// <summary>
/// Watches uniforms that were bought for a number of days. When that time is over, a roster that wears one changes to the
/// club's own uniform.
/// </summary>
public static class WornUniforms
{
    static IEnumerable<(Roster Roster, TeamUniformBase Uniform)> Lent =>
        from roster in UserTeamManager.Inst.rosters.rosters
        let uniform = TeamUniformManager.Inst.GetUniform(roster.uniformID)
        where uniform is { isUnlimited: false }
        select (roster, uniform);

    /// <summary>Sets a timer for the next uniform that ends. This is called again after each purchase and each change.</summary>
    public static void Watch()
    {
        EventTimer.Inst.RemoveAction(EventTimer.Type.User_Skin);
        if (Lent.Select(static worn => worn.Uniform.expireTimer.totalSeconds).DefaultIfEmpty(double.MaxValue).Min() is var left && left < int.MaxValue)
            EventTimer.Inst.AddAction(EventTimer.Type.User_Skin, Math.Max(1, (int)Math.Ceiling(left)), TakeOff, false);
    }

    static void TakeOff()
    {
        // Uniforms don't change during a match.
        if (AppScene.sceneType == SceneType.GamePlayScene)
        {
            Watch();
            return;
        }
        if (Lent.FirstOrDefault(static worn => !worn.Uniform.isHave).Roster is not { } roster) return;
        ToastUI.Active(TextId.ThisUniformHasExpired);
        // The handler of the answer calls <see cref="Watch"/> again.
        GProtocol.OnSend_R_UNIFORM_EQUIP(0, (byte)roster.rosterNo);
    }
}
