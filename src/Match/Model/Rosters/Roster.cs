using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// A lineup: 26 places for cards, the team buffs in its slots, its uniform and emblem. The computer's teams have one, too,
/// with the number of the team. All rosters with the same card share its object. Reading a roster writes the places into its
/// cards, so a card only knows its place in the roster that was read last.
/// </summary>
public sealed partial class Roster
{
    public const int maxRosterCount = LineupRules.Rosters, defRosterCount = 1, maxTeamBuffCount = LineupRules.TeamBuffs;

    public int rosterNo { get; }
    public string rosterName { get; private set; }
    public PlayerLineupInfo[] lineupPlayers { get; } = new PlayerLineupInfo[LineupRules.Slots];
    public TeamBuffListInfo teamBuffs { get; } = new(maxTeamBuffCount);
    public UniformListData? uniData { get; private set; }
    public TeamBadgeData? badgeData { get; private set; }

    public Roster(int rosterNo)
    {
        this.rosterNo = rosterNo;
        rosterName = rosterNo.ToString();
        for (int i = 0; i < lineupPlayers.Length; i++) lineupPlayers[i] = new PlayerLineupInfo(i);
    }

    public int lineupCount => lineupPlayers.Length;

    // --- Cards into places

    /// <summary>
    /// Puts a card into a place, or empties it with null. If the card is elsewhere in this roster, it is removed from there
    /// first, so two calls swap two cards.
    /// </summary>
    public void ApplyLineup(int slot, PlayerPosition position, PlayerBase? card)
    {
        if (GetLineupInfoByIndex(slot) is not { } target)
        {
            Log.Error($"[ROSTER({rosterNo})] player is error! ( {card?.playerTID ?? 0}, {slot}, {position} )");
            return;
        }
        if (card != null && card.IsIncludeToRoster(rosterNo))
            foreach (var info in lineupPlayers)
                if (info.playerBase != null && info.uniqueID == card.uniqueID) info.Clear(rosterNo);
        target.Apply(rosterNo, position, card);
    }

    public void ApplyLineup(int slot, PlayerPosition position, PlayerBase? card, bool isOpen)
    {
        ApplyLineup(slot, position, card);
        SetLineupOpen(slot, isOpen);
    }

    public void ApplyLineup(PlayerLineupInfo info) => ApplyLineup(info.index, info.position, info.playerBase, info.isOpen);

    public void ClearLineup()
    {
        foreach (var info in lineupPlayers) info.Clear(rosterNo);
    }

    // --- Open places

    public void SetLineupOpen(PlayerLineupInfo? info, bool isOpen) => info?.SetSlotOpen(isOpen);
    public void SetLineupOpen(int slot, bool isOpen) => SetLineupOpen(GetLineupInfoByIndex(slot), isOpen);

    /// <summary>Opens the first closed places for pitchers or batters, at least one.</summary>
    public void SetLineupOpen(bool isPitcher, int addCount)
    {
        foreach (var info in Half(isPitcher))
        {
            if (info.isOpen) continue;
            info.SetSlotOpen(true);
            if (--addCount <= 0) return;
        }
    }

    // --- Reading. This also tells each card its place

    Span<PlayerLineupInfo> Half(bool isPitcher) => isPitcher ? lineupPlayers.AsSpan(LineupRules.FirstPitcher) : lineupPlayers.AsSpan(0, LineupRules.FirstPitcher);

    static List<PlayerBase> Cards(ReadOnlySpan<PlayerLineupInfo> slots)
    {
        var cards = new List<PlayerBase>(slots.Length);
        foreach (var slot in slots)
            if (GetLineupPlayer(slot) is { } card) cards.Add(card);
        return cards;
    }

    public PlayerLineupInfo? GetLineupInfoByIndex(int index) => (uint)index < (uint)lineupPlayers.Length ? lineupPlayers[index] : null;
    public List<PlayerBase> GetLineupPitchers() => Cards(Half(isPitcher: true));
    public List<PlayerBase> GetLineupBatters() => Cards(Half(isPitcher: false));
    public List<PlayerBase> GetLineupPlayers() => Cards(lineupPlayers);

