namespace Orvane.UI.Common;

/// <summary>A recycling list of thumbnails, which get their pictures from a loader.</summary>
public sealed class RecyclingLoadOnDemandButtonScrollRect : RecyclingScrollRect<LoadOnDemandButton>
{
    public void Init(int initialItemCount, int maxCount, Func<LoadOnDemandButton> instatiateFunction,
        Action<LoadOnDemandButton, int> updateAction, LoadOnDemandController controller)
    {
        CleanContent();
        controller.Clear();
        Init(initialItemCount, maxCount, instatiateFunction, updateAction);
    }
}
