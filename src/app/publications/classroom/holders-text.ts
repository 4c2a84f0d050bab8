/*
 * Adds up those enrolled and those subscribed and words the sum by the kind of album.
 */
import type { ContentAlbum } from '../../../api/classroom';
import { shortCount } from '../../shared/text/numbers';
import { isCourse } from './codes';

/** "1.2万人报名". Empty while nobody has the album. */
export function holdersText({ chargeType, enrollNum, subscribeNum }: ContentAlbum): string {
  // Converted before adding, as texts would be joined: '3' and '4' make 7, not 34.
  const holders = Number(enrollNum ?? 0) + Number(subscribeNum ?? 0);
  return holders > 0 ? `${shortCount(holders)}人${isCourse(chargeType) ? '报名' : '订阅'}` : '';
}
