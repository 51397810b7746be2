using Gatehouse.Prison.People.Actions;

namespace Gatehouse.Prison.People.Prisoners.Actions;

/// <summary>Something that prisoners do.</summary>
public abstract class PrisonerAction : PeopleAction<PrisonerController>;

/// <summary>A question about a prisoner.</summary>
public abstract class PrisonerCondition : PeopleCondition<PrisonerController>;
