/*
 * Keeps a stage's clear date, which only the class can set.
 */
namespace Ballclub.Campaign;

public partial class StageBase
{
    public double clearDate { get; private set; }
}
