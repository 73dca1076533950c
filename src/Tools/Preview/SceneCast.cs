/*
 * Fills a baseball field with posed people, so that a moment of a directed scene can be looked at.
 * The constructor builds and dresses one figure per key, which is the role, or the role plus 100
 * for the left-handed pitcher and batter. Stand hides everybody, picks the pitcher and batter by
 * the scene's name and sets people at their places. Play then changes one person for one line of
 * the scene, and HipsOf tells where somebody is. Pose moves people onward from where they are, so
 * Stand has to run again before another moment is shown.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;

namespace Ballclub.Tools;

/// <summary>All people in a staged scene, each at one moment of a motion.</summary>
sealed class SceneCast
{
    /// <summary>Added to the role of a left-handed pitcher or batter, who replaces the right-handed one.</summary>
    const int Left = 100;
    /// <summary>
    /// Roles without a part in the opening picture: Stand keeps them hidden, and Play shows them
    /// when a line names them.
    /// </summary>
    const int LastBatter = 20, Next = 21, AfterNext = 22, Before = 23, LongBefore = 24;

    /// <summary>
    /// Home plate is the origin, Z runs over the mound to second base, and X is positive towards
    /// first base.
    /// </summary>
    static readonly (int Role, Vector3 At, string Motion)[] places =
    [
        (1, new(0, 0.23f, 18.44f), "Field_Stand"), (2, new(0, 0, -1.75f), "Catcher_Wait"), (3, new(15, 0, 27.5f), "Field_Ready"), (4, new(8.5f, 0, 38), "Field_Ready"),
        (5, new(-16, 0, 28), "Field_Ready"), (6, new(-9, 0, 38.5f), "Field_Ready"), (7, new(-30, 0, 80), "Field_Wait"), (8, new(2, 0, 92), "Field_Wait"),
        (9, new(31, 0, 79), "Field_Wait"), (10, new(-0.98f, 0, -0.1f), "Batter_Right_Batting_Wait"), (11, new(19.1f, 0, 19.4f), "Runner_Wait"),
        (12, new(0, 0, 38.5f), "Runner_Wait"), (13, new(-19.1f, 0, 19.4f), "Runner_Wait"), (14, new(-0.35f, 0, -2.6f), "Umpire_Plate_Set"),
        (15, new(24, 0, 29), "Umpire_Stand"), (16, new(4.5f, 0, 44), "Umpire_Stand"), (17, new(-25, 0, 28), "Umpire_Stand"),
        (18, new(23, 0, 17.5f), "Coach_Ready_Stand"), (19, new(-23, 0, 17.5f), "Coach_Ready_Stand"),
        (LastBatter, default, "Runner_Wait"), (Next, default, "Runner_Wait"), (AfterNext, default, "Runner_Wait"), (Before, default, "Runner_Wait"), (LongBefore, default, "Runner_Wait"),
    ];

    readonly Dictionary<int, Figure> people = [];
    /// <summary>
    /// Keys of the two people who take part in the present scene; Stand sets them and KeyOf reads
    /// them.
    /// </summary>
    int pitcher = 1, batter = 10;

    public SceneCast(string park)
    {
        var kits = Records.Read<Kit>("Kits.tree", File.ReadAllText(ContentFolder.File("Models", "Kits.tree")), []);
        // The first letter of the park chooses the home club, so the name must not be empty. The
        // guests are the moths, or the lanterns if the moths are at home, which keeps the two kits
        // apart.
        string home = park[0] switch { 'Q' => "kites", 'O' => "anvils", 'S' => "lanterns", 'M' => "moths", _ => "herons" }, away = home == "moths" ? "lanterns" : "moths";
        foreach (int key in (int[])[.. places.Select(static p => p.Role), 1 + Left, 10 + Left])
        {
            // Keys 1 and 101 both give role 1, so either hand gets the same size, name and number.
            int role = key % Left;
            var person = new SceneObject($"role {key}");
            people[key] = person.Add<Figure>();
            var build = new PlayerBiped();
            build.LoadBiped(person, true);
            // Gives a size from 1 to 8 that is the same in every run: role 3 has 15 % 8 = 7 and so
            // gets 8.
            build.ApplyPlayerScale(1 + role * 5 % 8);
            var looks = person.Add<Looks>();
            // The names skip umpires and coaches: role 13 takes entry 12 and role 20 takes entry
            // 13.
            var look = new Look(kits[role is >= 14 and < 18 ? "officials" : role < 10 ? home + "_home" : away + "_away"])
            {
                Name = role is >= 14 and < LastBatter ? "" : Nine.Names[role - (role < 14 ? 1 : 7)],
                Number = $"{3 + role * 17 % 60}", LongSleeves = role % 3 == 1, BattingGloves = role == 10,
            };
            SheetOptions.Dress(looks, look, SheetOptions.FirstPlayer + role, role * 3 % 5, GearOf(key));
        }
    }

    /// <summary>
    /// The left-handed pitcher has his glove on the right hand, because Pose mirrors the pose and
    /// not the gear.
    /// </summary>
    static string[] GearOf(int key) => key switch
    {
        1 + Left => ["cap", "glove.R"],
        2 => ["catcher", "shell", "mask", "mitt.L"],
        < 10 => ["cap", "glove.L"],
        10 or 10 + Left => ["helmet", "bat", "glove.batter.L", "glove.batter.R"],
        14 => ["cap", "mask", "pouch"],
        15 or 16 or 17 or 18 or 19 => ["cap"],
        _ => ["helmet"],
    };

    /// <summary>Puts everybody where he is at the beginning of the scene. The scene's name says what it is about.</summary>
    public void Stand(string scene, bool dressed)
    {
        // _L marks a left-hander, and the rest of the name decides who that is: P_Out_L gives
        // pitcher 101 and batter 10, Hit_L gives pitcher 1 and batter 110.
        bool isLeft = Regex.IsMatch(scene, "_L(_|$)"), isPitchers = Regex.IsMatch(scene, "Pitcher|Change_|^P_|Defense|Draw");
        (pitcher, batter) = (isLeft && isPitchers ? 1 + Left : 1, isLeft && !isPitchers ? 10 + Left : 10);
        bool bats = !Regex.IsMatch(scene, "^(Start|Wait|Lineup|PitcherAdm|ChangePitcher|ChangeInning|GameEnd|Defense|Draw|Goodbye|HomeRun_)");
        // BatterAdm fills all three bases, while Hold_2B puts runners on first and second.
        bool onFirst = Regex.IsMatch(scene, "Steal|Hold|Contend|ChangeRunner|BatterAdm"), loaded = scene.StartsWith("BatterAdm");
        // The loop below touches one key per role, so without this the other-handed pitcher or
        // batter of the last scene would stay visible.
        foreach (var person in people.Values) person.Object.Active = false;
        foreach (var (role, at, motion) in places)
        {
            int key = role switch { 1 => pitcher, 10 => batter, _ => role };
            var person = people[key].Object;
            person.Active = role switch
            {
                2 => dressed, 10 => bats, 11 => onFirst, 12 => loaded || scene.StartsWith("Hold_2B"), 13 => loaded || scene.Contains("3B"), >= LastBatter => false, _ => true,
            };
            person.Position = key == 10 + Left ? at with { X = -at.X } : at;
            // Turning comes before Pose, which moves him along his own direction. The target has
            // his own height, so nobody tilts.
            person.LookAt(role is 2 or 10 or 14 ? person.Position + Vector3.UnitZ : role is 11 or 12 or 13 ? at with { X = 0, Z = 18 } : new Vector3(0, at.Y, 0));
            Pose(key, motion, 0.2f);
        }
    }

    /// <summary>Shows one line of a scene, some seconds after its beginning.</summary>
    public void Play(IngameDirectionConditionData part, float seconds)
    {
        if (part.SetAllInactive)
            foreach (var person in people.Values) person.Object.Active = false;
        int key = KeyOf(part.motionPlayer);
        // Key 0 is nobody in this cast. The hiding above has taken effect even then.
        if (key == 0 || part.motion.Length == 0) return;
        var player = people[key].Object;
        player.Active = true;
        // With null he stays where he is, and Pose goes on from there.
        Vector3? place = part.SetPositionType switch
        {
            DirectionSetPositionType.Base1 => new(19.1f, 0, 19.4f),
            DirectionSetPositionType.Base2 => new(0, 0, 38.5f),
            DirectionSetPositionType.Base3 => new(-19.1f, 0, 19.4f),
            DirectionSetPositionType.BaseH => Vector3.Zero,
            DirectionSetPositionType.Mound => new(0, 0.23f, 18.44f),
            _ => null,
        };
        if (place is { } at) (player.Position, player.Euler) = (at, new Vector3(0, part.SetPositionType == DirectionSetPositionType.Mound ? 180 : 0, 0));
        Pose(key, part.motion, seconds);
    }

    /// <summary>
    /// Gives null for a number that KeyOf doesn't know, since no figure has key 0.
    /// </summary>
    public Vector3? HipsOf(int who) => people.TryGetValue(KeyOf(who), out var person) ? person.Bone("hips").Position : null;

    /// <summary>The person for a number in the tables.</summary>
    int KeyOf(int who) => (SceneTarget)who switch
    {
        SceneTarget.pitcher => pitcher,
        >= SceneTarget.catcher and <= SceneTarget.right => who - 100,
        SceneTarget.batter => batter,
        SceneTarget.runner => 11,
        SceneTarget.fielder => 6,
        SceneTarget.lastBatter => LastBatter,
        SceneTarget.before1 => Before,
        SceneTarget.before2 => LongBefore,
        SceneTarget.next2 => AfterNext,
        SceneTarget.next1 => Next,
        _ => 0,
    };

    void Pose(int key, string motion, float seconds)
    {
        var (figure, clip) = (people[key], MotionLibrary.Main.Clips[motion]);
        // A looping motion may go past 1 to count its rounds, and others stop at their end: after
        // 3 seconds of a 2-second clip the part is 1.5 or 1.
        float part = clip.Loops ? seconds / clip.Length : Math.Clamp(seconds / clip.Length, 0, 1);
        clip.Sample(part, figure.Pose);
        clip.Way(0, part, out var move, out float turn);
        // For the two left-handers the pose is turned over side to side, so the way and the turn
        // have to change their sign too.
        if (key > Left)
        {
            figure.Pose.Mirror();
            (move.X, turn) = (-move.X, -turn);
        }
        // The way is measured in his own directions, so it uses the rotation from before the turn
        // is added.
        figure.Object.Position += Vector3.Transform(move, figure.Object.Rotation);
        figure.Object.Euler = figure.Object.Euler with { Y = figure.Object.Euler.Y + turn };
        figure.Changed();
    }
}
