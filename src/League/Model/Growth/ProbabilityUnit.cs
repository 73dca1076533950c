namespace Ballclub.Combine;

/// <summary>The chance, in ten thousandths, that a combine gives a card of a kind.</summary>
public sealed class ProbabilityUnit(int cardKind, int probability)
{
    [Valid("1..4")] public int cardKind = cardKind;
    [Valid("0..10000")] public int probability = probability;
}
