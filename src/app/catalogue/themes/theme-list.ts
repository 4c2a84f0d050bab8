import { inject } from '@angular/core';
import type { ThemeRow, ThemeStyle } from '../../../api/product';
import { type ApiResult, mapped } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { ViewersList } from '../../shared/lists/viewers-list';
import { listOf } from '../../shared/text/json';

export interface ThemeItem {
  itemId: string;
  briefPath: string;
  /** Missing while the platform hides it from the viewer. */
  showPrice?: number | null;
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
  items: listOf<ThemeItem>(itemJson),
});

/** The names of a style's second styles. */
export const secondStylesOf = (style: ThemeStyle | undefined): string[] => listOf<string>(style?.secondStyle);

/** The four newest themes. */
export async function newestThemes(http: HttpUtil): Promise<ApiResult<HomeTheme[]>> {
  const newest = { pageNum: 1, pageSize: 4, orderBy: 'create_date desc' };
  return mapped(await http.getData('product/itemtheme/showthemelist', newest), (rows) => rows.map(toTheme));
}

/** What a theme list shows. */
export interface ThemeChoice {
  styleType?: string;
  /** Narrows the list while no style is chosen. */
  classType?: string;
  secondStyle?: string | null;
}

export type ThemeList = ViewersList<HomeTheme, ThemeChoice>;

/** The themes of a choice, three at a time, for a field of a component. `asked` hears of every page that is asked for. */
export function themeList(asked?: () => void): ThemeList {
  const http = inject(HttpUtil);
  return new ViewersList(
    3,
    async (pageNum, pageSize, { classType, styleType, secondStyle = null }) => {
      asked?.();
      const page = await http.getData(
        classType ? 'product/itemtheme/showthemelistbyclasstype' : 'product/itemtheme/showthemelist',
        { pageNum, pageSize, secondStyle, ...(classType && { classType }), ...(styleType && { styleType }) },
      );
      return mapped(page, (rows) => rows.map(toTheme));
    },
    // Banners that lead to no theme have no id.
    ({ themeId, themeBanner }) => themeId || themeBanner,
  );
}
