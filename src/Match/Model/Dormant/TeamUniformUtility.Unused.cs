/*
 * Reads the uniform ID from the user's team manager on each call.
 */
namespace Ballclub.TeamUniform;

public static partial class Utility
{
    public static int GetEquipUniformID() => UserTeamManager.Inst.uniformID;
}
