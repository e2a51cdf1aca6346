/*
 * Turns the mesh once about Y, to a random side, while its materials get a bounce amplitude and a
 * running time. One action drives both from the same share, and a closing action puts back the
 * turn and takes the bounce away. OnCreate fetches the materials, without which Bend has nothing
 * to write to.
 */
namespace Orvane.Playset.CubbyhillCarnival;

/// <summary>A skittle that spins and bounces. All of its kind share a material, so the others bounce with it.</summary>
public sealed class PrizePin : RoutineReaction
{
    const string AudioId = "pin_prize_audio";

    public Transform mesh = null!;
    public float maxAmplitude = .065f;
    public float rotationTime = 1;
    public AudioSourceAsset audioAsset = null!;
    public Curve bounceCurve = Curve.Smooth((0, 0), (.3f, 1), (1, 0)), rotationCurve = Curve.Smooth((0, 0), (1, 1));

    Material[] materials = [];

    protected override IEnumerator Answer()
    {
        audioAsset.Play(AudioId);
        var start = mesh.Turn;
        float time = 0, direction = Utils.RandomBool() ? -1 : 1;
        return Utils.DoActionForDuration(rotationTime, share =>
        {
            // Worked out from start each time, not from the last step: a curve value of .25 gives
            // 90 degrees or -90.
            mesh.Turn = start * Angles.ToTurn(new Vector3(0, rotationCurve.Evaluate(share) * 360 * direction, 0));
            Bend(bounceCurve.Evaluate(share) * maxAmplitude, time);
            time += App.Clock.Delta;
        },
        () =>
        {
            mesh.Turn = start;
            // Without this a bounce curve that doesn't end at 0 would leave the materials bent.
            Bend(0, time);
        });
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        materials = mesh.Object.Get<Renderer>()!.Materials;
    }

    void Bend(float amplitude, float time)
    {
        foreach (var material in materials)
        {
            material.Properties.Set("_Amplitude", amplitude);
            material.Properties.Set("_InputTime", time);
        }
    }
}
