namespace Ballclub;

/// <summary>A uniform that the user owns, permanently or for a limited time.</summary>
public sealed class TeamUniformBase(UniformListData? uniformData) : IRating
{
    /// <summary>Null if the catalogue has no such uniform.</summary>
    public UniformListData? uniformData { get; } = uniformData;
    public bool isUnlimited { get; private set; }
    public ExpireTimer expireTimer;
    /// <summary>The club's own uniform at the time when this one was loaded.</summary>
    public int defaultUniformID { get; private set; }

    public TeamUniformBase(int uniformID) : this(UniformListTBL.GetData(uniformID)) { }

    public int uniformID => uniformData?.tID ?? 0;
    public bool isValid => uniformData != null;
    public bool isHave => isUnlimited || !expireTimer.isExpire;
    public bool isDefault => defaultUniformID >= 1 && defaultUniformID == uniformID;

    public void SetUnlimited(bool isUnlimited) => this.isUnlimited = isUnlimited;

    /// <summary>Takes the server's number.</summary>
    public void SetUnlimited(int value) => SetUnlimited(value == UniformBought.ForGood);

    /// <summary>A time below 0 means that the uniform is permanent.</summary>
    public void SetExpireTime(int seconds)
    {
        if (seconds < 0) SetUnlimited(true);
        expireTimer.Active(seconds);
    }

    public void SetDefaultUniform(int uniformID) => defaultUniformID = uniformID;

    /// <summary>A uniform whose time is over stays in the list, but its rating is 0.</summary>
    public int GetRating() => isHave ? uniformData?.rating ?? 0 : 0;
}

/// <summary>The account's uniforms.</summary>
public sealed partial class TeamUniformManager : Singleton<TeamUniformManager>, IRating
{
    TeamUniformManager() { }

    public List<TeamUniformBase> lstData { get; } = [];

    public void Initialize() => Clear();
    public void Clear() => lstData.Clear();

    public TeamUniformBase? GetUniform(int tID) => lstData.Find(uniform => uniform.uniformID == tID);

    public void AddUniform(TeamUniformBase uniform)
    {
        if (GetUniform(uniform.uniformID) == null) lstData.Add(uniform);
    }

    /// <summary>If the user already has the uniform, its time starts anew.</summary>
    public void AddUniform(int tID, int seconds)
    {
        var uniform = GetUniform(tID);
        if (uniform == null) lstData.Add(uniform = new TeamUniformBase(tID));
        uniform.SetExpireTime(seconds);
    }

    /// <summary>The club's own uniform is permanent.</summary>
    public void SetDefaultUniform(int uniformID)
    {
        if (GetUniform(uniformID) is not { } uniform)
        {
            if (UniformListTBL.GetData(uniformID) is not { } data) return;
            lstData.Add(uniform = new TeamUniformBase(data));
        }
        if (uniform.isValid) uniform.SetUnlimited(true);
    }

    public int GetRating() => Manage.Rating.Utility.GetRating(lstData);
}
