using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Tools;

/// <summary>Seventeen people in their places before a pitch: nine in the field, the batter, a runner, umpires and coaches.</summary>
static class Nine
{
    internal static readonly string[] Names =
    [
        "HOLLOWAY", "QUILL", "MARSH", "TANAKA", "BRANDT", "OYELARAN", "REYES", "LINDQVIST", "PARK", "DUARTE",
        "FINCH", "KOWAL", "ABARA", "SOTO", "WEBB", "IBSEN", "ROURKE", "CASK",
    ];

    /// <summary>The places by role, from the pitcher on. The last ones are for umpires and coaches.</summary>
    static readonly Vector2[] places =
    [
        new(0, 18.44f), new(0, -1.75f), new(15, 27.5f), new(8.5f, 38), new(-16, 28), new(-9, 38.5f), new(-30, 80), new(2, 92), new(31, 79),
        new(-0.98f, -0.1f), new(17.6f, 21.6f), new(0, 0), new(0, 0), new(-0.35f, -2.75f), new(24, 29), new(4.5f, 44), new(-25, 28), new(23, 17.5f), new(-23, 17.5f),
    ];

    public static List<Actor> Enter()
    {
        // The motions trigger events that normally the match handles. There is none here, so they do nothing.
        for (var type = AnimatorEvent.Type.ThrowStart; type < AnimatorEvent.Type.Max; type++) ActorAnimation.AnimEvent.Register(type, static () => { });
        var kits = Records.Read<Kit>("Kits.tree", File.ReadAllText(ContentFolder.File("Models", "Kits.tree")), []);
        var actors = new List<Actor>();
        for (int role = 1; role <= places.Length; role++)
        {
            if (places[role - 1] == default) continue;
            var o = new SceneObject($"role {role}") { Position = new Vector3(places[role - 1].X, 0, places[role - 1].Y) };
            o.LookAt(role == 1 ? new Vector3(0, 0, -1) : role is 2 or 10 or 14 ? o.Position + Vector3.UnitZ : Vector3.Zero);
            var build = new PlayerBiped();
            o.Add<Figure>();
            build.LoadBiped(o, true);
            build.ApplyPlayerScale(1 + role * 5 % 8);
            Dress(o.Add<Looks>(), role, kits[role >= 14 && role < 18 ? "officials" : role < 10 ? "kites_home" : "anvils_away"], actors.Count);
            actors.Add(Act(o, role, role is 3 or 7));
        }
        return actors;
    }

    internal static void Dress(Looks looks, int role, Kit kit, int number)
    {
        string[] gear = role switch
        {
            2 => ["catcher", "shell", "mask", "mitt.L"],
            1 => ["cap", "glove.L", "ball.R"],
            3 or 7 => ["cap", "glove.R"],
            < 10 => ["cap", "glove.L"],
            10 => ["helmet", "bat", "guard.elbow.L", "guard.foot.L", "glove.batter.L", "glove.batter.R"],
            14 => ["cap", "mask", "pouch"],
            11 or 19 => ["helmet"],
            _ => ["cap"],
        };
        var look = new Look(kit) { Name = Names[number], Number = $"{3 + number * 17 % 60}", LongSleeves = number % 3 == 1, BattingGloves = role == 10 };
        SheetOptions.Dress(looks, look, SheetOptions.FirstPlayer + number, number * 3 % 5, gear);
    }

    static Actor Act(SceneObject o, int role, bool isLeftHand)
    {
        var actor = new Actor();
        actor.SetPlayerPosition(role);
        actor.SetPlayerDefault(o, (int)PlayerPitcherHand.R_Over, role < 10, isLeftHand, role, role, role);
        actor.actorAnim!.Setting(new PlayerAnimation(""));
        actor.SetDefenseAI();
        actor.SetRunnerAI();
        return actor;
    }

    /// <summary>Puts everybody into the motion in which they wait for a pitch.</summary>
    public static void Ready(List<Actor> actors)
    {
        foreach (var actor in actors)
        {
            var (trigger, number, value) = actor.playerRole switch
            {
                1 => ("PitcherWait", "nPitcherThrowType", 1),
                2 => ("CatcherCatchReadyTrigger", "CatcherCatchType", 0),
                <= 9 => ("DefenseReady", "DefenseReadyType", actor.isOutfielder ? ReadyMotion.Outfielder : ReadyMotion.Infielder),
                10 => ("tCurrBatter", "nHitStep", 0),
                11 => ("EventMotion", "EventMotionParam", 2),
                <= 17 => ("tThrow", "iInningEndRand", 0),
                _ => ("tEvent", "EventParam", 1),
            };
            AniParamFunc.SetInt(actor, number, value);
            AniParamFunc.SetTrigger(actor, trigger);
        }
    }

    /// <summary>
    /// What happens during a pitch at which the batter swings and misses: the second, the person, and the parameters that start his motion.
    /// </summary>
    static readonly (float At, int Role, string Trigger, string Number, int Value)[] pitch =
    [
        (1.4f, 14, "tThrow", "iInningEndRand", 0), (2.1f, 10, "tCurrBatter", "nHitStep", 1), (2.95f, 2, "CatcherCatchTrigger", "CatcherCatchDetailType", 5),
        (3, 10, "tCurrBatter", "nHitStep", 2), (3.9f, 14, "tStrike", "iInningEndRand", 0), (6.5f, 10, "tCurrBatter", "nHitStep", 0),
    ];

    /// <summary>Starts the motions that are due between two moments. A pitch takes seven seconds.</summary>
    public static void Play(List<Actor> actors, float from, float to)
    {
        if (from < 1 && to >= 1) actors[0].actorAnim!.ForcePlayAnimation("DEFENDER.PITCHER.P_THROW.P_throw_2", 0, 0);
        foreach (var (at, role, trigger, number, value) in pitch)
            if (at > from && at <= to && actors.Find(a => a.playerRole == role) is { } actor)
            {
                AniParamFunc.SetInt(actor, number, value);
                if (role == 10) AniParamFunc.SetInt(actor, "nSwing", 4);
                AniParamFunc.SetTrigger(actor, trigger);
            }
        if (from < 6 && to >= 6) Ready(actors);
    }
}
