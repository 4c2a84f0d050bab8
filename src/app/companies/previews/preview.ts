import type { CompanyInfo } from '../../../api/company';
import type { PagePath } from '../../core/pages';
import type { Section } from '../sections/section';

/** What companies of one type see of their registration: `RegistrationPreview` does what they all do alike. */
export interface Preview<Info extends Partial<CompanyInfo> = Partial<CompanyInfo>> {
  /** The page that shows it. */
  page: PagePath;
  /** The call that gives the registration. */
  path:
    | 'company/brandsinfo/querybrandbycompanyid'
    | 'company/studio/checkstudiobycompanyid'
    | 'company/channelsinfo/querychannelsinfovbycompanyid'
    | 'company/mall/querymycompany'
    | 'company/thirdparty/querythirdpartydetails';
  /** The forms that change it. */
  registration: PagePath;
  introduction?: PagePath;

  /** For how many ms a button rests after a tap, if not for the usual time. */
  restTime?: number;
  /** What is said when the platform can't take the registration back from its reviewers, if not the usual words. */
  unrevoked?: string;
  /** Requests name the user's company, whatever the registration says. */
  isAskedByUser?: true;

  view(info: Info): RegistrationView;
}

/** A registration as it is shown and handed on. */
export interface RegistrationView {
  name?: string;
  /** Stored path of the picture above all. Companies that have none yet get one that stands for it; null leaves it out. */
  banner?: string | null;
  sections: Section[];
  /** The company's public page as it is shared. */
  shared: { title?: string; digest: string; route: string; picture?: string };
}
