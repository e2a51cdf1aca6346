namespace Orvane.Playset.Glimmerholt;

/// <summary>
/// A bed in which something always grows: what is picked flies into the cart, what becomes a sticker stays in the castle, and another is planted.
/// Each season has a garden of its own, which is as the child has left it when that season comes back.
/// </summary>
public abstract class VegetableGarden : Component
{
    const float FlightSeconds = .7f, ArcHeight = 6, ReplantSeconds = 2, GlideSeconds = 1;

    /// <summary>Of ten draws, so many bring a rare vegetable; and of those, so many a very rare one.</summary>
    const int Rare = 3, VeryRare = 3;

    public WateringCan wateringCan = null!;

    /// <summary>In the order in which they are stored.</summary>
    public Transform[] vegetablePositions = [];
    public Template[] vegetableTemplates = [];
    public Template[] rareVegetableTemplates = [];
    public Template[] veryRareVegetableTemplates = [];
    public AudioSourceAsset audioSource = null!;

    /// <summary>The middle of what the camera shows while the can is used: both beds, and the can in its place.</summary>
    public Transform cameraPosition = null!;
    public Vector2 cameraView = new(7.6f, 6.1f);
    public VegetableCart vegetableCart = null!;

    /// <summary>How long a unit of the flight is on this stage.</summary>
    public float unit = 1;

    VegetableCollection vegetableCollection = new();

    protected abstract string SettingsKey { get; }

    /// <summary>Where the vegetables' templates lie; stored gardens name them by it.</summary>
    protected abstract string TemplateFolder { get; }

    /// <summary>How far a vegetable may turn to either side.</summary>
    protected virtual float Yaw => 40;

    protected abstract Template? LoadTemplate(string path);
    protected abstract string LoadFailure(string path);
    protected virtual void OnPlanted(Template template, int index, SceneObject planted) { }

    public void SpawnVegetable(int index)
    {
        var vegetable = Plant(GetVegetableTemplate(), index);
        vegetable.LeveledUp.AddListener(_ => Remember(index, vegetable));
        vegetableCollection.vegetableInfos[index] = new VegetableInfo { templatePath = TemplateFolder + vegetable.Object.Name };
    }

    /// <summary>Seven of ten are common.</summary>
    public Template GetVegetableTemplate()
    {
        var list = App.Random.Next(10) >= Rare ? vegetableTemplates
            : App.Random.Next(10) >= VeryRare ? rareVegetableTemplates : veryRareVegetableTemplates;
        return list.Pick() ?? vegetableTemplates[0];
    }

    public void UpdateVegetableLevel(int index, int level) => vegetableCollection.vegetableInfos[index].growthLevel = level;

    public IEnumerator MoveToCameraPosition(CameraController cameraController)
    {
        var rig = cameraController.Transform;
        var start = rig.WorldPosition;
        return Utils.DoActionForDuration(GlideSeconds, share =>
            rig.WorldPosition = Angles.Arc(start, CloseUp.Lookout(cameraPosition.WorldPosition, cameraView, cameraController), share));
    }

    protected override void OnCreate()
    {
        wateringCan.WaterHit.AddListener(OnWatered);
        wateringCan.DragStarted.AddListener(OnWateringCanSelected);
        vegetableCollection = VegetableCollection.Parse(App.Settings.GetText(SettingsKey));
        var infos = vegetableCollection.vegetableInfos;
        if (infos.Count == 0)
        {
            for (int i = 0; i < vegetablePositions.Length; i++)
            {
                infos.Add(new VegetableInfo());
                SpawnVegetable(i);
            }
            return;
        }
        infos.RemoveRange(Math.Min(infos.Count, vegetablePositions.Length), Math.Max(infos.Count - vegetablePositions.Length, 0));
        for (int i = 0; i < infos.Count; i++)
        {
            Restore(i);
        }
    }

    protected override void OnTeardown() => Store();

    /// <summary>Who turns to another window may never come back.</summary>
    protected override void OnFocusChanged(bool focused)
    {
        if (!focused)
        {
            Store();
        }
    }

