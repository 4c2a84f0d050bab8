import type { Code } from '../../../../api/call';
import type { CollectionRecord } from '../../../../api/commons';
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
  2: ({ jumpParam }) => ({ demandId: jumpParam['demandId'] }),
  3: ({ jumpParam, remarks }) => ({ infoId: jumpParam['infoId'], infoType: remarks.infoType }),
  4: ({ jumpParam }) => ({ activitiesId: jumpParam['activitiesId'] }),
  5: ({ jumpParam }) => ({ taskId: jumpParam['taskId'] }),
  6: ({ jumpParam }) => ({ specialId: jumpParam['activityId'] }),
  7: ({ jumpParam }) => ({ activitiesId: jumpParam['activitiesId'] }),
  8: ({ jumpParam }) => ({ infoId: jumpParam['infoId'] }),
  9: ({ jumpParam }) => ({ infoId: jumpParam['infoId'] }),
};

export const publicationQuery = (row: Collected): Record<string, unknown> => queries[row.collectionType]?.(row) ?? {};
