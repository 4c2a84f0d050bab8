import { type AlbumProgram, ChargeType, type ContentAlbum, ProgramCharge } from '../../../api/classroom';
import { isSet } from '../../core/flags';

const REFUSALS: Readonly<Record<string, string | undefined>> = {
  [ChargeType.PAID_COURSE]: '专辑还未报名，不能查看！',
  [ChargeType.PAID]: '专辑还未订阅，不能查看！',
};

/**
 * Why a program of an album stays closed to its reader, or without a program the films and sounds of what introduces it.
 * Nothing where they open.
 */
export function refusalOf(
  { isSubscribe, chargeType = '' }: ContentAlbum,
  program?: Pick<AlbumProgram, 'programChargeType'>,
): string | undefined {
  const isFree = program && Number(program.programChargeType) !== ProgramCharge.PAID;
  return isFree || isSet(isSubscribe) ? undefined : REFUSALS[chargeType];
}
