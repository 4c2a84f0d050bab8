import type { FormControl, FormGroup } from '@angular/forms';
import type { Path } from '../../../../api';
import type { CompanyInfo, SavedFields } from '../../../../api/company';
import type { ApiResult } from '../../../core/api-result';
import type { PagePath } from '../../../core/pages';
import type { Row } from '../rows/row';

/** How companies of one type register: `RegistrationForm` does what they all do alike. */
export interface Registration<Info extends Partial<CompanyInfo> = Partial<CompanyInfo>> {
  title: string;
  /** The page that shows the form. */
  page: PagePath;
  companyType: string;
  /** Whether the home tab shows spot goods to companies of this type. */
  showsSpotGoods: boolean;

  /** In the order in which it is checked. Its fields are called as the platform calls them. */
  form: FormGroup;
  /** In the order in which it is seen. */
  rows: Row[];
  /** All that a draft needs, and what the user is told without it. */
  name: FormControl<string>;
  nameless: string;

  load(companyId: string): Promise<ApiResult<Info>>;
  /** What fields take over from a stored registration where `storedFields` doesn't know better. */
  stored?(info: Info): object;
  /** The records that the platform keeps of it. They are empty until it names them. */
  ids: Record<string, string>;
  /** What is saved beside the ids. */
  payload(): SavedFields;
  draftPath: Extract<Path, `company/${string}savedraft`>;
  submitPath: Extract<Path, `company/${string}submit`>;
  /** Where the platform says why it refuses a draft. */
  refusedBy: 'message' | 'errorMessage';

  /** The buttons that rest after a tap. */
  resting: { draft: boolean; submit: boolean };
  /** The company type under which its files are kept, if not that of the user. */
  filedUnder?: string;
  /** Rows that don't hold aren't marked. */
  unmarked?: true;
  /** What may be filled in after the first submission. */
  introduction?: PagePath;
  /** Leaves the form when the way to the introduction is refused. */
  leavesWhenRefused?: true;
}
