namespace Orvane.Playset.Glimmerholt;

/// <summary>Where a gift lies first of all. Some don't lie still: they roll over the whole stage and back.</summary>
public sealed class GiftSpot : Component
{
    const float FarEnd = 110, Seconds = 8;

    public bool loop;

    protected override void OnBegin()
    {
        if (!loop)
        {
            return;
        }
        Transform.TurnBy(new Vector3(0, 0, 360), 1).Repeated(-1, Repeat.Further);

        // counted in what it lies on, which is as large as its stage
        Transform.MoveTo(Transform.Position with { X = FarEnd }, Seconds).Repeated(-1, Repeat.PingPong);
    }
}
