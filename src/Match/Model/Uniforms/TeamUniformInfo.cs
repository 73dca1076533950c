/*
 * Describes uniforms for the screens, in two views. TeamUniformInfo wraps a uniform with flags for
 * the rosters that use it, while UniformInfo wraps a catalogue row and gets a TeamUniformBase only
 * if the user has that uniform. SetInfo builds the catalogue from UniformListTBL, attaches the
 * owned uniforms, sorts the list and keeps the selection. The Utility methods find a uniform's row
 * and pass a chosen uniform on to a roster.
 */
namespace Ballclub
{
    /// <summary>A uniform in the list for the rosters, and which rosters use it.</summary>
    public sealed partial class TeamUniformInfo(TeamUniformBase? uniformBase)
    {
        Bit32Flag rosterFlag;

        public TeamUniformBase? uniformBase { get; } = uniformBase;
        public UniformListData? uniformData => uniformBase?.uniformData;
        /// <summary>
        /// Without a uniformBase, the number is 0, the uniform isn't unlimited and the timer has
        /// its default value.
        /// </summary>
        public int uniformID => uniformBase?.uniformID ?? 0;
        public bool isUnlimited => uniformBase?.isUnlimited ?? false;
        public ExpireTimer expireTimer => uniformBase?.expireTimer ?? default;

        public void OnActiveRoster(int rosterNo) => rosterFlag.Active(rosterNo);
        public bool IsIncludeToRoster() => rosterFlag.isActive;
        public bool IsIncludeToRoster(int rosterNo) => rosterFlag.IsActive(rosterNo);
    }
}

namespace Ballclub.TeamUniform
{
    /// <summary>A uniform in the catalogue, and whether the user has it.</summary>
    public sealed class UniformInfo(UniformListData uniData, int defaultUniformID)
    {
        public UniformListData uniData { get; } = uniData;
        /// <summary>
        /// Null until SetUniformBase is called, which means that the user doesn't have the uniform.
        /// </summary>
        public TeamUniformBase? uniBase { get; private set; }
        public int defaultUniformID { get; } = defaultUniformID;

        public int tID => uniData.tID;
        public bool isUnlimited => uniBase?.isUnlimited ?? false;
        public ExpireTimer expireTimer => uniBase?.expireTimer ?? default;
        public bool isExpire => expireTimer.isExpire;
        /// <summary>
        /// The club's own uniform is 0 if no team row is found, and then no entry counts as the
        /// default.
        /// </summary>
        public bool isDefault => defaultUniformID >= 1 && defaultUniformID == tID;

        public void SetUniformBase(TeamUniformBase uniform) => uniBase = uniform;
    }

    /// <summary>The state of the uniform screen: the catalogue, with the club's own uniform first, and the selected uniform.</summary>
    public sealed class SetInfo
    {
        public List<UniformInfo> lstData { get; } = [];
        public UniformInfo? selUniInfo { get; private set; }
        public int selUniformID => selUniInfo?.tID ?? 0;

        /// <summary>
        /// The selection comes after the sort, so that the screen opens with the club's own uniform
        /// if the catalogue has it. An empty catalogue leaves it null.
        /// </summary>
        public SetInfo()
        {
            int own = UserTeamManager.Inst.teamUniformID;
            foreach (var row in UniformListTBL.GetDicData().Values) lstData.Add(new UniformInfo(row, own));
            RefreshUniformBase();
            SortUniformInfo();
            selUniInfo = lstData.FirstOrDefault();
        }

        /// <summary>Called after each purchase.</summary>
        public void RefreshUniformBase()
        {
            // Updates the entries in place, so the order and the selected entry stay valid.
            // Entries without an owned uniform are left as they are.
            foreach (var info in lstData)
                if (TeamUniformManager.Inst.GetUniform(info.tID) is { } owned) info.SetUniformBase(owned);
        }

        /// <summary>
        /// Comparing right with left puts the default first; the rest follow by tID. If 7 is the
        /// club's own, 3, 7 and 9 become 7, 3 and 9.
        /// </summary>
        public void SortUniformInfo() => lstData.Sort(static (left, right) =>
            right.isDefault.CompareTo(left.isDefault) is var order and not 0 ? order : left.tID.CompareTo(right.tID));

        /// <summary>Returns false if this uniform is already selected.</summary>
        public bool SetUniformInfo(UniformInfo info)
        {
            // Compares numbers, not objects, so another entry with the same tID counts as selected
            // already.
            if (info.tID == selUniformID) return false;
            selUniInfo = info;
            return true;
        }
    }

    public static partial class Utility
    {
        /// <summary>0 means the club's own uniform.</summary>
        public static UniformListData? FindTeamUniform(int uniformID)
        {
            // The club's own number can be 0 as well, when no team row is found; the next line
            // then returns null without a lookup.
            if (uniformID == 0) uniformID = UserTeamManager.Inst.teamUniformID;
            return uniformID < 1 ? null : UniformListTBL.GetData(uniformID);
        }

        /// <summary>
        /// The number is passed on as it is, so 0 isn't replaced by the club's own uniform here.
        /// SetUniformID moves a rosterNo that is out of range to the nearest roster.
        /// </summary>
        public static void ApplyUniform(int uniformID, int rosterNo) => UserTeamManager.Inst.SetUniformID(uniformID, rosterNo);
    }
}
