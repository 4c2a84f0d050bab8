/** What is shared. Plain pages have no kind; the others come with posters. */
export type ShareType = '' | 'product' | 'theme' | 'secondPage' | 'supplier' | 'info';

/** A theme that a product belongs to. Its banner may head the product's posters. */
export interface ShareTheme {
  themeId: string | number;
  themeBanner?: string;
}

/** What the share sheet works with. */
export interface ShareInputs {
  /** The page's address in the web edition, with the sharer's code. */
  url: string;
  title: string;
  /** Of an invitation: the amount of the newcomer's voucher, "|" and the description. */
  digest: string;
  /** The picture of link cards, and that of mini-program cards. They may still be on their way. */
  pic: string | Promise<string>;
  shareMiniPic: string | Promise<string>;
  /** Stored paths or addresses of what the posters show. */
  goodPic: string[];
  shareType: ShareType;
  userCode: string;
  /** Stored paths or addresses of a product's detail pictures, which can be downloaded too. */
  detailPic: string[];
  /** A product's description, copied with its pictures. */
  detailMsg: string;
  /** The mini program's page with its query; empty where there is none. */
  miniPath: string;
  themelist: ShareTheme[];
}
