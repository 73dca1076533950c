using System.Numerics;

namespace Ballclub;

public sealed partial class DPlayer
{
    public float GetBestBackupTime() => bestBackupTime;
}

public partial class DPlayer
{
    /// <summary>Puts him exactly there, whatever the ground is.</summary>
    public void SetPosition_Force(Vector3 position)
    {
        if (Own is { } own) own.Position = position;
    }
}
