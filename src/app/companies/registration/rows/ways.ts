import type { DeptContact } from '../../../../api/company';
import type { Pages } from '../../../core/pages';
import type { AddContactResult, PickedAddress } from '../../../core/picked';
import { type ListName, PANES } from '../../../shared/demand-pop/choice-field';
import type { DemandPopComponent, PopOption } from '../../../shared/demand-pop/demand-pop.component';
import type * as rows from '../../../shared/forms/rows/row';
import type { StaticLists } from '../../../shared/static-lists';

/** What the ways below need of the page that has the row. */
export interface Filling {
  pages: Pages;
  lists: StaticLists;
  pop: DemandPopComponent;
  /** Whose pages and files it is about, where the way leads to a page that wants to know. */
  company?: { companyId: string; companyType: string };
}

export type Way<T> = rows.Way<T, Filling>;
export type CompanyRow = rows.Row<Filling>;

/** The names in a text that joins them by commas. Some services write "-" for none. */
const listOf = (names: string): string[] => names.split(',').filter((name) => name && name !== '-');
const isFilledIn = (value: unknown): string => (value ? '已填写' : '');

/** Stored paths of what another page uploads. The row only shows that there is something. */
export const uploaded = (fill: Way<string>['fill'], icon = 'image-outline'): Way<string> => ({
  hint: '请上传',
  icon,
  words: (paths) => paths,
  fill,
});

// Pages

export const nowhere: PickedAddress = { province: '', city: '', region: '', address: '', coordinate: '' };

export const address: Way<PickedAddress> = {
  hint: '请选择',
  words: ({ province, city, region, address }) => [province, city, region, address].join(' ').trim(),
  fill: async (place, { pages }) => {
    const { coordinate, ...known } = place;
    const query = { ...known, fromWhere: 'otherModule' };
    return { ...place, ...(await pages.ask('/company-demand-publish/map-page', query, 'afterSelectRegion')) };
  },
};

export const credentials = uploaded(async (paths, { pages, company }) => {
  const query = { ...company, idCardPicturePathData: { paths } };
  const answer = await pages.ask('/company-info/upload-identity', query, 'uploadIdentityCallback');
  return (answer as string | null) ?? undefined;
});

export const logo = uploaded(async (logoPathData, { pages, company }) => {
  const query = { ...company, logoPathData };
  return (await pages.ask('/company-demand-publish/upload-logo', query, 'LogoMadalPagepCallback')) ?? undefined;
});

export const banner: Way<string> = {
  ...uploaded(async (bannerPathData, { pages, company }) => {
    const query = { ...company, bannerPathData };
    return (await pages.ask('/company-demand-publish/upload-banner', query, 'BannerMadalPagepCallback')) ?? undefined;
  }),
  quiet: true,
};

/** What pictures have to be like: `height` is the greatest one in pixels. */
export const pictureAdvice = (height: number, most: number): string =>
  `建议每张图片大小500K以内，宽度750px、高度${height}px以内，图片格式png/jpg，如果图片过大会自动压缩，请留意图片在手机上的清晰度，最多${most}张图片`;

/** Several pictures, under a title and with what they have to be like. */
export const pictures = (page: {
  pageTitle: string;
  pageDesc: string;
  minImagesCount?: number;
  maxImagesCount: number;
}): Way<string> =>
  uploaded(async (imagesDataIn, { pages, company }) => {
    const query = { ...company, ...page, imagesDataIn };
    return (await pages.ask('/company-info/upload-multiple-page', query, 'uploadMultiplePageCallback')) ?? undefined;
  });

export const video = uploaded(
  async (videoData, { pages, company }) =>
    (await pages.ask('/company-info/upload-video', { ...company, videoData }, 'uploadVideoCallback')) ?? undefined,
  'videocam-outline',
);

/** A long text that companies write about themselves. */
export const essay = (title: string, pageType: string): Way<string> => ({
  hint: '请填写',
  words: isFilledIn,
  fill: async (text, { pages }) => {
    const query = { title, pageType, placeholder: `请输入1600字以内的${title}相关内容`, content: { text } };
    return (await pages.ask('/company-demand-publish/fill-content', query, 'callBackContent')).value;
  },
});

/** Goods classes by name, and by value once the user has chosen them: what is stored comes by name alone. */
export interface Classes {
  names: string;
  values: string | null;
}

export const noClasses: Classes = { names: '', values: null };

/** `topic` names the event on which they come; `between` stands between their names. */
export const categoriesOn = (topic: string, between = ' '): Way<Classes> => ({
  hint: '请选择',
  words: ({ names }) => names,
  fill: async (_, { pages }) => {
    const choice = await pages.ask('/company-demand-publish/category-selection', {}, topic);
    return { names: choice.lastbtnname.replaceAll(',', between), values: choice.lastbtnvalue || null };
  },
});

export const categories = categoriesOn('afterCategorySelect');

export const urgentDemand: Way<string> = {
  hint: '请填写',
  words: isFilledIn,
  quiet: true,
  fill: (demandData, { pages, company }) =>
    pages.ask('/company-info/urgent-demand', { companyType: company?.companyType, demandData }, 'demandResult'),
};

/** The people to speak to in a company, and its own numbers. */
export interface Contacts {
  deptContactList: DeptContact[];
  tel: string;
  telTwo: string;
  weixinPath: string;
}

export const nobody: Contacts = { deptContactList: [], tel: '', telTwo: '', weixinPath: '' };

export const contacts = (contactTitle: string): Way<Contacts> => ({
  hint: '请填写',
  words: ({ deptContactList }) => isFilledIn(deptContactList.length),
  fill: async (known, { pages, company }) => {
    const query = { companyId: company?.companyId, addContactData: known, contactTitle };
    const result: AddContactResult | null = await pages.ask('/company-info/add-contact', query, 'addContactCallback');
    if (!result) return undefined;
    const { contactData: deptContactList, tel, telTwo, weixinPath } = result;
    return { deptContactList, tel: tel ?? '', telTwo: telTwo ?? '', weixinPath: weixinPath ?? '' };
  },
});

export const MARKETING_FIRST = '优先填写市场拓展总监、企划推广总监，快速精准达成招商推广等合作。';

// Panes

/** Names from a list that the platform hands out, joined by commas. */
export const names = (list: ListName): Way<string> => ({
  hint: '请选择',
  words: (chosen) => listOf(chosen).join(' '),
  fill: async (chosen, { pop, lists }) => {
    const options = list === 'coopType' ? [] : lists.options(list);
    return (await pop.choose(PANES[list], listOf(chosen), options))?.join(',');
  },
});

/** Values from a list of the form's own, joined by commas in the order in which they were chosen. */
export const valuesOf = (options: (PopOption & { name: string; value: string })[]): Way<string> => {
  const nameOf = (value: string) => options.find((option) => option.value === value)?.name ?? value;
  const valueOf = (name: string) => options.find((option) => option.name === name)?.value ?? name;
  const shown = (values: string) => listOf(values).map(nameOf);
  return {
    hint: '请选择',
    words: (values) => shown(values).join(' '),
    fill: async (values, { pop }) => (await pop.choose('businessType', shown(values), options))?.map(valueOf).join(','),
  };
};
