namespace Engine;

/// <summary>Something that content makes and that names others by plain texts. Only the running program would miss them, so the build asks.</summary>
public interface IChecked
{
    /// <summary>Asked once all fields are set and no hook has run.</summary>
    /// <param name="content">All that the program has.</param>
    /// <returns>What is wrong, and null for what is well.</returns>
    IEnumerable<string?> Problems(Assets content);
}
