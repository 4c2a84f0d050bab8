/*
 * Merges the call tables of the families into one object keyed by path, and derives from it the
 * types that tie a path to its data. A path picks its entry in `Api`; `Given` and `Sent` then read
 * the two sides of that entry. On equal paths the later spread would win, silently.
 */
import { advertiseCalls } from './advertise';
import { afterSaleCalls } from './after-sale';
import type { Call, Once } from './call';
import { chatCalls } from './chat';
import { classroomCalls } from './classroom';
import { commonsCalls } from './commons';
import { communityCalls } from './community';
import { companyCalls } from './company';
import { companyProfileCalls } from './company-profiles';
import { filemanageCalls } from './filemanage';
import { infomanageCalls } from './infomanage';
import { marketingCalls } from './marketing';
import { messageserveCalls } from './messageserve';
import { orderCalls } from './order';
import { ownPublicationCalls } from './own-publications';
import { payCalls } from './pay';
import { productCalls } from './product';
import { sellerItemCalls, sellerProductCalls } from './selling';
import { publishingCalls } from './publishing';
import { sessionCalls } from './session';
import { spareCalls } from './spare';
import type { spareRawCalls } from './spare-raw';
import { supplierCalls } from './suppliers';
import { thirdPartyCalls } from './third-parties';
import { userCalls } from './user';

/** Every call that the client makes: what is sent, and what comes back. A new call is a line in its family's file. */
export const api = {
  ...advertiseCalls,
  ...afterSaleCalls,
  ...chatCalls,
  ...classroomCalls,
  ...commonsCalls,
  ...communityCalls,
  ...companyCalls,
  ...companyProfileCalls,
  ...filemanageCalls,
  ...infomanageCalls,
  ...marketingCalls,
  ...messageserveCalls,
  ...orderCalls,
  ...ownPublicationCalls,
  ...payCalls,
  ...productCalls,
  ...sellerItemCalls,
  ...sellerProductCalls,
  ...publishingCalls,
  ...sessionCalls,
  ...spareCalls,
  ...supplierCalls,
  ...thirdPartyCalls,
  ...userCalls,
};

/**
 * `spareRawCalls` is imported as a type only, so its paths count as a `Path` but `api` gets no
 * entries from it at run time.
 */
export type Api = typeof api & typeof spareRawCalls;
export type Path = keyof Api;
/** The calls that must not be made twice for one thing. */
export type OncePath = { [P in Path]: Api[P] extends Once ? P : never }[Path];
/**
 * A union of paths is tested as a whole here, not path by path.
 */
export type Given<P extends Path> = Api[P] extends Call<infer G, never> ? G : never;
/**
 * `never` where the entry's second type isn't an object type.
 */
export type Sent<P extends Path> = Api[P] extends Call<unknown, infer S extends object> ? S : never;
