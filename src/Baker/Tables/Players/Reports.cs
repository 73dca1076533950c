namespace Ballclub.Baker;

/// <summary>What scouts know: where a batter waits for the ball, where and what a pitcher throws.</summary>
static class Reports
{
    /// <summary>
    /// From 1 (cold) to 3 (hot), for the nine fields of the zone from top left and the four corners outside. Every batter has a
    /// favourite field, and the fields beside it are good too.
    /// </summary>
    public static void WriteBatter(TableText table, Card card)
    {
        var luck = card.Luck(7);
        var courses = new int[13];
        Array.Fill(courses, 1);
        if (!card.IsPitcher)
        {
            bool left = card.Player.Hand is PlayerHand.RTLH or PlayerHand.LTLH;
            // Power hitters like pitches in the upper half of the zone, all others in the lower half.
            int row = card.Player.Is("power") ? luck.Range(0, 2) : luck.Range(1, 3), column = luck.Range(0, 2);
            if (!left) column = 2 - column;
            int hot = card.Kind == CardKindType.Normal ? 1 : 2;
            for (int y = 0; y < 3; y++)
                for (int x = 0; x < 3; x++)
                {
                    int away = Math.Abs(y - row) + Math.Abs(x - column);
                    courses[y * 3 + x] = away < hot ? 3 : away <= hot ? 2 : 1;
                }
            if (card.Player.Is("patient")) courses[9 + luck.Range(0, 4)] = 2;
        }
        table.Row(card.Id, courses, new int[] { 30, 20, 15, 10, 10, 5, 5, 5 });
    }

    public static void WritePitcher(TableText table, Card card)
    {
        var luck = card.Luck(8);
        bool low = card.Player.Is("movement") || card.Player.Is("control") || card.Player.Is("side") || card.Player.Is("under");
        var courses = new int[13];
        for (int i = 0; i < 9; i++)
        {
            int row = i / 3, column = i % 3;
            courses[i] = (row == 2 == low && row != 1 ? 14 : 8) + (column == 1 ? -4 : 3) + luck.Range(-2, 3);
        }
        for (int i = 9; i < 13; i++) courses[i] = (i >= 11 == low ? 12 : 7) + luck.Range(-2, 3);

        var weights = new int[(int)PitchType.Max];
        for (int i = 0; i < card.Player.Also.Length; i++) weights[i] = (i == 0 ? 48 : 30 - i * 5) + luck.Range(-4, 5);
        table.Row(card.Id, courses, weights);
    }
}
