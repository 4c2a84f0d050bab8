import type { ThemeRow, ThemeStyle } from '../../../api/product';
import { mapped } from '../../core/api-result';
import type { HttpUtil } from '../../core/http-util';
import { PagedList } from '../../shared/lists/paged-list';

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
  const { success, data } = await http.getData('product/itemtheme/showthemelist', newest);
  return success ? data.map(toTheme) : undefined;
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
    const page = await http.getData(
      classType ? 'product/itemtheme/showthemelistbyclasstype' : 'product/itemtheme/showthemelist',
      { pageNum, pageSize, secondStyle, ...(classType && { classType }), ...(styleType && { styleType }) },
    );
    return mapped(page, (rows) => rows.map(toTheme));
  });
