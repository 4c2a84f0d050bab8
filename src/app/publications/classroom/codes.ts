/*
 * Translates the classroom's numeric codes into the words shown to users and answers two questions
 * about charge types. The labels are lookups built by labelOf from tables keyed by enum, so a new
 * code needs an entry here to get wording of its own.
 */
import type { Code } from '../../../api/call';
import { AlbumClass, AlbumState, AlbumType, ChargeType, ProgramCharge } from '../../../api/classroom';
import { labelOf } from '../../shared/text/labels';

const { COURSE, PAID_COURSE, FREE, PAID } = ChargeType;

export const albumTypeLabel = labelOf<AlbumType>({ [AlbumType.SINGLE]: '内容', [AlbumType.ALBUM]: '专辑' });
export const albumClassLabel = labelOf<AlbumClass>({
  [AlbumClass.TRAINING]: '培训课程',
  [AlbumClass.KNOWLEDGE]: '行业知识',
});

/** In the user's classroom. */
export const albumStateLabel = labelOf<AlbumState>({
  [AlbumState.DELETED]: '已删除',
  [AlbumState.DRAFT]: '草稿',
  [AlbumState.WAITING]: '待审核',
  [AlbumState.UNDER_REVIEW]: '审核中',
  [AlbumState.REFUSED]: '不通过',
  [AlbumState.PUBLISHED]: '已发布',
  [AlbumState.TAKEN_DOWN]: '下架失效',
});

/**
 * Both kinds of course share one wording, so the label does not tell a paid course from the other;
 * isCharged() does.
 */
export const chargeTypeLabel = labelOf<ChargeType>({
  [COURSE]: '在线报名',
  [PAID_COURSE]: '在线报名',
  [FREE]: '免费订阅',
  [PAID]: '收费订阅',
});
/**
 * Number() lets a code that arrives as text match the enum. An undefined code becomes NaN, which
 * matches neither value and gives false.
 */
export const isCourse = (chargeType: Code | undefined): boolean => [COURSE, PAID_COURSE].includes(Number(chargeType));
/** Whether its publisher may ask for money, and its content is for those who have paid. */
export const isCharged = (chargeType: Code | undefined): boolean => [PAID_COURSE, PAID].includes(Number(chargeType));

export const programChargeLabel = labelOf<ProgramCharge>({
  [ProgramCharge.FREE]: '免费',
  [ProgramCharge.PAID]: '收费',
});
