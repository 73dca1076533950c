/*
 * Tables with the rows behind a card, which PlayerBase looks up by card number when it is given
 * its data. The keyed ones name their key in KeyWord, while the skill table keeps a list and its
 * own index, filled together in Add.
 */
namespace Ballclub;

public sealed partial class PlayerStatTBL : KeyedTable<PlayerStatTBL, PlayerStatData>
{
    PlayerStatTBL() { }

    protected override string KeyWord => "player";
}

public sealed class PlayerPositionTBL : KeyedTable<PlayerPositionTBL, PlayerPositionData>
{
    PlayerPositionTBL() { }

    protected override string KeyWord => "positionID ";
}

public sealed partial class PlayerBallStatTBL : KeyedTable<PlayerBallStatTBL, PlayerBallStatData>
{
    PlayerBallStatTBL() { }

    protected override string KeyWord => "player";
}

public sealed class PlayerBaseRecordTBL : KeyedTable<PlayerBaseRecordTBL, PlayerBaseRecordData>
{
    PlayerBaseRecordTBL() { }

    protected override string KeyWord => "cardTID ";
}

/// <summary>A list in the order of the file, with an index to find skills quickly by number.</summary>
public sealed class PlayerSkillTBL : ListTable<PlayerSkillTBL, PlayerSkillData>
{
    readonly Dictionary<int, PlayerSkillData> first = [];

    PlayerSkillTBL() { }

    protected override string Name => "PlayerSkill";

    protected override void Add(PlayerSkillData row)
    {
        base.Add(row);
        // If a number occurs twice, the index keeps the earlier row, and the later one is only in
        // the list.
        first.TryAdd(row.tID, row);
    }

    public override void Destroy()
    {
        base.Destroy();
        // Otherwise TryAdd would keep the old rows when the table is filled again.
        first.Clear();
    }

    public static PlayerSkillData? GetData(int cardTID) => Inst.first.GetValueOrDefault(cardTID);
}
