/*
 * Deals random settings to the fruits and turns a hard knock into a burst, a pause and new growth.
 * OnAwake collects the fruits, and OnStart dresses them and subscribes to their knocks. Each
 * reported knock starts a routine of its own for the fruit that was hit.
 */
namespace Orvane.Playset.Kavuro;

/// <summary>Gives the hanging fruits below it their kinds; one that is knocked hard bursts and grows again.</summary>
public sealed class HangingFruitController : Component, IInteractable
{
    const float AwaySeconds = 2.5f;

    public FruitSetting[] fruitSettings = [];

    HangingFruit[] fruits = [];

    public void OnAwake() => fruits = [.. Object.GetAllBelow<HangingFruit>()];

    public void OnStart()
    {
        foreach (var fruit in fruits)
        {
            fruit.hiddenFruit.SetFruitSettings(fruitSettings.Pick()!);
            fruit.CollisionEnter += OnValidFruitCollision;
        }
    }

    void OnValidFruitCollision(SceneObject knocked, Action completion) =>
        StartRoutine(HandleCollisionAnimation(knocked.Get<HangingFruit>()!, completion));

    static IEnumerator HandleCollisionAnimation(HangingFruit knocked, Action completion)
    {
        var collider = knocked.Object.Get<Collider>()!;
        knocked.rigidBody.AngularVelocity = Vector3.Zero;
        // As a trigger the fruit pushes nothing away while it can't be seen; it turns solid again
        // once it has begun to grow.
        collider.IsTrigger = true;
        knocked.hiddenFruit.PlayExplosionVFX();
        // Works only on an idle fruit; the growth that SpawnFruit starts makes it idle again at
        // its end.
        knocked.hiddenFruit.ExplodeInPlace();
        yield return Wait.Seconds(AwaySeconds);
        knocked.hiddenFruit.SpawnFruit();
        knocked.IsHandlingCollision = false;
        collider.IsTrigger = false;
        // Clears the mark on the fruit that reported the knock, which reports nothing while it is
        // marked.
        completion();
    }
}
