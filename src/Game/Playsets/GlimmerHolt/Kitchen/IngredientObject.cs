namespace Orvane.Playset.Glimmerholt;

/// <summary>One thing that can be thrown into the pot, and comes back to its place after the cooking.</summary>
public sealed class IngredientObject : FoodObject
{
    public Ingredients ingredientType;

    /// <summary>It has no underside to be seen from: it flies tipped over, and decorates no dish.</summary>
    public bool noBottom;

    /// <summary>It stands for one of its children, or for none: chance decides anew with each opening of the kitchen.</summary>
    public bool randomIngredientParent;

    TriggerableAudioSourceAsset? audioTrigger;

    /// <summary>It isn't away in the pot.</summary>
    public bool canTap { get; set; } = true;
    public Vector3 StartPosition { get; private set; }
    public Quaternion StartTurn { get; private set; }
    public Vector3 StartScale => startScale;

    public void Hide() => Card.Enabled = false;
    public void Show() => Card.Enabled = true;
    public void TriggerCustomSound() => audioTrigger?.Trigger();

    protected override void OnBegin()
    {
        base.OnBegin();
        (StartPosition, StartTurn) = (Transform.WorldPosition, Transform.WorldTurn);
        audioTrigger = Object.Get<TriggerableAudioSourceAsset>();
        if (randomIngredientParent)
        {
            ChooseChild();
        }
    }

    void ChooseChild()
    {
        SceneObject[] children = [.. Object.Children];
        int chosen = App.Random.Next(children.Length + 1);
        for (int i = 0; i < children.Length; i++)
        {
            children[i].ActiveSelf = i == chosen;
        }
        if (chosen < children.Length)
        {
            Array.ForEach(children, child => child.SetParent(Object.Parent));
            Object.ActiveSelf = false;
        }
    }
}
