namespace Ballclub;

/// <summary>A piece of equipment, in the inventory or worn.</summary>
public interface IPlayerStuff
{
    int uID { get; }
    StuffData? stuffData { get; }
    int stuffID { get; }
    int index { get; }
    StuffKind stuffKind { get; }
    StuffGrade stuffGrade { get; }
    bool isPitcher { get; }
    int setID { get; }
    List<AddStatData>? lstAddStat { get; }
    StatUnit? GetStatUnit();
}
