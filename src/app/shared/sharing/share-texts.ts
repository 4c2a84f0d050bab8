/** What a product's poster says. */
export interface SharedProduct {
  /** 0 for none. */
  price: number;
  name: string;
  saleMode: string;
}

/** Reads a product from the title ("仅59元 | 连衣裙") and the description ("原创设计：现货"). */
export function readProduct(title: string, digest: string): SharedProduct {
  const price = Number(/仅(.*?)元 \|/.exec(title)?.[1]) || 0;
  return {
    price: price > 0 ? price : 0,
    name: title.includes('| ') ? after(title, '| ') : title,
    saleMode: digest.includes('：') ? after(digest, '：') : digest,
  };
}

/** The amount of the newcomer's voucher in an invitation ("30|注册送…"), and what is left as its description. */
export function readInvitation(digest: string): { amount: string; description: string } {
  const [amount, description] = digest.includes('|') ? digest.split('|') : ['', digest];
  return { amount, description };
}

/** The words after "推荐：", where somebody recommends. */
export const withoutRecommendation = (title: string): string =>
  title.includes('推荐：') ? title.split('推荐：')[1] : title;

const after = (text: string, mark: string) => text.slice(text.indexOf(mark) + mark.length);
