/** How an item is sold, as `priceMode` tells it. */
export enum SaleMode {
  group = 2,
  batch = 3,
  team = 6,
  flash = 7,
}

interface Priced {
  priceMode?: number | string;
  showPrice?: unknown;
  finalPrice?: unknown;
}

/** The price that lists and posters show. A flash sale has its own. */
export const listedPrice = <Row extends Priced>(row: Row): Row['showPrice'] | Row['finalPrice'] =>
  Number(row.priceMode) === SaleMode.flash ? row.finalPrice : row.showPrice;