    void Store() => App.Settings.Set(SettingsKey, vegetableCollection.ToJson());

    /// <summary>One that has become a sticker begins again: stored as grown, it would hand out another at each visit.</summary>
    void Remember(int index, Vegetable vegetable) =>
        UpdateVegetableLevel(index, vegetable is { IsSticker: true, IsFullyGrown: true } ? Vegetable.Unwatered : vegetable.GrowthLevel);

    void Restore(int index)
    {
        var info = vegetableCollection.vegetableInfos[index];
        if (Find(info.templatePath) is not { } template)
        {
            Log.Warning(LoadFailure(info.templatePath));
            SpawnVegetable(index);
            return;
        }
        var vegetable = Plant(template, index);
        if (!vegetable.IsSticker || info.growthLevel < vegetable.growthStageTemplates.Length)
        {
            vegetable.SetGrowthLevel(info.growthLevel, triggerAudio: false);
        }
        vegetable.LeveledUp.AddListener(_ => Remember(index, vegetable));
    }

    /// <summary>The settings are a file that anybody may have changed: they name a vegetable of this garden, or nothing.</summary>
    Template? Find(string? path) => path != null && path.StartsWith(TemplateFolder, StringComparison.Ordinal)
        && path[TemplateFolder.Length..] is var name && name != ""
        && name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-') ? LoadTemplate(path) : null;

    Vegetable Plant(Template template, int index)
    {
        var planted = template.Instantiate(vegetablePositions[index].Object);
        planted.Transform.Rotation += new Vector3(0, Yaw * Utils.SignedRandomValue(), 3 * Utils.SignedRandomValue());
        planted.Transform.Position += Vector3.Transform(new Vector3(.2f * Utils.SignedRandomValue(), 0, 0), planted.Transform.Turn);
        var vegetable = planted.Get<Vegetable>() ?? throw new InvalidDataException($"'{template.Name}' is no vegetable");
        OnPlanted(template, index, planted);
        vegetable.FullyGrown.AddListener(() => OnVegetableFullyGrown(index, vegetable));
        vegetable.Collected.AddListener(() => DropIntoCart(index, vegetable));
        return vegetable;
    }

    void OnWatered(Collider other) => other.Object.Get<Vegetable>()?.Grow();

    void OnWateringCanSelected()
    {
        if (App.Scenes.Find<CameraController>() is { } rig)
        {
            StartRoutine(MoveToCameraPosition(rig));
        }
    }

    void OnVegetableFullyGrown(int index, Vegetable vegetable)
    {
        if (!vegetable.IsSticker)
        {
            return;
        }
        App.Scenes.Find<PlaysetHost>()?.HandOut(vegetable.stickerID, vegetable.Transform.WorldPosition);
        audioSource.Play("completed");
        vegetable.Object.Destroy();
        StartRoutine(DelayedSpawnVegetable(index, ReplantSeconds));
    }

    IEnumerator DelayedSpawnVegetable(int index, float delay)
    {
        yield return Wait.Seconds(delay);
        SpawnVegetable(index);
    }

    void DropIntoCart(int index, Vegetable vegetable)
    {
        StartRoutine(DropIntoCartRoutine(index, vegetable));
        audioSource.Play("collect");
    }

    IEnumerator DropIntoCartRoutine(int index, Vegetable vegetable)
    {
        var target = vegetableCart.DropPositions.Pick() ?? vegetableCart.Transform;
        var view = vegetable.View!.Transform;
        var start = view.WorldPosition;
        yield return Utils.DoActionForDuration(FlightSeconds, share =>
            view.WorldPosition = Vector3.Lerp(start, target.WorldPosition, share)
            + new Vector3(0, ArcHeight * unit * MathF.Sin(MathF.PI * share), 0));
        vegetableCart.DroppedIntoCart();
        yield return Wait.EndOfFrame;
        vegetable.Object.Destroy();
        SpawnVegetable(index);
    }
}
