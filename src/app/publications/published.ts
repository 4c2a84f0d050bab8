import { type InfoItem, InfoState } from '../../api/infomanage';

/** Everybody can read it, and its publisher can still change it. */
export const isPublished = (info: Pick<InfoItem, 'infoState'> | undefined): boolean =>
  [InfoState.PUBLISHED, InfoState.STARTED].includes(Number(info?.infoState));
