using Ballclub.Net;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>A card of the account that sends the request, with its progress.</summary>
sealed record GrownCard(int Id, int Copies, int Step, int Experience, int[] Skills)
{
    /// <summary>Refuses the request when the account hasn't got the card.</summary>
    public static GrownCard Of(Call call, int card) =>
        call.Db.Row("SELECT copies, enchant, experience, skill1, skill2, skill3, skill4, skill5 FROM card WHERE account = ?1 AND card = ?2",
            r => new GrownCard(card, r.GetInt32(0), r.GetInt32(1), r.GetInt32(2), [r.GetInt32(3), r.GetInt32(4), r.GetInt32(5), r.GetInt32(6), r.GetInt32(7)]),
            call.Account, card) ?? throw new RefusedException(ResultCode.NotOwned);

    public PlayerDefineKindData Kind => Tables.CardKinds[Tables.Players[Id].cardKind];

    /// <summary>The next enchant step: what it needs, and up to which level the card can then grow. Null after the last step.</summary>
    public PlayerEnchantData? NextStep => Tables.EnchantSteps.Find(((int)Kind.kind, Step + 1));

    PlayerLevelupExpList Levels => Tables.CardLevels(Kind.kind);

    public int Level => Levels.GetDataByExp(Experience)!.level;

    /// <summary>All points for the tendency tree that a card of this level gets.</summary>
    public int TendencyPoints => Levels.GetDataByExp(Experience)!.totalTendencyPoint;

    /// <summary>
    /// The total experience at which the highest level of the current enchant step begins. A card can't get more than that.
    /// </summary>
    public int TopExperience => Levels.GetDataByLevel(Tables.EnchantSteps[((int)Kind.kind, Step)].maxLevel)!.prevExp;

    /// <summary>Returns true if the card is locked or in a roster, so that it can't be given up.</summary>
    public bool IsNeeded(Call call) => call.Db.Value<long>("""
        SELECT EXISTS (SELECT 1 FROM card WHERE account = ?1 AND card = ?2 AND locked)
            OR EXISTS (SELECT 1 FROM lineup WHERE account = ?1 AND card = ?2)
        """, call.Account, Id) != 0;

    public bool IsDressed(Call call) => call.Db.Value<long>("SELECT EXISTS (SELECT 1 FROM stuff WHERE account = ?1 AND wearer = ?2)", call.Account, Id) != 0;

    /// <summary>Removes the card and all its copies from the account.</summary>
    public void GiveUp(Call call)
    {
        call.Db.Run("DELETE FROM card WHERE account = ?1 AND card = ?2", call.Account, Id);
        call.Forget(NType.nPLAYER_NEW, Id);
    }
}
