/*
 * Buys uniforms, puts them on rosters and changes the team's badge. Each answer is applied only if
 * its result is OK. A purchase goes into uniformMgr, while equipping passes the same uniform and
 * roster to the badge helper and then to the uniform helper.
 */
namespace Ballclub.Net;

// Uniforms, which are bought for some days or for ever and worn by rosters, and the club's badge.
public static partial class GProtocol
{
    public static Result OnSend_R_UNIFORM_BUY(int nUniformID, int nDate) => Request(PROTOCOL_TYPE.R_UNIFORM_BUY, new UniformOrder(nUniformID, nDate).Write);

    public static Result OnRecv_A_UNIFORM_BUY(PacketRead reader, out TeamUniformBase? uniBase)
    {
        uniBase = null;
        var result = Answer(reader);
        if (!result.isOK) return result;
        var bought = UniformBought.Read(reader);
        SetMoney(bought.Money);
        // The uniform must be added before GetUniform, which couldn't find a first purchase
        // otherwise. SetUnlimited then gets the term from the answer, apart from the seconds left.
        uniformMgr.AddUniform(bought.Uniform, bought.SecondsLeft);
        uniBase = uniformMgr.GetUniform(bought.Uniform);
        uniBase?.SetUnlimited(bought.Term);
        return result;
    }

    public static Result OnSend_R_UNIFORM_EQUIP(int nUniformID, byte btRosterNum) => Request(PROTOCOL_TYPE.R_UNIFORM_EQUIP, new UniformWorn(nUniformID, btRosterNum).Write);

    public static Result OnRecv_A_UNIFORM_EQUIP(PacketRead reader, out int uniformID)
    {
        // Remains 0 if the request is refused.
        uniformID = 0;
        var result = Answer(reader);
        if (!result.isOK) return result;
        (uniformID, byte rosterNo) = UniformWorn.Read(reader);
        TeamBadge.Utility.ApplyBadge(uniformID, rosterNo);
        TeamUniform.Utility.ApplyUniform(uniformID, rosterNo);
        return result;
    }

    public static Result OnSend_R_BADGE_EQUIP(int badgeID) => Request(PROTOCOL_TYPE.R_BADGE_EQUIP, message => message.Serialize(badgeID));

    public static Result OnRecv_A_BADGE_EQUIP(PacketRead reader)
    {
        var result = Answer(reader);
        if (result.isOK) TeamBadge.Utility.ApplyTeamBadge(reader.ReadInt32());
        return result;
    }
}
