import { type InfoItem, InfoSecondType, InfoType } from '../../../api/infomanage';

/** The page that shows a publication. */
type InfoDetailRoute = '/infomodule/newActivityDetailPage' | '/infomodule/DemandDetailPage';

/** Notices of the platform have none. */
export function infoDetailRoute({
  infoType,
  secondType,
}: Pick<InfoItem, 'infoType' | 'secondType'>): InfoDetailRoute | undefined {
  const [type, kind] = [Number(infoType), Number(secondType)];
  if (type === InfoType.ACTIVITY || kind === InfoSecondType.PLATFORM_NEWS) return '/infomodule/newActivityDetailPage';
  if (type === InfoType.DEMAND || kind === InfoSecondType.PLATFORM_POST) return '/infomodule/DemandDetailPage';
  return undefined;
}

/** The same among what one company has published: whatever is no activity is shown as a demand there. */
export const briefInfoRoute = ({ infoType }: Pick<InfoItem, 'infoType'>): InfoDetailRoute =>
  Number(infoType) === InfoType.ACTIVITY ? '/infomodule/newActivityDetailPage' : '/infomodule/DemandDetailPage';
