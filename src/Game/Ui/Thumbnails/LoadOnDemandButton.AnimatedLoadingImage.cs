/*
 * Steps an image through a list of textures by the game clock, round and round. Reset binds the
 * image and shows the first frame; after that the owner has to call Update once a tick. Until a
 * Reset there is no image, and SetSprite does nothing.
 */
namespace Orvane.UI.Common;

public partial class LoadOnDemandButton
{
    /// <summary>Shows that something is on its way: a few pictures in turn.</summary>
    public sealed class AnimatedLoadingImage(Texture?[] frames)
    {
        public const float DisplayTime = .5f;

        Image? image;
        float currentTime;
        int index;

        /// <param name="path">Of the three frames, without their number.</param>
        public static AnimatedLoadingImage Of(string path) =>
            new([.. Enumerable.Range(1, 3).Select(number => App.Current.Assets.Load<Texture>(path + number))]);

        public void SetSprite(int i)
        {
            if (image != null)
            {
                image.Texture = frames[i];
            }
        }

        public void Reset(Image image)
        {
            this.image = image;
            currentTime = 0;
            index = 0;
            SetSprite(0);
        }

        public void Update()
        {
            currentTime += App.Current.Clock.Delta;
            // Summed deltas can end a hair below half a second; without this tolerance the frame
            // would then stay a whole step longer.
            if (currentTime >= DisplayTime - Clock.StepSeconds / 100)
            {
                index = (index + 1) % frames.Length;
                SetSprite(index);
                currentTime = 0;
            }
        }
    }
}
