/*
 * Improves single cards and exchanges them for jokers or jokers for cards, and fetches a card's
 * career records. The requests name a card or an item, and the answers carry the outcome, which is
 * written into the card and item managers. Some answers give new totals and others the amounts
 * used, so each handler must set or subtract accordingly. Most handlers hand back the changed
 * object, which is null after a refusal and can be null after a success if it isn't found.
 */
using Ballclub.Joker;

namespace Ballclub.Net;

// Improving cards with experience, with copies of the card, and with jokers that replace copies.
public static partial class GProtocol
{
    /// <summary>
    /// Sends a request whose whole content is one number.
    /// </summary>
    static Result RequestNumber(PROTOCOL_TYPE id, int number) => Request(id, message => message.Serialize(number));

    public static Result OnSend_R_ITEM_PLAYER_EXP_USE(int nPlayerID, int nUseItemID, int nUseItemCount) =>
        Request(PROTOCOL_TYPE.R_ITEM_PLAYER_EXP_USE, new ItemsForCard(nPlayerID, nUseItemID, nUseItemCount).Write);

    public static Result OnRecv_A_ITEM_PLAYER_EXP_USE(PacketRead reader, out PlayerBase? pBase)
    {
        pBase = null;
        var result = Answer(reader);
        if (!result.isOK) return result;
        var fed = ExperienceFed.Read(reader);
        pBase = cardMgr.FindCard(fed.Card);
        // The experience is the card's new total, but Count is the number of items used up. The
        // items are deducted even if the card isn't found.
        pBase?.SetExp(fed.Experience);
        itemMgr.UseCount(fed.Item, fed.Count);
        return result;
    }

    public static Result OnSend_R_ITEM_JOKER_EXCHANGE_CARD(int nPlayerID, int nItemID, int nItemCount) =>
        Request(PROTOCOL_TYPE.R_ITEM_JOKER_EXCHANGE_CARD, new ItemsForCard(nPlayerID, nItemID, nItemCount).Write);

    public static Result OnRecv_A_ITEM_JOKER_EXCHANGE_CARD(PacketRead reader, out PlayerBase? pBase)
    {
        pBase = null;
        var result = Answer(reader);
        if (!result.isOK) return result;
        var now = CopiesFromJokers.Read(reader);
        pBase = cardMgr.FindCard(now.Card);
        // Left and Copies are what the player has now, so both are set. With 10 jokers and 3 used,
        // the answer says 7.
        itemMgr.SetCount(now.Joker, now.Left);
        if (pBase != null) pBase.playerCount = now.Copies;
        return result;
    }

    public static Result OnSend_R_CARD_EXCHANGE_ITEM_JOKER(int nPlayerID) => RequestNumber(PROTOCOL_TYPE.R_CARD_EXCHANGE_ITEM_JOKER, nPlayerID);

    public static Result OnRecv_A_CARD_EXCHANGE_ITEM_JOKER(PacketRead reader, out ItemBase? iBase, out int itemCount)
    {
        (iBase, itemCount) = (null, 0);
        var result = Answer(reader);
        if (!result.isOK) return result;
        (int card, int joker, itemCount) = CardGivenUp.Read(reader);
        // Equipment comes off before the card is removed, or its pieces would stay tied to a card
        // that no longer exists.
        Manage.Utility.AllUnStuff(card);
        cardMgr.RemoveCard(card);
        itemMgr.AddCount(joker, itemCount);
        // Fetched after the count was added, so the caller sees the new number of jokers.
        iBase = itemMgr.GetItemBase(joker);
        return result;
    }

    public static Result OnSend_R_ITEM_USE_JOKER(int nPlayerID) => RequestNumber(PROTOCOL_TYPE.R_ITEM_USE_JOKER, nPlayerID);

