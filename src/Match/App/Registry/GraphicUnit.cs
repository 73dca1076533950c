/*
 * Passes each picture option straight through to the settings file, under a key built from the
 * property's name, so renaming a property loses the stored choice.
 */
namespace Ballclub.Registry;

/// <summary>Settings for the picture of the ballpark.</summary>
public sealed class GraphicUnit : Unit
{
    /// <summary>
    /// Stored as the enumeration's number and cast back without a range check.
    /// </summary>
    public GraphicQualityType quality { get => (GraphicQualityType)Number((int)GraphicQualityType.High); set => Set((int)value); }
    public bool isBloom { get => Flag(true); set => Set(value); }
    public bool isColorGrading { get => Flag(false); set => Set(value); }
    public bool isDepthOfField { get => Flag(false); set => Set(value); }

    public void SetQuality(GraphicQualityType value) => quality = value;
    public void SetBloom(bool value) => isBloom = value;
    public void SetColorGrading(bool value) => isColorGrading = value;
    public void SetDepthOfField(bool value) => isDepthOfField = value;
}
