/*
 * Checks how EnumBaseType finds a member by text, and what happens when there is none: the type's
 * default is returned and one line is logged. Tool is a sample type with two members.
 */
using Gatehouse.Engine.Tests;
using Gatehouse.Framework.Foundation;
using Xunit;

namespace Gatehouse.Framework.Tests.Foundation;

public sealed class EnumBaseTypeTests
{
    [Fact]
    public void A_text_names_a_member_in_any_case_or_the_default()
    {
        using var errors = new LogLines();
        Assert.Same(Tool.HAMMER, EnumBaseType.Parse<Tool>(" hammer "));
        Assert.Equal([Tool.HAMMER, Tool.NONE], EnumBaseType.Parse<Tool>(["HAMMER", "spoon"]));
        Assert.Equal($"spoon is not defined for type {typeof(Tool).FullName}", Assert.Single(errors));
        // "none" sorts after "hammer", which gives 1; compared with null the result is -1, so null
        // sorts last.
        Assert.Equal((1, -1), (Tool.NONE.CompareTo(Tool.HAMMER), Tool.NONE.CompareTo(null)));
    }

    private sealed class Tool(string name) : EnumBaseType(name)
    {
        public static readonly Tool NONE = new("none");
        public static readonly Tool HAMMER = new("hammer");

        public override EnumBaseType GetDefaultValue() => NONE;
    }
}
