/*
 * Checks how a card adds up its stats, and how records turn into averages. A card keeps a separate
 * layer of detail stats for each source, such as tendencies, team buffs and equipment, and its
 * summary stats are calculated from the sum of the layers. The tests change one layer at a time
 * and read back either the layer or the sum. Each card is built new from the tables, so the tests
 * share no card.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

public class CardTests
{
    const int Fielder = 20211101;

    public CardTests() => TestTables.Load();

    static PlayerBase Card(int tid = Fielder) => PlayerFactory.BuildNewCard(tid)!;

    [Fact]
    public void Summary_stats_add_up_the_layers_before_they_are_halved()
    {
        var card = Card();
        var status = card.playerStatus!;
        int before = status.GetStat(PlayerDetailStat.B_ContactHit, status.statusFlag) + status.GetStat(PlayerDetailStat.B_BatControl, status.statusFlag);
        card.AddPlayerAddStat(PlayerBase.StatusCategory.Tendency, PlayerDetailStat.B_ContactHit, 3);
        card.AddPlayerAddStat(PlayerBase.StatusCategory.TeamBuff, PlayerDetailStat.B_BatControl, 4);
        // B_Contact is half the sum of two detail stats, halved once at the end. With 101 before,
        // (101 + 7) / 2 is 54, while halving 101, 3 and 4 separately would give 50 + 1 + 2 = 53.
        Assert.Equal((before + 7) / 2, card.GetStat(PlayerStat.B_Contact));
        // The flag has one bit for each category, so a single bit reads that layer alone.
        Assert.Equal(3, card.GetStat(PlayerDetailStat.B_ContactHit, 1u << (int)PlayerBase.StatusCategory.Tendency));
        Assert.True(card.overall > 1);
    }

    [Fact]
    public void A_copy_shares_nothing()
    {
        var card = Card();
        card.SetExp(5000);
        card.SetTendencyNodeBase(1, 99);
        var copy = card.Clone()!;
        Assert.Equal(card.GetStat(PlayerStat.B_Power), copy.GetStat(PlayerStat.B_Power));
        copy.AddPlayerAddStat(PlayerBase.StatusCategory.TeamBuff, PlayerDetailStat.B_Impact, 40);
        copy.teamBuff.Add(5);
        copy.equipment!.SetLock(0, false);
        copy.SetLineupIndex(3);
        Assert.NotEqual(card.GetStat(PlayerStat.B_Power), copy.GetStat(PlayerStat.B_Power));
        // The original still has no buff, a locked first slot and no place in the lineup, although
        // all three were changed in the copy.
        Assert.Equal((0, true, -1), (card.teamBuff.count, card.equipment!.IsLock(0), card.lineupIndex));
        Assert.Equal(card.playerLevel, copy.playerLevel);
    }

    [Fact]
    public void A_thousand_items_on_and_off_leave_every_layer_at_zero()
    {
        var card = Card();
        var chance = new Chance(11);
        var items = StuffListTBL.Inst.dicData.Values.ToArray();
        for (int i = 0; i < 1000; i++)
        {
            var data = items[chance.Range(0, items.Length)];
            // Range leaves out its upper end, as the array indexes show. The first bonus is
            // therefore 1 to 8 on stats 0 to 15, and the second is 1 to 4 on stat 31, 41 or 51.
            List<AddStatData> bonuses = [new(chance.Range(0, 16), chance.Range(1, 9)), new(new[] { 31, 41, 51 }[chance.Range(0, 3)], chance.Range(1, 5))];
            // Nothing is taken off inside the loop, so an item that goes into a filled slot has to
            // remove the bonuses of the one before it. Any bonus left behind would show in the
            // sums below.
            Assert.True(card.OnEquipStuff(new StuffUnit(i + 1, data.stuffID, bonuses)));
        }
        for (int slot = 0; slot < PlayerBase.Equipment.length; slot++) card.UnEquipStuff(slot);
        Assert.All(card.stuffStatus!.detailStats, v => Assert.Equal(0, v));
        Assert.All(card.stuffSetStatus!.detailStats, v => Assert.Equal(0, v));
    }

    [Theory]
    [InlineData(TendencyType.P_AllStatAgainstQDLX, GameMode.None, 1, true)]
    [InlineData(TendencyType.P_AllStatAgainstQDLX, GameMode.None, 4, false)]
    [InlineData(TendencyType.B_AllStatInPvp, GameMode.Pvp, 0, true)]
    [InlineData(TendencyType.B_AllStatInPvp, GameMode.Campaign, 0, false)]
    public void Some_bonuses_only_count_in_certain_matches(TendencyType kind, GameMode mode, int opponent, bool counts)
    {
        var card = Card();
        var nodes = new PlayerTendencyKindNodeBaseList(1, (int)kind);
        nodes.lstNodes.Add(new PlayerTendencyNodeBase(new PlayerTendencyNodeData { kindType = (int)kind, effectValue = 3 }));
        card.ApplyTendency(nodes, mode, opponent);
        // The effect of 3 reaches all stats, so one of them is enough to tell whether the bonus
        // counts.
        Assert.Equal(counts ? 3 : 0, card.tendencyStatus!.Get(PlayerDetailStat.D_Agility));
    }

    [Fact]
    public void Figures_of_a_batter_and_a_pitcher()
    {
        var batter = new BatterRecord();
        foreach (var (type, value) in ((BatterRecord.Type, int)[])[(BatterRecord.Type.Bat, 10), (BatterRecord.Type.Balls, 1), (BatterRecord.Type.BallD, 1), (BatterRecord.Type.SacrificeHit, 1),
            (BatterRecord.Type.Hit1, 1), (BatterRecord.Type.Hit2, 1), (BatterRecord.Type.Hit3, 1), (BatterRecord.Type.Homerun, 1)]) batter.AddRecord(type, value);
        // At-bats are 10 - 1 - 1 - 1 = 7. The average is 4 hits / 7, on base is (4 + 2) / 10, and
        // slugging is (1 + 2 + 3 + 4) / 7.
        Assert.Equal((7, 0.5714f, 0.6f, 1.4286f), (batter.AB, MathF.Round(batter.AVG, 4), batter.OBP, MathF.Round(batter.SLG, 4)));
        Assert.Equal(["0", "2/3", "2 1/3", "3"], ((int[])[0, 2, 7, 9]).Select(outs => RecordCalc.InningString(outs)));
        // The last argument is the number of outs: 3 runs in 27 outs give 3. Without outs there is
        // nothing to divide by, so the result is 0 if the first argument is 0, and 99.99
        // otherwise.
        Assert.Equal((0f, 99.99f, 0f, 3f), (RecordCalc.ERA(0, 0, 0), RecordCalc.ERA(1, 2, 0), RecordCalc.ERA(0, 2, 0), RecordCalc.ERA(5, 3, 27)));
    }
}
