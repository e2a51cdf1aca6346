namespace Orvane.Playset;

/// <summary>Sets a trigger of an animator, and perhaps plays a sound with it.</summary>
public sealed class TriggerAnimation : TriggerableObject, IChecked
{
    public Animator animator = null!;
    public string triggerName = "";
    public AudioSourceAsset? audioSourceAsset;
    public string audioId = "";

    public override void Trigger()
    {
        animator.SetTrigger(triggerName);
        audioSourceAsset?.Play(audioId);
    }

    public IEnumerable<string?> Problems(Assets content) => [animator?.MissingTrigger(triggerName), audioSourceAsset?.Missing(audioId)];
}
