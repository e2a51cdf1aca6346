namespace Wrenfield.Crosspromo;

public interface IStringGetter
{
    /// <returns>Steps at whose end the text is there, or nothing.</returns>
    IEnumerator<string?> Get();
}