    public List<PlayerBase> GetStartLineupBatters()
    {
        var cards = Cards(lineupPlayers.AsSpan(0, LineupRules.Starters));
        cards.RemoveAll(static card => card.lineupPosition == PlayerPosition.BENCH);
        return cards;
    }

    public PlayerBase? GetLineupPlayerByIndex(int index) => GetLineupInfoByIndex(index) is { } info ? GetLineupPlayer(info) : null;
    public PlayerBase? GetLineupPlayer(int uniqueID) => GetLineupPlayers().Find(card => card.uniqueID == uniqueID);

    public static PlayerBase? GetLineupPlayer(PlayerLineupInfo info)
    {
        info.RefreshLineup();
        return info.playerBase;
    }

    public List<PlayerLineupInfo> GetLineupPitcherInfos() => Refreshed(Half(isPitcher: true));
    public List<PlayerLineupInfo> GetLineupBatterInfos() => Refreshed(Half(isPitcher: false));

    static List<PlayerLineupInfo> Refreshed(ReadOnlySpan<PlayerLineupInfo> slots)
    {
        foreach (var slot in slots) slot.RefreshLineup();
        return [.. slots];
    }

    public void RefreshLineup()
    {
        foreach (var info in lineupPlayers) info.RefreshLineup();
    }

    // --- Team buffs

    public int teambuffEquipCount => teamBuffs.equipCount;
    public bool isEquipTeamBuff => teamBuffs.isEquip;

    /// <summary>0 is an open slot without a buff. A number below 0 closes the slot.</summary>
    public void SetTeamBuff(int index, int buffTID) => SetTeamBuff(index, buffTID, buffTID >= 0);

    public void SetTeamBuff(int index, int buffTID, bool isOpen)
    {
        teamBuffs.ApplyTeamBuff(index, buffTID);
        teamBuffs.SetTeamBuffOpen(index, isOpen);
    }

    public void SetTeamBuff(TeamBuffSlotInfo slot) => SetTeamBuff(slot.index, slot.teamBuffTID, slot.isOpen);
    public void SetTeamBuffOpen(int index, bool isOpen) => teamBuffs.SetTeamBuffOpen(index, isOpen);

    public void SetTeamBuffOpen(int addCount)
    {
        int open = Math.Min(maxTeamBuffCount, teamBuffs.openCount + addCount);
        for (int i = 0; i < open; i++)
        {
            // Otherwise the number that marks a closed slot would stay.
            if (teamBuffs[i] is { teamBuffTID: < 0 }) SetTeamBuff(i, 0);
            SetTeamBuffOpen(i, true);
        }
    }

    /// <summary>
    /// Uses the roster's own cards, and not all cards with the mark of its number: a computer's team has a number for which
    /// there is no mark.
    /// </summary>
    public void ApplyTeamBuff()
    {
        if (GetLineupPlayers() is { Count: > 0 } cards) TeamBuff.Utility.ApplyTeamBuff(teamBuffs.teamBuffs, cards);
        else Log.Error($"[TEAMDECK] lineup({rosterNo}) list error!");
    }

    // --- Uniform and emblem

    public int uniformID => uniData?.tID ?? 0;
    public int badgeID => badgeData?.badgeID ?? 0;
    public bool isTeamUniformValid => uniData != null;
    /// <summary>True if the emblem belongs to the uniform.</summary>
    public bool isSetUniformBadge => badgeData?.IsBadgeUniformSet(uniformID) ?? false;

    public void SetTeamUniform(int uniformID) => SetTeamUniform(TeamUniform.Utility.FindTeamUniform(uniformID));
    public void SetTeamUniform(UniformListData? uniform) => uniData = uniform;
    public void SetBadge(int badgeID) => SetBadge(TeamBadgeTBL.GetData(badgeID));
    public void SetBadge(TeamBadgeData? badge) => badgeData = badge;
    public void ApplyTeamUniformBadge() => TeamBadge.Utility.ApplyBadge(uniformID, rosterNo);

    /// <summary>Copies everything except for the number and the name.</summary>
    public void Clone(Roster source)
    {
        SetTeamUniform(source.uniformID);
        SetBadge(source.badgeData);
        foreach (var slot in source.teamBuffs.teamBuffs) SetTeamBuff(slot);
        foreach (var info in source.lineupPlayers) ApplyLineup(info);
    }
}
