using Ballclub.Net;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>
/// The places of a roster while a request changes them. <see cref="Save"/> refuses a lineup that can't play: nobody may be in it
/// twice, and only pitchers may pitch. Players out of position are allowed, as the client has already warned about them.
/// </summary>
sealed class Lineup
{
    /// <summary>Stored instead of a card if an upgrade must open the place first.</summary>
    const int Closed = -1;

    readonly Call call;
    readonly byte roster;
    readonly (PlayerPosition Position, int Card)[] places = new (PlayerPosition, int)[LineupRules.Slots];
    readonly SortedSet<int> changed = [];

    public Lineup(Call call, byte roster)
    {
        (this.call, this.roster) = (call, roster);
        var rows = call.Db.Rows("SELECT slot, position, card FROM lineup WHERE account = ?1 AND roster = ?2",
            static r => (Slot: r.GetInt32(0), Position: (PlayerPosition)r.GetInt32(1), Card: r.GetInt32(2)), call.Account, roster);
        if (rows.Count == 0) throw new RefusedException(ResultCode.NotValid);
        foreach (var row in rows) places[row.Slot] = (row.Position, row.Card);
    }

    public bool IsOpen(int slot) => slot is >= 0 and < LineupRules.Slots && places[slot].Card != Closed;
    public int CardAt(int slot) => places[slot].Card;
    public PlayerPosition PositionAt(int slot) => places[slot].Position;

    /// <summary>Returns the place of a card. Refuses the request if the card isn't in the roster.</summary>
    public int SlotOf(int card)
    {
        int slot = card > 0 ? Array.FindIndex(places, place => place.Card == card) : -1;
        return slot >= 0 ? slot : throw new RefusedException(ResultCode.NotValid);
    }

    public void Put(int slot, PlayerPosition position, int card)
    {
        if (!IsOpen(slot)) throw new RefusedException(ResultCode.NotOpen);
        places[slot] = (position, card);
        changed.Add(slot);
    }

    public void Save()
    {
        if (!CanPlay()) throw new RefusedException(ResultCode.NotValid);
        foreach (int slot in changed)
            call.Db.Run("UPDATE lineup SET position = ?4, card = ?5 WHERE account = ?1 AND roster = ?2 AND slot = ?3",
                call.Account, roster, slot, (int)places[slot].Position, places[slot].Card);
    }

    bool CanPlay()
    {
        var owned = Goods.Cards(call);
        var men = new HashSet<int>();
        for (int slot = 0; slot < places.Length; slot++)
        {
            int card = places[slot].Card;
            if (card < 1 && slot < LineupRules.Starters) return false;
            if (card > 0 && (!owned.Contains(card) || Tables.Players[card] is not { } man || man.IsPitcher != LineupRules.IsPitcherSlot(slot) || !men.Add(man.playerNO))) return false;
            if (slot >= LineupRules.Starters && places[slot].Position != LineupRules.PositionOf((PlayerLineupIndexType)slot)) return false;
        }
        // Together, the nine batters must have the eight positions in the field and the designated hitter, in any order.
        var starters = places.Take(LineupRules.Starters).Select(static place => place.Position).ToHashSet();
        return starters.SetEquals(Enumerable.Range(0, LineupRules.Starters).Select(static slot => LineupRules.PositionOf((PlayerLineupIndexType)slot)));
    }

    // --- Answers

    /// <summary>Writes a place to the answer, as messages about swaps contain it.</summary>
    public void Write(int slot)
    {
        call.Answer.Serialize(places[slot].Card);
        call.Answer.Serialize((byte)slot);
        call.Answer.Serialize((byte)places[slot].Position);
    }
}
