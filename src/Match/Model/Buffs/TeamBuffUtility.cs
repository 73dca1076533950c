using Ballclub.Platform.Base;

namespace Ballclub.TeamBuff;

public static class BuffTerms
{
    extension(Terms terms)
    {
        public bool IsSatisfy(Terms other) => terms.IsSatisfy(other, PlayerDefineKindTBL.GetData(other.cardKind));
    }
}

/// <summary>
/// The rules for buffs: a buff in a slot needs a certain number of cards in the lineup. Then each of its effects changes the
/// cards that it names.
/// </summary>
public static partial class Utility
{
    public static TeamBuffData? FindTeamBuff(int buffTID) => buffTID < 1 ? null : TeamBuffTBL.GetData(buffTID);

    // --- Which cards count. If there is no such buff, every card fits it and no lineup does

    public static bool IsEnableAtPlayer(int buffTID, PlayerBase? card) => IsEnableAtPlayer(FindTeamBuff(buffTID), card);
    public static bool IsEnableAtPlayer(TeamBuffData? buff, PlayerBase? card) =>
        buff == null || card == null || card.playerData is { } data && buff.Accepts(data, PlayerDefineKindTBL.GetData(data.cardKind));

    public static bool IsEnableAtLineup(int buffTID, IEnumerable<PlayerBase> cards) => IsEnableAtLineup(FindTeamBuff(buffTID), cards);
    public static bool IsEnableAtLineup(TeamBuffData? buff, IEnumerable<PlayerBase> cards) =>
        buff != null && cards.Count(card => IsEnableAtPlayer(buff, card)) >= buff.conditionValue;

    /// <summary>The user's cards in a roster. If there are none, an error is logged.</summary>
    static List<PlayerBase>? RosterCards(int rosterNo)
    {
        var cards = CardManager.Inst.GetRosterPlayers(rosterNo);
        if (cards.Count > 0) return cards;
        Log.Error($"[TEAMDECK] lineup({rosterNo}) list error!");
        return null;
    }

    /// <summary>Returns whether the buff would work with this card in its place of the lineup.</summary>
    public static bool PreviewTeamBuff(int buffTID, int rosterNo, PlayerBase card) => PreviewTeamBuff(FindTeamBuff(buffTID), rosterNo, card);
    public static bool PreviewTeamBuff(TeamBuffData? buff, int rosterNo, PlayerBase card) => RosterCards(rosterNo) is { } cards && PreviewTeamBuff(buff, cards, card);
    public static bool PreviewTeamBuff(TeamBuffData? buff, IEnumerable<PlayerBase> cards, PlayerBase card) =>
        IsEnableAtLineup(buff, cards.Select(held => held.lineupIndex == card.lineupIndex ? card : held));

    // --- Slots. Two buffs for the same cards exclude each other, unless one replaces the other

    public static bool IsEnableEquipList(Roster roster, int buffTID, int slotIndex) =>
        IsEnableEquipList(roster.teamBuffs.teamBuffs, FindTeamBuff(buffTID), slotIndex);

    public static bool IsEnableEquipList(IEnumerable<Roster.TeamBuffSlotInfo> slots, TeamBuffData? buff, int slotIndex) =>
        slots.All(slot => slot.index == slotIndex || IsEnableEquipList(slot, buff));

    public static bool IsEnableEquipList(Roster.TeamBuffSlotInfo slot, TeamBuffData? buff) => IsEnableEquipList(slot.teamBuffTID, buff);
    public static bool IsEnableEquipList(int equippedTID, TeamBuffData? buff) => IsEnableEquipList(FindTeamBuff(equippedTID), buff);
    public static bool IsEnableEquipList(TeamBuffData? equipped, TeamBuffData? buff) =>
        equipped == null || buff == null || buff.GoesWith(equipped, PlayerDefineKindTBL.GetData(equipped.cardKind));

    // --- Effects

    public static bool IsEnableEffect(TeamBuffEffectData? effect, PlayerBase? card) =>
        effect != null && card?.playerData is { } data && effect.Reaches(data, PlayerDefineKindTBL.GetData(data.cardKind));

    public static bool ApplyTeamBuff(IReadOnlyList<Roster.TeamBuffSlotInfo>? slots, int rosterNo) => RosterCards(rosterNo) is { } cards && ApplyTeamBuff(slots, cards);

    /// <summary>Calculates the cards' layer for buffs anew, from the slots of their team.</summary>
    public static bool ApplyTeamBuff(IReadOnlyList<Roster.TeamBuffSlotInfo>? slots, IReadOnlyList<PlayerBase>? cards)
    {
        if (slots == null || cards == null) return false;
        foreach (var card in cards)
        {
            card.teamBuff.Reset();
            card.teamBuffStatus?.Reset();
        }
        foreach (var slot in slots)
            if (slot.isOpen && slot.isEquip && FindTeamBuff(slot.teamBuffTID) is { } buff && IsEnableAtLineup(buff, cards)) ApplyTeamBuff(buff, cards);
        return true;
    }

    public static void ApplyTeamBuff(int buffTID, IReadOnlyList<PlayerBase> cards) => ApplyTeamBuff(FindTeamBuff(buffTID), cards);

    public static void ApplyTeamBuff(TeamBuffData? buff, IReadOnlyList<PlayerBase> cards)
    {
        foreach (var card in cards) ApplyTeamBuff(buff, card);
    }

    public static void ApplyTeamBuff(int buffTID, PlayerBase? card) => ApplyTeamBuff(FindTeamBuff(buffTID), card);
    public static void ApplyTeamBuff(TeamBuffData? buff, PlayerBase? card) => ApplyTeamBuff(buff, card, card?.teamBuffStatus);

    public static void ApplyTeamBuff(TeamBuffData? buff, PlayerBase? card, StatUnit? layer)
    {
        if (buff == null || card == null || layer == null) return;
        foreach (var effect in buff.effectData)
        {
            if (!IsEnableEffect(effect, card)) continue;
            card.teamBuff.Add(buff.buffTID);
            effect.addStat.AddStatUnit(layer);
        }
    }
}
