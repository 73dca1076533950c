namespace Ballclub.Combine;

/// <summary>The chance to get a card of a kind by combining, in ten-thousandths.</summary>
public sealed class ProbabilityUnit(int cardKind, int probability)
{
    [Valid("1..4")] public int cardKind = cardKind;
    [Valid("0..10000")] public int probability = probability;
}
