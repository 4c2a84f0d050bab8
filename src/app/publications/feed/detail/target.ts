import { type InfoItem, InfoSecondType, InfoType } from '../../../../api/infomanage';
import { reader } from '../../../shared/text/labels';

/** A row of what a demand looks for. */
export interface TargetRow {
  label: string;
  value: string;
}

const spaced = (values: string | undefined) => (!values || values === '-' ? '' : values.replaceAll(',', ' '));

/** What the partners of a demand have to be like. Shopping centres are looked for without any of it. */
export function targetRows({ secondType, infoInvite }: InfoItem): TargetRow[] {
  if (Number(secondType) === InfoSecondType.SEEKS_MALL || !infoInvite) return [];
  const { goodsClass, ageRange, style, hotPrice, coldPrice } = infoInvite;
  const rows = [
    {
      label: '服装品类',
      value: Object.entries(goodsClass ?? {})
        .flat(2)
        .join(' '),
    },
    { label: '年龄段', value: spaced(ageRange) },
    { label: '风格', value: spaced(style) },
    { label: '价位段(春夏)', value: spaced(hotPrice) },
    { label: '价位段(秋冬)', value: spaced(coldPrice) },
  ];
  return rows.filter(({ value }) => value);
}

const sought = reader(
  {
    1: '订货会',
    2: '会展',
    3: '论坛',
    5: '其他活动',
    11: '意向品牌商',
    12: '意向原创设计',
    13: '意向零售商',
  },
  undefined,
);

/** Whom a demand looks for. */
export const targetTitle = ({ secondType, infoType }: InfoItem): string =>
  sought(secondType) ??
  (Number(infoType) === InfoType.OFFICIAL
    ? '官方发布'
    : Number(secondType) === InfoSecondType.TRAINING
      ? '培训报名'
      : '');
