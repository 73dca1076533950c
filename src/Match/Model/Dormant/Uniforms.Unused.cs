/*
 * Checks a uniform, detaches it from one roster or all, and clears the uniform manager.
 */
namespace Ballclub;

public sealed partial class TeamUniformInfo
{
    /// <summary>
    /// A missing uniformBase counts as invalid.
    /// </summary>
    public bool isValid => uniformBase?.isValid ?? false;
    public void OnRemoveRoster(int rosterNo) => rosterFlag.Remove(rosterNo);
    public void OnClearRoster() => rosterFlag.Clear();
}

public sealed partial class TeamUniformManager
{
    public void Destroy() => Clear();
}
