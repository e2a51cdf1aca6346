namespace Orvane.Playset.Glimmerholt;

/// <summary>What grows at one place of a stored garden.</summary>
public sealed class VegetableInfo
{
    public string templatePath = "";
    public int growthLevel = Vegetable.Unwatered;
}
