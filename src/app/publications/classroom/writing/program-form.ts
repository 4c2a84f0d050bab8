/*
 * Builds, fills and checks the form for one program of an album. Stored programs enter through
 * programValues; drafts are checked by programProblem, and publishing adds a check of the content
 * after it.
 */
import { FormGroup } from '@angular/forms';
import type { Code } from '../../../../api/call';
import { type AlbumProgram, ProgramCharge } from '../../../../api/classroom';
import type { ContentBlock } from '../../../../api/infomanage';
import { field, type FormOf } from '../../../shared/forms/field';
import { firstFailure } from '../../publishing/frame/checks';

/**
 * The highest serial number allowed: 999 passes, 1000 is refused.
 */
const MOST_PROGRAMS = 999;

/** What the form says of a program. */
export interface ProgramValues {
  programSerialNumber: Code;
  programTitle: string;
  programChargeType: Code;
  contentList: ContentBlock[];
}

/**
 * A new program starts as number 1, free and without content.
 */
export const programForm = (): FormOf<ProgramValues> =>
  new FormGroup({
    programSerialNumber: field<Code>(1),
    programTitle: field(''),
    programChargeType: field<Code>(ProgramCharge.FREE),
    contentList: field<ContentBlock[]>([]),
  });

/**
 * Fills the gaps of a stored program: an empty or zero charge counts as free, and missing content
 * becomes an empty list, whose length publishingProblem can read.
 */
export const programValues = (program: AlbumProgram): ProgramValues => ({
  programSerialNumber: program.programSerialNumber,
  programTitle: program.programTitle,
  programChargeType: program.programChargeType || ProgramCharge.FREE,
  contentList: program.contentList ?? [],
});

/** The serial number may be empty or too large, never both. */
export const programProblem = (program: ProgramValues): string | undefined =>
  firstFailure(
    [program.programSerialNumber === '', '请先填写节目序号！'],
    [Number(program.programSerialNumber) > MOST_PROGRAMS, '您不能再添加节目了！'],
    [!program.programTitle, '请填写节目标题！'],
  );

/** Drafts may lack their content. */
export const publishingProblem = (program: ProgramValues): string | undefined =>
  programProblem(program) ?? firstFailure([!program.contentList.length, '请填写节目内容！']);
