namespace Wrenfield.DebugWindow.DataProviders;

/// <summary>What a tab shows.</summary>
public interface IDataProvider { string Title { get; } }

public interface IMemberCollectionProvider : IDataProvider
{
    /// <returns>false while there is nothing yet. It may be asked again.</returns>
    bool TryGetMembers(out IMemberCategoryGroup[] debugMembers);
}

/// <summary>Members below a title of their own.</summary>
public interface IMemberCategoryGroup
{
    string Title { get; }
    IReadOnlyList<IMemberInstance> MemberInstances { get; }
}
