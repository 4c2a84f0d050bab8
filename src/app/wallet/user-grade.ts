import { reader } from '../shared/text/labels';

const DISTRIBUTORS = { 2: '二级分销', 3: '一级分销' };

/** What a user's grade is called where he sees his own, and where he sees those of his people. */
export const ownGradeLabel = reader({ 1: '普通会员', ...DISTRIBUTORS }, '');
export const memberGradeLabel = reader({ 1: '普通用户', ...DISTRIBUTORS }, '');
