/** A class of goods. Three levels of them make the tree that buyers choose from. */
export interface SpotGoodsClass {
  name: string;
  value: string;
  /** On the top level: 1 for a class in use. */
  state?: number;
  /** On the third level: stored path of its picture. */
  remarks?: string | null;
  childList?: SpotGoodsClass[] | null;
}
