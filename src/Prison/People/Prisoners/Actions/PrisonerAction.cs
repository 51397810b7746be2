using Gatehouse.Prison.People.Actions;

namespace Gatehouse.Prison.People.Prisoners.Actions;

/// <summary>Something that inmates do.</summary>
public abstract class PrisonerAction : PeopleAction<PrisonerController>;

/// <summary>A question about an inmate.</summary>
public abstract class PrisonerCondition : PeopleCondition<PrisonerController>;
