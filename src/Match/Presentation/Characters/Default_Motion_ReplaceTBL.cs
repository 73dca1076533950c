namespace Ballclub;

public enum MOTION_REPLACE_TYPE { None, Offense, Defense }

/// <summary>A clip of a common controller, and a part of the name of the clip that replaces it.</summary>
public sealed record Default_Motion_ReplaceClip(string OriginalClip, string ReplaceClip);

/// <summary>Clips that replace the common ones for everybody. There are none so far.</summary>
public sealed class Default_Motion_ReplaceTBL : Singleton<Default_Motion_ReplaceTBL>, ITable
{
    Default_Motion_ReplaceTBL() { }

    public bool Initialize() => true;
    public void Destroy() { }
    public override string ToString() => nameof(Default_Motion_ReplaceTBL);

    public bool GetAnimatorName(MOTION_REPLACE_TYPE type, out string name)
    {
        name = "";
        return false;
    }

    public bool GetClipList(MOTION_REPLACE_TYPE type, out List<Default_Motion_ReplaceClip> list)
    {
        list = [];
        return false;
    }
}
