import type { HttpUtil } from '../../core/http-util';
import { PagedList } from '../../shared/lists/paged-list';

/** A kind of themes, such as clothes for the office. */
export interface ThemeStyle {
  styleName: string;
  /** The style's code; the platform spells it so. */
  styleTye: string;
  /** Whether the style has a button. */
  show?: boolean;
  /** Names of its second styles, as JSON text. */
  secondStyle?: string;
}

export interface ThemeItem {
  itemId: string;
  briefPath: string;
  showPrice: number;
}

/** Goods that the platform presents together, under one picture. */
export interface HomeTheme {
  themeId: string;
  themeName: string;
  themeBanner: string;
  items: ThemeItem[];
}

interface ThemeRow extends Omit<HomeTheme, 'items'> {
  itemJson?: string;
}

const toTheme = ({ themeId, themeName, themeBanner, itemJson }: ThemeRow): HomeTheme => ({
  themeId,
  themeName,
  themeBanner,
  items: readList<ThemeItem>(itemJson),
});

/** The names of a style's second styles. */
export const secondStylesOf = (style: ThemeStyle | undefined) => readList<string>(style?.secondStyle);

function readList<T>(json: string | undefined): T[] {
  try {
    const list = JSON.parse(json || '[]');
    return Array.isArray(list) ? list : [];
  } catch {
    return [];
  }
}

/** The four newest themes; nothing when the platform doesn't say. */
export async function newestThemes(http: HttpUtil): Promise<HomeTheme[] | undefined> {
  const newest = { pageNum: 1, pageSize: 4, orderBy: 'create_date desc' };
  const { success, data } = await http.getData<ThemeRow[] | null>('product/itemtheme/showthemelist', newest);
  return success ? (data || []).map(toTheme) : undefined;
}

/** What a theme list shows. */
export interface ThemeChoice {
  styleType?: string;
  /** Narrows the list while no style is chosen. */
  classType?: string;
  secondStyle?: string | null;
}

/** The themes of a choice, three at a time. `asked` hears of every page that is asked for. */
export const themeList = (http: HttpUtil, asked?: () => void) =>
  new PagedList<HomeTheme, ThemeChoice>(3, async (pageNum, pageSize, { classType, styleType, secondStyle = null }) => {
    asked?.();
    const { success, data, error } = await http.getData<ThemeRow[]>(
      classType ? 'product/itemtheme/showthemelistbyclasstype' : 'product/itemtheme/showthemelist',
      { pageNum, pageSize, secondStyle, ...(classType && { classType }), ...(styleType && { styleType }) },
    );
    return { success, error, data: success && data ? data.map(toTheme) : [] };
  });
