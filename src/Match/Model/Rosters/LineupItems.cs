namespace Ballclub.TeamManage.App;

/// <summary>The card that is selected on the lineup screens, and the labels of the places there.</summary>
public static partial class Utility
{
    public static PlayerBase? selPlayer { get; set; }
}
