namespace Wrenfield.Screenshots;

/// <summary>Brings a picture to where the device keeps its photographs.</summary>
public interface INativeImageSaver
{
    void SaveToDevicePhotos(string appImagePath);
}

/// <summary>On a desk the program's folder is as good a place as any.</summary>
public sealed class NullImageSaver : INativeImageSaver
{
    public void SaveToDevicePhotos(string appImagePath) { }
}

public static class NativeImageSaver
{
    public static INativeImageSaver GetNativeImageSaver() => new NullImageSaver();
}
