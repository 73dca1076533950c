/*
 * Binds the rows for computer teams, their players and stuff sets to keyed tables; each class
 * supplies its KeyWord, trailing space included.
 */
namespace Ballclub;

public sealed class AiTeamTBL : KeyedTable<AiTeamTBL, AiTeamData>
{
    AiTeamTBL() { }
    protected override string KeyWord => "AiTeamID ";
}

public sealed class AiPlayerTBL : KeyedTable<AiPlayerTBL, AiPlayerData>
{
    AiPlayerTBL() { }
    protected override string KeyWord => "AiPlayerID ";
}

public sealed class AiStuffSetTBL : KeyedTable<AiStuffSetTBL, AiStuffSetDataList>
{
    AiStuffSetTBL() { }
    protected override string KeyWord => "AiStuffSetID ";
}
