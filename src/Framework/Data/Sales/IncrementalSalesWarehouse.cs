/*
 * Fixes the generic warehouse to incremental sales and adds nothing else.
 */
namespace Gatehouse.Framework.Data.Sales;

public sealed class IncrementalSalesWarehouse : DataWarehouse<IIncrementalSale>;
