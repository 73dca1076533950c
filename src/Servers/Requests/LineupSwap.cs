using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Two of a roster change something. The answer tells both places: the client empties the first man's old one as it reads.</summary>
abstract class LineupSwap : Request
{
    protected byte roster;

    /// <summary>The places of the two.</summary>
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

/// <summary>Two starters change their turns at bat and keep their positions in the field.</summary>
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

/// <summary>Two take each other's place altogether: pitchers their roles, a starter and somebody from the bench.</summary>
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

/// <summary>Two starters change positions in the field and bat when they did.</summary>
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
