namespace Orvane.Playset.Kavuro;

/// <summary>One fruit: it grows, flies to the shell or bursts. What is seen and tapped is a child, so that sounds and juice outlast it.</summary>
public sealed class HiddenFruit : Component
{
    const string tapSfxID = "sfx_kvr_FruitTap", crackSfxID = "sfx_kvr_FruitExplode";
    const float GrowSeconds = .5f, HopShare = .1f;
    const int Sparks = 10;

    /// <summary>The sparks of a knock, with all effects below it.</summary>
    public Particles? explosionSystem;
    public Particles crackedFruit = null!;

    /// <summary>How hard it is pushed upwards over the second of its flight.</summary>
    public Curve fruitYAnimation = new(default(CurveKey));
    public MeshRenderer fruitRenderer = null!;

    Particles[] explosions = [];
    Routine? flight, growth;

    public enum State { Idle = 0, Falling = 1, ExplodeInPlace = 2, ReadyForRecover = 3 }

    public event Action<HiddenFruit>? FruitInShell;

    public TappableInteractable TappableInteractable { get; private set; } = null!;
    public FruitSetting FruitSetting { get; private set; } = new();
    public Vector3 ShellPosition { get; set; }
    public State FruitState { get; set; }

    SceneObject Body => TappableInteractable.Object;

    public void SetFruitSettings(FruitSetting setting)
    {
        FruitSetting = setting;
        fruitRenderer.Mesh = setting.fruitMesh;
        fruitRenderer.Replace(setting.fruitMaterial, Card.FaceSlot);
        crackedFruit.Colors = [setting.waterColor];
        SetupWaterDrops();
    }

    public void MoveToShell()
    {
        if (LeaveIdle(State.Falling))
        {
            flight = StartRoutine(Fly());
        }
    }

    public void ExplodeInPlace()
    {
        if (LeaveIdle(State.ExplodeInPlace))
        {
            crackedFruit.Play();
            Object.Sounds?.Play(crackSfxID);
            Body.ActiveSelf = false;
        }
    }

    public void FruitReachedShell()
    {
        StopRoutine(flight);
        Body.ActiveSelf = false;
        Object.Sounds?.Play(crackSfxID);
        FruitInShell?.Invoke(this);
    }

    /// <summary>Switched off and ready for another round.</summary>
    public void ResetFruit()
    {
        Object.ActiveSelf = false;
        Body.GetBelow<TappableInteractableHighlight>(inactive: true)?.ResetTriggers();
        (Body.Transform.Position, Body.Transform.Turn, Body.Transform.Scale) = (Vector3.Zero, Quaternion.Identity, Vector3.Zero);
        Body.ActiveSelf = true;
    }

    /// <summary>Lets it grow from nothing.</summary>
    public void SpawnFruit()
    {
        Body.Transform.Scale = Vector3.Zero;
        Body.ActiveSelf = true;
        growth = StartRoutine(SpawnFruitRountine());
    }

    public void PlayExplosionVFX()
    {
        foreach (var effect in explosions)
        {
            effect.Emit(Sparks);
        }
    }

    protected override void OnCreate()
    {
        TappableInteractable = Object.GetBelow<TappableInteractable>()!;
        TappableInteractable.Tapped.AddListener(PlayTapSound);
        explosions = [.. explosionSystem?.Object.GetAllBelow<Particles>() ?? []];
    }

    protected override void OnActivate() => FruitState = State.Idle;

    void PlayTapSound() => Object.Sounds?.Play(tapSfxID);

    void SetupWaterDrops()
    {
        foreach (var effect in explosions)
        {
            effect.Colors = [FruitSetting.waterColor];
        }
    }

    /// <summary>A fruit that is taken while it grows is ripe at once: the end of its growth would make it idle in mid-flight.</summary>
    bool LeaveIdle(State next)
    {
        if (FruitState != State.Idle)
        {
            return false;
        }
        StopRoutine(growth);
        Body.Transform.Scale = Vector3.One;
        FruitState = next;
        return true;
    }

    IEnumerator SpawnFruitRountine()
    {
        yield return Wait.EndOfFrame;
        yield return Utils.DoActionForDuration(GrowSeconds, share => Body.Transform.Scale = Tween.CubicOut(share, Vector3.Zero, Vector3.One, 1));
        FruitState = State.Idle;
    }

    IEnumerator Fly()
    {
        var place = Body.Transform.WorldPosition;
        for (float time = 0; time < 1;)
        {
            time += App.Clock.Delta;
            place = Vector3.Lerp(place, ShellPosition, MathF.Min(time * time, 1));
            place.Y += fruitYAnimation.Evaluate(time) * HopShare;
            Body.Transform.WorldPosition = place;
            yield return null;
        }
    }
}
