using Ballclub.Net;

namespace Ballclub;

/// <summary>A uniform may be bought for some days. When they are over, whoever wears it changes to the club's own.</summary>
public static class WornUniforms
{
    static IEnumerable<(Roster Roster, TeamUniformBase Uniform)> Lent =>
        from roster in UserTeamManager.Inst.rosters.rosters
        let uniform = TeamUniformManager.Inst.GetUniform(roster.uniformID)
        where uniform is { isUnlimited: false }
        select (roster, uniform);

    /// <summary>Waits for the next one to end. What is bought or put on may change which one that is.</summary>
    public static void Watch()
    {
        EventTimer.Inst.RemoveAction(EventTimer.Type.User_Skin);
        if (Lent.Select(static worn => worn.Uniform.expireTimer.totalSeconds).DefaultIfEmpty(double.MaxValue).Min() is var left && left < int.MaxValue)
            EventTimer.Inst.AddAction(EventTimer.Type.User_Skin, Math.Max(1, (int)Math.Ceiling(left)), TakeOff, false);
    }

    static void TakeOff()
    {
        // Nobody changes during a match.
        if (AppScene.sceneType == SceneType.GamePlayScene)
        {
            Watch();
            return;
        }
        if (Lent.FirstOrDefault(static worn => !worn.Uniform.isHave).Roster is not { } roster) return;
        ToastUI.Active(TextId.ThisUniformHasExpired);
        // The answer looks for the next one.
        GProtocol.OnSend_R_UNIFORM_EQUIP(0, (byte)roster.rosterNo);
    }
}
