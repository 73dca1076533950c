using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class RunnerAIRunPath
{
    public float runSpeed, curveBlend, linearBlend;
    public void Initialize(float curveBlend, float linearBlend, float runSpeed) { }
    public RunPathData? GetPath(runPathType type, MBaseType stdBase, MBaseType sectionStartBase) => default!;
    public List<RunPathData>? GetPathList(runPathType type, MBaseType stdBase) => default!;
    public void Refresh() { }
    public void SetStartPos(Vector3 start, MBaseType stdBase, MBaseType sectionStartBase) { }
    public void ApplyAccelDist(Vector3 start, float distance, MBaseType stdBase, MBaseType sectionStartBase, bool isCurve) { }
}
