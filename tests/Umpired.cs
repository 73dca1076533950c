using System.Reflection;
using Ballclub.Match;
using Xunit.v3;

[assembly: Ballclub.Tests.Umpired]

namespace Ballclub.Tests;

/// <summary>A test fails when a match that it has played breaks a rule, whatever else the test is about.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
sealed class UmpiredAttribute : BeforeAfterTestAttribute
{
    static readonly List<string> faults = [];

    static UmpiredAttribute() => MatchWatch.Spoken += faults.Add;

    public override void Before(MethodInfo method, IXunitTest test) => faults.Clear();

    public override void After(MethodInfo method, IXunitTest test)
    {
        var allowed = method.GetCustomAttribute<BreaksRulesAttribute>();
        // An unequal text would be cut short.
        string said = string.Join('\n', faults.Where(fault => allowed == null || !fault.Contains(allowed.By)).Take(3));
        Assert.True(said == "", said);
    }
}

/// <summary>This test puts a match into a state to which no play leads. By its words one knows the fault that comes of it.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class BreaksRulesAttribute(string by) : Attribute
{
    public string By => by;
}
