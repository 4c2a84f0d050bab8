import type { Data } from '../data';
import type { Answers, Context } from '../api';
import type { Api } from '../../src/api';
import { spareCalls } from '../../src/api/spare';
import { spareRawCalls } from '../../src/api/spare-raw';
import { emptyAnswers } from '../api';
import { advertiseAnswers } from './advertise';
import { afterSaleAnswers } from './after-sale';
import { chatAnswers } from './chat';
import { classroomAnswers } from './classroom';
import { commonsAnswers } from './commons';
import { communityAnswers } from './community';
import { companyAnswers } from './company';
import { companyProfileAnswers } from './company-profiles';
import { filemanageAnswers } from './filemanage';
import { infomanageAnswers } from './infomanage';
import { marketingAnswers } from './marketing';
import { messageserveAnswers } from './messageserve';
import { sellerItemAnswers } from './offers';
import { orderAnswers } from './order';
import { ownPublicationAnswers } from './own-publications';
import { payAnswers } from './pay';
import { productAnswers } from './product';
import { sellerProductAnswers, supplierAnswers } from './products';
import { publishingAnswers } from './publishing';
import { sessionAnswers } from './session';
import { thirdPartyAnswers } from './third-parties';
import { userAnswers } from './user';

/** Every call that the platform answers: all that the client makes. */
const allAnswers: Answers<Api> = {
  ...advertiseAnswers,
  ...afterSaleAnswers,
  ...chatAnswers,
  ...classroomAnswers,
  ...commonsAnswers,
  ...communityAnswers,
  ...companyAnswers,
  ...companyProfileAnswers,
  ...emptyAnswers(spareCalls),
  ...emptyAnswers(spareRawCalls),
  ...filemanageAnswers,
  ...infomanageAnswers,
  ...marketingAnswers,
  ...messageserveAnswers,
  ...orderAnswers,
  ...ownPublicationAnswers,
  ...payAnswers,
  ...productAnswers,
  ...sellerItemAnswers,
  ...sellerProductAnswers,
  ...publishingAnswers,
  ...sessionAnswers,
  ...supplierAnswers,
  ...thirdPartyAnswers,
  ...userAnswers,
};

/** By path, for what comes over the network: nobody has looked yet at what was sent. */
export const answers = allAnswers as Record<string, (sent: object, data: Data, context: Context) => unknown>;
