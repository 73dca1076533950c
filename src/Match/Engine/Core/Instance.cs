namespace Ballclub.Vell.Mechanism;

/// <summary>Where the parts of the play engine find each other. One match at a time.</summary>
public static partial class Instance
{
    public static InfoContainer INFO_CONTAINER { get; private set; } = new();

    public static OffenseManager OFFENSE_MANAGER { get; private set; } = new();
    public static EventManager EVENT_MANAGER { get; } = new();

    /// <summary>A new match begins with a clean record.</summary>
    public static void Initialize() => (INFO_CONTAINER, OFFENSE_MANAGER) = (new InfoContainer(), new OffenseManager());
}
