import type { InfoItem } from '../../api/infomanage';

/** Everybody can read it, and its publisher can still change it. */
export const isPublished = (info: Pick<InfoItem, 'infoState'> | undefined): boolean =>
  [5, 6].includes(Number(info?.infoState));