    /// <param name="pBase">The card that the joker was turned into.</param>
    public static Result OnRecv_A_ITEM_USE_JOKER(PacketRead reader, out PlayerBase? pBase)
    {
        pBase = null;
        var result = Answer(reader);
        if (!result.isOK) return result;
        var used = JokerUsed.Read(reader);
        itemMgr.UseCount(used.Item, used.Count);
        pBase = cardMgr.AddCard(used.Card, used.Copies);
        // AddSkill takes a place and a level, so this sets the skill at place used.Skill to level
        // 1.
        pBase?.playerSkill?.AddSkill(used.Skill, 1);
        return result;
    }

    public static Result OnSend_R_PLAYER_ENCHANT_UP(int nPlayerID) => RequestNumber(PROTOCOL_TYPE.R_PLAYER_ENCHANT_UP, nPlayerID);

    /// <param name="skillUpInfo">Gets the skill whose level went up, if there is one.</param>
    public static Result OnRecv_A_PLAYER_ENCHANT_UP(PacketRead reader, out PlayerBase? pBase, EffectSkillUpInfo skillUpInfo, EffectPlayerEnchantInfo info)
    {
        pBase = null;
        var result = Answer(reader);
        if (!result.isOK) return result;
        var (card, copies, step, place, level) = StepRaised.Read(reader);
        pBase = cardMgr.FindCard(card);
        // The result is still OK here, but info and skillUpInfo stay unfilled, so the caller has
        // to check pBase too.
        if (pBase == null) return result;

        (info.prevEnchant, info.prevMaxLevel) = (pBase.playerEnchant, pBase.GetMaxLevel());
        (pBase.playerCount, pBase.playerEnchant) = (copies, step);
        (info.currEnchant, info.currMaxLevel) = (step, pBase.GetMaxLevel());

        // A place outside the card's skills means that no skill went up: with 4 skills, places 0
        // to 3 are valid and 4 ends here. The card's new step is already stored by then.
        if (pBase.playerSkill is not { } skills || place >= skills.skillCount) return result;
        var skill = skills.GetSkillInfoByIndex(place);
        // Must be compared before AddSkill stores the new level. The same holds for isValid, which
        // tells whether the place had a skill until now.
        if (skill.skillLevel != level)
        {
            skillUpInfo.SetSkillID(skill.skillID);
            skillUpInfo.SetSkillLevel(level);
            skillUpInfo.SetIsNew(!skill.isValid);
        }
        skills.AddSkill(place, level);
        return result;
    }

    // --- Its records

    public static Result OnSend_R_PLAYER_RECORD(int playerID) => RequestNumber(PROTOCOL_TYPE.R_PLAYER_RECORD, playerID);

    public static Result OnRecv_A_PLAYER_RECORD(PacketRead reader, out List<IRecord> lstRecord)
    {
        lstRecord = [];
        var result = Answer(reader);
        if (!result.isOK) return result;
        // The check tells Read whether the card is in the table. RecordOf relies on this, as it
        // looks the card up without testing for null.
        var career = CardCareer.Read(reader, static card => PlayerTBL.GetData(card) != null);
        foreach (int[] line in career.Lines) lstRecord.Add(RecordOf(career.Card, line));
        return result;
    }

    /// <summary>
    /// The card's table row decides between batter and pitcher. The counters must stand in the
    /// order of that record's Type, so counters[0] belongs to type 0, and there must be at least
    /// RecordMax of them; a shorter array throws.
    /// </summary>
    static IRecord RecordOf(int card, int[] counters)
    {
        if (!PlayerTBL.GetData(card)!.IsPitcher)
        {
            var batter = new BatterRecord(card, card);
            for (int i = 0; i < (int)BatterRecord.Type.RecordMax; i++) batter.SetRecord((BatterRecord.Type)i, counters[i]);
            return batter;
        }
        var pitcher = new PitcherRecord(card, card);
        for (int i = 0; i < (int)PitcherRecord.Type.RecordMax; i++) pitcher.SetRecord((PitcherRecord.Type)i, counters[i]);
        return pitcher;
    }
}
