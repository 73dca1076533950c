/*
 * Lets a foreach walk over a span of fielders without allocating: GetEnumerator hands the span to
 * an Enumerator, whose MoveNext stops at filled places and passes over null ones.
 */
namespace Ballclub.Vell.Mechanism;

/// <summary>Enumerates fielders with neighbouring roles. Roles without a player are skipped.</summary>
public readonly ref struct FieldersFrom(ReadOnlySpan<DPlayer?> places)
{
    readonly ReadOnlySpan<DPlayer?> places = places;

    public Enumerator GetEnumerator() => new(places);

    public ref struct Enumerator(ReadOnlySpan<DPlayer?> places)
    {
        readonly ReadOnlySpan<DPlayer?> places = places;
        /// <summary>
        /// Starts before the first place, because MoveNext steps forward before it looks.
        /// </summary>
        int at = -1;

        /// <summary>
        /// Valid only after MoveNext has returned true; before that the index is -1 and the read
        /// throws.
        /// </summary>
        public readonly DPlayer Current => places[at]!;

        public bool MoveNext()
        {
            // With places null, A, null, B it stops at 1 and 3, then runs to 4 and ends.
            while (++at < places.Length)
                if (places[at] != null) return true;
            return false;
        }
    }
}
