using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Gatehouse.Prison.Data;

/// <summary>The kinds of people. The names stand in the data, those of staff also in saves.</summary>
[JsonConverter(typeof(StringEnumConverter))]
public enum PeopleType
{
    Unknown = 0,
    PrisonerLow = 1,
    PrisonerMid = 2,
    PrisonerHigh = 3,
    Builder = 4,
    Guard = 5,
    ExternalDoctor = 6,
    PoliceOfficer = 7,
    Doctor = 8,
    Janitor = 9,
    Chef = 10,
}
