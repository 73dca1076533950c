using Ballclub.Net;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>A card of the account that asks, as far as it has come.</summary>
sealed record GrownCard(int Id, int Copies, int Step, int Experience, int[] Skills)
{
    /// <summary>Refuses the request when the account hasn't got the card.</summary>
    public static GrownCard Of(Call call, int card) =>
        call.Db.Row("SELECT copies, enchant, experience, skill1, skill2, skill3, skill4, skill5 FROM card WHERE account = ?1 AND card = ?2",
            r => new GrownCard(card, r.GetInt32(0), r.GetInt32(1), r.GetInt32(2), [r.GetInt32(3), r.GetInt32(4), r.GetInt32(5), r.GetInt32(6), r.GetInt32(7)]),
            call.Account, card) ?? throw new RefusedException(ResultCode.NotOwned);

    public PlayerDefineKindData Kind => Tables.CardKinds[Tables.Players[Id].cardKind];

    /// <summary>What the next enchant step takes and allows; null at the highest.</summary>
    public PlayerEnchantData? NextStep => Tables.EnchantSteps.Find(((int)Kind.kind, Step + 1));

    /// <summary>Each row has the experience from the level before; the first level needs none.</summary>
    public int Level
    {
        get
        {
            int left = Experience, level = 1;
            foreach (var row in Tables.CardLevels.All)
                if (row.cardKind == (int)Kind.kind && (left -= row.needExp) >= 0) level = row.level;
            return level;
        }
    }

    /// <summary>All points that its level gives it for its tendency tree.</summary>
    public int TendencyPoints
    {
        get
        {
            int level = Level;
            return Tables.CardLevels.All.Find(row => row.cardKind == (int)Kind.kind && row.level == level)?.totalTendencyPoint ?? 0;
        }
    }

    /// <summary>All experience at which the top level of its step begins. No card is fed beyond it.</summary>
    public int TopExperience
    {
        get
        {
            int kind = (int)Kind.kind, top = Tables.EnchantSteps[(kind, Step)].maxLevel;
            return Tables.CardLevels.All.Where(row => row.cardKind == kind && row.level <= top).Sum(static row => row.needExp);
        }
    }

    /// <summary>Whoever is locked or plays in a roster isn't given up.</summary>
    public bool IsNeeded(Call call) => call.Db.Value<long>("""
        SELECT EXISTS (SELECT 1 FROM card WHERE account = ?1 AND card = ?2 AND locked)
            OR EXISTS (SELECT 1 FROM lineup WHERE account = ?1 AND card = ?2)
        """, call.Account, Id) != 0;

    public bool IsDressed(Call call) => call.Db.Value<long>("SELECT EXISTS (SELECT 1 FROM stuff WHERE account = ?1 AND wearer = ?2)", call.Account, Id) != 0;

    /// <summary>The card and all its copies leave the account.</summary>
    public void GiveUp(Call call)
    {
        call.Db.Run("DELETE FROM card WHERE account = ?1 AND card = ?2", call.Account, Id);
        call.Forget(NType.nPLAYER_NEW, Id);
    }
}
