import type { FormControl } from '@angular/forms';
import type { Path } from '../../../../api';
import type { CompanyInfo, SavedFields } from '../../../../api/company';
import type { PagePath } from '../../../core/pages';
import type { CompanyFields } from './company-form';

/** How companies of one type register: `RegistrationForm` does what they all do alike. */
export interface Registration<Info extends Partial<CompanyInfo> = Partial<CompanyInfo>> extends CompanyFields<Info> {
  /** All that a draft needs, and what the user is told without it. */
  name: FormControl<string>;
  nameless: string;
  payload(): SavedFields;
  draftPath: Extract<Path, `company/${string}savedraft`>;
  submitPath: Extract<Path, `company/${string}submit`>;
  /** Where the platform says why it refuses a draft. */
  refusedBy: 'message' | 'errorMessage';

  /** The buttons that rest after a tap. */
  resting: { draft: boolean; submit: boolean };
  /** Rows that don't hold aren't marked. */
  unmarked?: true;
  /** What may be filled in after the first submission. */
  introduction?: PagePath;
  /** Leaves the form when the way to the introduction is refused. */
  leavesWhenRefused?: true;
}
