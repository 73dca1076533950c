using System.Numerics;
using Ballclub.Net;
using Ballclub.Platform.Flow;
using Ballclub.Pvp;
using Ballclub.Unit;

namespace Ballclub.Tests;

/// <summary>The first page of ranked matches, and what it asks the server for by itself.</summary>
public sealed class RankedTests : LeagueTest
{
    static List<Ranker> Ranking => PvpMatchManager.Inst.rankingList.lstRanker;

    void Open()
    {
        AppScene.Load(SceneType.PvpMatchScene, force: true);
        Assert.True(host.StepUntil(() => host.World.FindAll<PvpMatchLobbySceneUI>().Any(static page => page.Object.Shown) && Ranking.Count > 0), string.Join('\n', log.TakeLast(5)));
    }

    [Fact]
    public void The_ranking_scrolls_to_its_end_and_asks_once_for_each_page()
    {
        SignIn();
        Open();
        int pages = 0, managers = 0;
        Speak(call => managers = (int)call.Db.Value<long>("SELECT count(*) FROM ranking"));
        PacketHandler.PacketNotice(PROTOCOL_TYPE.A_PVP_RANKING, UI.LobbyScene, () => pages++);
        int first = Ranking.Count;
        var view = host.World.FindAll<PvpMatchRankerGroupUI>().Single().Object.Find("uiScrollRect")!.Get<UnitScrollRectUI>()!.scrollRect!;
        for (int i = 0; i < 3000; i++)
        {
            view.SetContentPosition(view.Content!.Position + new Vector2(0, 60));
            host.Step();
        }
        PacketHandler.PacketDelete(PROTOCOL_TYPE.A_PVP_RANKING, UI.LobbyScene);
        Assert.True(managers > first);
        Assert.Equal(Enumerable.Range(1, managers), Ranking.Select(static ranker => ranker.rank));
        Assert.Equal(managers, ((InfiniteScrollRect)view).mLastIndex);
        // The last one is empty: only that tells that there are no more.
        Assert.Equal(managers / first + (managers % first > 0 ? 1 : 0), pages);
    }

    [Fact]
    public void Free_matches_that_are_due_are_asked_for_once()
    {
        SignIn();
        Open();
        // Also when the page has stayed open since the last time.
        for (int time = 0; time < 2; time++)
        {
            Speak(static call => call.Db.Run("UPDATE ranked SET tickets = 0, tickets_due = ?2 WHERE account = ?1", call.Account, call.Now.Date.AddSeconds(5).ToOADate()));
            PvpMatchManager.Inst.info.SetTicker(0);
            PvpMatchManager.Inst.info.ticketTime.Active(5);
            double begin = Time.RealNow;
            List<double> asked = [];
            for (bool waits = false; Time.RealNow < begin + 12;)
            {
                host.Step();
                bool isAsked = Packet.IsLock(PROTOCOL_TYPE.R_PVP_REFILL_COUNT);
                if (isAsked && !waits) asked.Add(Time.RealNow - begin);
                waits = isAsked;
            }
            Assert.InRange(Assert.Single(asked), 5, 6.1);
            Assert.True(PvpMatchManager.Inst.ticketCount > 0);
        }
    }
}
