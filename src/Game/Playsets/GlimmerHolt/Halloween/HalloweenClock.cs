namespace Orvane.Playset.Glimmerholt;

/// <summary>Behind its door lives a shy spider, who dances when she thinks that nobody listens to anything else.</summary>
public sealed class HalloweenClock : Component, IChecked
{
    const float Dance = 6;

    public TappableInteractable trigger = null!;
    public SceneObject clockDoor = null!, spider = null!, discoBall = null!;

    /// <summary>Shows the clock from near while she dances.</summary>
    public Approach camera = null!;

    /// <summary>Put before the main camera meanwhile, so that nobody taps what lies behind.</summary>
    public Template collider = null!;

    /// <summary>How long a unit of her dance is on this stage.</summary>
    public float unit = 1;

    TweenSequence? show;
    SceneObject? shield;

    public void OnTapped()
    {
        if (show is { IsRunning: true } || App.Scenes.Find<CameraController>() is { IsFree: false })
        {
            return;
        }
        var music = App.Scenes.Find<MusicPerRegion>();
        music?.MuteSong(true, this);
        Object.Sounds?.Play("disco_scratch");
        camera.Come();
        shield = Camera.Main is { } eye ? collider.Instantiate(eye.Object) : null;
        var dancer = spider.Transform;
        show = new TweenSequence(this);
        show.Insert(0, clockDoor.Transform.TurnBy(new Vector3(0, -120, 0), 1))
            .Insert(0, dancer.ShakeScale(Dance, new Vector3(10 * unit), perSecond: 2, fade: false))
            .Insert(0, dancer.ShakeRotation(Dance, new Vector3(15), fade: false))
            .Insert(0, dancer.ShakePosition(Dance, new Vector3(.1f * unit), perSecond: 2, fade: false))
            .Insert(Dance, clockDoor.Transform.TurnTo(Vector3.Zero, 1));
        show.Then(() =>
        {
            music?.MuteSong(false, this);
            GoBack();
        });
        CallLater(() => Object.Sounds?.Play("disco_loop"), 1);
        CallLater(() =>
        {
            Object.Sounds?.StopAllInstances();
            Object.Sounds?.Play("disco_scratch");
        }, Dance);
        discoBall.Transform.TurnBy(new Vector3(0, 2000, 0), 10).With(Ease.OutQuad);
    }

    public IEnumerable<string?> Problems(Assets content) => new[] { "disco_scratch", "disco_loop" }.Select(sound => Object.Sounds?.Missing(sound));

    protected override void OnCreate() => trigger.Tapped.AddListener(OnTapped);

    protected override void OnBegin() => App.Scenes.Find<PlaysetController>()?.StickerCreated.AddListener(MakeWay);

    /// <summary>A sticker that comes from the side bar is placed in the castle, which has to be seen then.</summary>
    void MakeWay(StickerController sticker) => GoBack();

    /// <summary>The fingers have to wait for the view: a door that is tapped before would move it too.</summary>
    void GoBack()
    {
        var gone = shield;
        shield = null;
        camera.GoBack();
        CallLater(() => gone?.Destroy(), Approach.Seconds);
    }
}
