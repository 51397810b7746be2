/*
 * Lists the weights in steps of 100 from Regular, 400, to Bold, 700; both their order and their
 * names are used elsewhere.
 */
namespace Gatehouse.Engine.Interface.Writing;

public enum FontWeight
{
    Regular,
    Medium,
    SemiBold,
    Bold,
}
