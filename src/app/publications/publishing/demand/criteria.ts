import { FormGroup } from '@angular/forms';
import type { GoodsClassNames } from '../../../../api/company';
import type { InvitedObject } from '../../../../api/publishing';
import { field } from '../../../shared/forms/field';

/** What the partners are to be like, in names joined by commas. */
const fields = () => ({
  brandGoodsClassStr: field('', '请添加品类'),
  ageRange: field('', '请添加年龄段'),
  style: field('', '请添加风格'),
  hotPrice: field('', '请添加春夏价位段'),
  coldPrice: field('', '请添加秋冬价位段'),
});

export const criteriaForm = (): FormGroup<ReturnType<typeof fields>> => new FormGroup(fields());

/** Goods classes as words: each of the first level, followed by those below it. */
const classWords = (classes: GoodsClassNames | undefined): string =>
  Object.entries(classes ?? {})
    .flat(2)
    .filter(Boolean)
    .join(' ');

const known = (names: string | undefined): string => (!names || names === '-' ? '' : names);

/** What is known of them, as the form shows it. */
export const criteriaValues = (invite: InvitedObject): ReturnType<ReturnType<typeof criteriaForm>['getRawValue']> => ({
  brandGoodsClassStr: invite.brandGoodsClassStr || classWords(invite.goodsClassArr),
  ageRange: known(invite.ageRange),
  style: known(invite.style),
  hotPrice: known(invite.hotPrice),
  coldPrice: known(invite.coldPrice),
});
