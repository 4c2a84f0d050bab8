import type { Code } from '../../../../api/call';
import { type CollectionRecord, CollectionType } from '../../../../api/commons';
import { readJson } from '../../../shared/text/json';

/** What was kept of a thing when it was collected: of goods, of a publication or of a supplier. */
interface Remarks {
  productName?: string;
  picturePath?: string | null;
  showPrice?: Code | null;
  priceMode?: Code;

  title?: string;
  des?: string;
  address?: string;
  date?: string | null;
  infoType?: Code;

  supplierName?: string;
  supplierLogo?: string | null;
}

/** A collection with its texts read. */
export interface Collected extends Omit<CollectionRecord, 'remarks' | 'jumpParam'> {
  remarks: Remarks;
  jumpParam: Record<string, string | undefined>;
}

export const toCollected = (row: CollectionRecord): Collected => ({
  ...row,
  remarks: readJson(row.remarks) ?? {},
  jumpParam: readJson(row.jumpParam) ?? {},
});

/** What the page of a collected publication reads, by the kind of the collection. */
const queries: Record<string, (row: Collected) => Record<string, unknown>> = {
  [CollectionType.DEMAND]: ({ jumpParam }) => ({ demandId: jumpParam['demandId'] }),
  [CollectionType.INFORMATION]: ({ jumpParam, remarks }) => ({
    infoId: jumpParam['infoId'],
    infoType: remarks.infoType,
  }),
  [CollectionType.OWN_ACTIVITY]: ({ jumpParam }) => ({ activitiesId: jumpParam['activitiesId'] }),
  [CollectionType.TASK]: ({ jumpParam }) => ({ taskId: jumpParam['taskId'] }),
  [CollectionType.GOODS_ACTIVITY]: ({ jumpParam }) => ({ specialId: jumpParam['activityId'] }),
  [CollectionType.ACTIVITY]: ({ jumpParam }) => ({ activitiesId: jumpParam['activitiesId'] }),
  [CollectionType.ACTIVITY_INFO]: ({ jumpParam }) => ({ infoId: jumpParam['infoId'] }),
  [CollectionType.DEMAND_INFO]: ({ jumpParam }) => ({ infoId: jumpParam['infoId'] }),
};

export const publicationQuery = (row: Collected): Record<string, unknown> => queries[row.collectionType]?.(row) ?? {};
