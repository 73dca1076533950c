using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>
/// Two cards of a roster swap something. The answer must contain both places, in this order: when the client reads the first, it
/// empties the old place of that card.
/// </summary>
abstract class LineupSwap : Request
{
    protected byte roster;

    /// <summary>Returns the places of both cards.</summary>
    protected abstract (int, int) Find(Lineup lineup);

    protected abstract void Swap(Lineup lineup, int one, int other);

    public override ResultCode Run(Call call)
    {
        var lineup = new Lineup(call, roster);
        var (one, other) = Find(lineup);
        if (one == other) return ResultCode.NotValid;
        int first = lineup.CardAt(one);
        Swap(lineup, one, other);
        lineup.Save();
        call.Answer.Serialize(roster);
        int now = lineup.SlotOf(first);
        lineup.Write(now);
        lineup.Write(now == one ? other : one);
        return ResultCode.Success;
    }
}

/// <summary>Two starters swap places in the batting order. They keep their positions in the field.</summary>
[Serves(PROTOCOL_TYPE.R_LINEUP_SWAP_LINEINDEX)]
sealed class LineupSwapLineIndex : LineupSwap
{
    byte one, other;

    public override void Read(PacketRead body) => (roster, one, other) = SwappedSlots.Read(body);

    protected override (int, int) Find(Lineup lineup) =>
        Math.Max(one, other) < LineupRules.Starters ? (one, other) : throw new RefusedException(ResultCode.NotValid);

    protected override void Swap(Lineup lineup, int one, int other)
    {
        var first = (lineup.PositionAt(one), lineup.CardAt(one));
        lineup.Put(one, lineup.PositionAt(other), lineup.CardAt(other));
        lineup.Put(other, first.Item1, first.Item2);
    }
}

abstract class LineupSwapCards : LineupSwap
{
    int one, other;

    public override void Read(PacketRead body) => (roster, one, other) = SwappedCards.Read(body);
    protected override (int, int) Find(Lineup lineup) => (lineup.SlotOf(one), lineup.SlotOf(other));
}

/// <summary>Two cards swap places completely, for example two pitchers, or a starter and a player from the bench.</summary>
[Serves(PROTOCOL_TYPE.R_LINEUP_SWAP_PLAYER)]
sealed class LineupSwapPlayer : LineupSwapCards
{
    protected override void Swap(Lineup lineup, int one, int other)
    {
        int first = lineup.CardAt(one);
        lineup.Put(one, lineup.PositionAt(one), lineup.CardAt(other));
        lineup.Put(other, lineup.PositionAt(other), first);
    }
}

/// <summary>Two starters swap positions in the field. Their places in the batting order stay the same.</summary>
[Serves(PROTOCOL_TYPE.R_LINEUP_SWAP_POSITION)]
sealed class LineupSwapPosition : LineupSwapCards
{
    protected override void Swap(Lineup lineup, int one, int other)
    {
        var first = lineup.PositionAt(one);
        lineup.Put(one, lineup.PositionAt(other), lineup.CardAt(one));
        lineup.Put(other, first, lineup.CardAt(other));
    }
}
