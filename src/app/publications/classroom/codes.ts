import type { Code } from '../../../api/call';

// What the codes of albums and programs mean. They come as numbers or as texts: compare by `Number`, and read the
// tables with either.

type Texts = Readonly<Record<Code, string | undefined>>;

export const AlbumType = { SINGLE: 1, ALBUM: 2 } as const;
export const albumTypeLabels: Texts = { 1: '内容', 2: '专辑' };
export const albumClassLabels: Texts = { 1: '培训课程', 2: '行业知识' };

export const AlbumState = { DELETED: 0, DRAFT: 1, WAITING: 2, UNDER_REVIEW: 3, REFUSED: 4, PUBLISHED: 5 } as const;
/** In the user's classroom. */
export const albumStateLabels: Texts = {
  ...{ 0: '已删除', 1: '草稿', 2: '待审核', 3: '审核中', 4: '不通过', 5: '已发布', 6: '下架失效' },
};

/** People enrol in courses, and subscribe to what they learn from online. */
export const ChargeType = { COURSE: 1, PAID_COURSE: 2, FREE: 3, PAID: 4 } as const;
export const chargeTypeLabels: Texts = { 1: '在线报名', 2: '在线报名', 3: '免费订阅', 4: '收费订阅' };
export const isCourse = (chargeType: Code | undefined): boolean => [1, 2].includes(Number(chargeType));
/** Whether its publisher may ask for money, and its content is for those who have paid. */
export const isCharged = (chargeType: Code | undefined): boolean => [2, 4].includes(Number(chargeType));

export const ProgramCharge = { FREE: 1, PAID: 2 } as const;
export const programChargeLabels: Texts = { 1: '免费', 2: '收费' };
