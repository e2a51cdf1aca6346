namespace Orvane.Playset.Glimmerholt;

/// <summary>
/// Grows one stage with each watering, but never faster than the child can watch. Fully grown it can be picked, or becomes a sticker.
/// </summary>
public sealed class Vegetable : TriggerableObject, IChecked
{
    /// <summary>In the earth, with nothing to be seen yet.</summary>
    public const int Unwatered = -1;

    const float growthCooldown = 6, GrownSize = 1.6f;

    /// <summary>How it looks now; each stage brings a new one.</summary>
    public SceneObject? view;
    public Template[] growthStageTemplates = [];

    /// <summary>One of them is what comes out of the earth in the end.</summary>
    public Template[] finalStageTemplates = [];

    /// <summary>One for each level, the last for the grown vegetable.</summary>
    public TriggerableParticles[] growthParticles = [];
    public AudioSourceAsset? audioSource;

    /// <summary>The sticker that it turns into; empty for one to be picked.</summary>
    public string stickerID = "";

    readonly EventSlot<int> leveledUp = new();
    readonly EventSlot fullyGrown = new(), collected = new();

    /// <summary>Before its first stage nothing keeps it waiting.</summary>
    double lastGrowth = double.NegativeInfinity;
    int growthStageIndex = Unwatered;
    bool isCollected;

    public int GrowthLevel => growthStageIndex;
    public bool IsSticker => stickerID != "";
    public bool IsFullyGrown => growthStageIndex == growthStageTemplates.Length;
    public SceneObject? View => view;

    /// <summary>Brings the new level.</summary>
    public IEventRegister<int> LeveledUp => leveledUp;
    public IEventRegister FullyGrown => fullyGrown;
    public IEventRegister Collected => collected;

    public void Grow()
    {
        if (!IsFullyGrown)
        {
            SetGrowthLevel(growthStageIndex + 1, triggerAudio: true);
        }
    }

    public void SetGrowthLevel(int level, bool triggerAudio)
    {
        if (level < 0 || App.Clock.Time - lastGrowth < growthCooldown)
        {
            return;
        }
        growthStageIndex = Math.Min(level, growthStageTemplates.Length);
        lastGrowth = App.Clock.Time;
        Log.Detail("***SetGrowthLevel: " + Object.Name + growthStageIndex);
        ShowStage();
        if (triggerAudio)
        {
            audioSource?.Play("grow-phase-" + (growthStageIndex + 1));
        }
        growthParticles.ElementAtOrDefault(growthStageIndex)?.Trigger();
        if (IsFullyGrown)
        {
            fullyGrown.Trigger();
            SetTappable(true);
            view?.Transform.Scale = new Vector3(GrownSize);
        }
        leveledUp.Trigger(growthStageIndex);
    }

    public override void Trigger()
    {
        Log.Detail("Vegetable::Trigger");
        if (IsFullyGrown)
        {
            Collect();
        }
    }

    /// <summary>Once: it may be tapped again on its way.</summary>
    public void Collect()
    {
        if (!isCollected)
        {
            isCollected = true;
            Log.Detail("Vegetable::Collect");
            collected.Trigger();
        }
    }

    public IEnumerable<string?> Problems(Assets content) =>
        [content.MissingSticker(stickerID), .. Enumerable.Range(1, growthStageTemplates.Length + 1)
            .Select(level => audioSource?.Missing("grow-phase-" + level))];

    protected override void OnBegin()
    {
        SetTappable(IsFullyGrown);
        Log.Detail("***Spawned Vegetable: " + Object.Name);
        foreach (var stage in growthStageTemplates)
        {
            Log.Detail(stage.Name);
        }
    }

    void ShowStage()
    {
        view?.Destroy();
        var form = !IsFullyGrown ? growthStageTemplates[growthStageIndex] : IsSticker ? null : finalStageTemplates.Pick();
        view = form?.Instantiate(Object);
    }

    /// <summary>Water reaches it always, a finger only when there is something to pick.</summary>
    void SetTappable(bool tappable)
    {
        foreach (var collider in triggers.SelectMany(trigger => trigger.Object.GetAll<Collider>()))
        {
            collider.Enabled = tappable;
        }
    }
}
