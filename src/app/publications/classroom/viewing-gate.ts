import { type AlbumProgram, ChargeType, type ContentAlbum, ProgramCharge } from '../../../api/classroom';
import { isSet } from '../../core/flags';
import { reader } from '../../shared/text/labels';

const refusals: Record<ChargeType, string | undefined> = {
  [ChargeType.COURSE]: undefined,
  [ChargeType.PAID_COURSE]: '专辑还未报名，不能查看！',
  [ChargeType.FREE]: undefined,
  [ChargeType.PAID]: '专辑还未订阅，不能查看！',
};
const refusalFor = reader(refusals, undefined);

/**
 * Why a program of an album stays closed to its reader, or without a program the films and sounds of what introduces it.
 * Nothing where they open.
 */
export function refusalOf(
  { isSubscribe, chargeType = '' }: ContentAlbum,
  program?: Pick<AlbumProgram, 'programChargeType'>,
): string | undefined {
  const isFree = program && Number(program.programChargeType) !== ProgramCharge.PAID;
  return isFree || isSet(isSubscribe) ? undefined : refusalFor(chargeType);
}
