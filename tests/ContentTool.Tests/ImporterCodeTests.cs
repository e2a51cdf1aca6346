/*
 * Checks the hash that ImporterCode.HashOf gives to an importer delegate. It has to differ when
 * constants, called methods, fields or captured values differ, and stay equal for equal code
 * written in two places. The tests only hand the delegates over and compare hashes.
 */
namespace ContentTool.Tests;

/// <summary>Results are kept for as long as the code that made them stays the same.</summary>
public class ImporterCodeTests
{
    static readonly string[] words = ["one"], others = ["two"];

    /// <summary>
    /// An iterator: calling it runs none of its body, which starts with the enumeration.
    /// </summary>
    static IEnumerable<Product> Steps(Source source, int size)
    {
        yield return new Product(source.Path, new byte[size]);
    }

    /// <summary>
    /// One and Two are alike but for the field they read.
    /// </summary>
    static IEnumerable<Product> One(Source source) => [new(words[0], [])];
    static IEnumerable<Product> Two(Source source) => [new(others[0], [])];
    /// <summary>
    /// Both uses share one lambda body, so only the captured folder tells them apart.
    /// </summary>
    static Func<Source, IEnumerable<Product>> Below(string folder) => source => [new(folder + source.Path, [])];
    static Func<Source, IEnumerable<Product>> Sized(int size) => source => Enumerable.Range(0, size).Select(i => new Product($"{i}", []));

    [Fact]
    public void Whatever_may_change_a_result_changes_the_hash()
    {
        // Mostly pairs that differ in a single detail, such as the last byte of an array or a
        // constant inside a nested lambda.
        Func<Source, IEnumerable<Product>>[] different =
        [
            source => Steps(source, 1),
            source => Steps(source, 2),
            source => [new Product("a", [])],
            source => [new Product("b", [])],
            source => source.Bytes.Select(b => new Product("a", [b])),
            source => source.Bytes.Select(b => new Product("b", [b])),
            source => [new Product("a", [1, 2, 3, 4, 5, 6])],
            source => [new Product("a", [1, 2, 3, 4, 5, 7])],
            One, Two, Below("a"), Below("b"), Sized(1), Sized(2),
        ];
        // With 14 delegates, a single collision would leave 13 distinct hashes.
        Assert.Equal(different.Length, different.Select(ImporterCode.HashOf).Distinct().Count());
    }

    [Fact]
    public void The_place_of_code_in_its_file_does_not_matter()
    {
        // The same text twice makes two separate methods, each with a nested lambda of its own.
        Func<Source, IEnumerable<Product>> first = source => source.Bytes.Select(b => new Product("a", [b])),
            second = source => source.Bytes.Select(b => new Product("a", [b]));
        Assert.Equal(ImporterCode.HashOf(first), ImporterCode.HashOf(second));
    }
}
