/*
 * Maps paths of the platform to call descriptions whose types are deliberately loose: a request is
 * any record, and an answer that is read is merely `object`. The helper chosen for an entry fixes
 * the shape of its answer, and `Paged` joins the request of those lists that are asked for page by
 * page. As `object` has no fields of its own, code that reads one from an answer doesn't compile
 * until the entry gets a real type.
 */
import { list, maybe, nothing, type Paged } from './call';

/**
 * Takes any field with any value, so neither a misspelt nor a forgotten name is reported: `{}`
 * passes as well as `{ companyId: 5 }`. In `Sent & Paged` the fields of `Paged` still keep their
 * own types.
 */
type Sent = Record<string, unknown>;

/** What the account service offers and no screen asks for. Whoever reads an answer moves its call to its family. */
export const spareCalls = {
  'brands/brandsinfo/querybrandsinfobybrandid': maybe<object, Sent>(),
  'brands/brandsinfo/querybrandsinfobycompanyid': maybe<object, Sent>(),
  'busipractice/activities/countnum': maybe<object, Sent>(),
  'busipractice/activities/delactivitiesenroll': nothing<Sent>(),
  'busipractice/activities/queryactivitiesenrollbycompanyid': list<object, Sent & Paged>(),
  'busipractice/taskbid/deltaskbid': nothing<Sent>(),
  'busipractice/taskbid/querytaskbycompanyid': list<object, Sent & Paged>(),
  'commons/browsehistory/showbrowsehistory': list<object, Sent>(),
  'commons/collection/getusercollection': list<object, Sent>(),
  'company/companyinfo/queryfeaturesinfobyidandtype': maybe<object, Sent>(),
  'filemanage/upload/uploadstrpicture': maybe<object, Sent>(),
  'recruit/enterprise/addworkaddress': nothing<Sent>(),
  'recruit/enterprise/deleteinvitationrecord': nothing<Sent>(),
  'recruit/enterprise/deleteworkaddress': nothing<Sent>(),
  'recruit/enterprise/querydeliveryrecordlistbycompanyid': list<object, Sent & Paged>(),
  'recruit/enterprise/queryinvitationrecordlistbycompanyid': list<object, Sent & Paged>(),
  'recruit/enterprise/querypositioninfolist': list<object, Sent & Paged>(),
  'recruit/enterprise/queryresumecollectionrecordlistbycompanyid': list<object, Sent & Paged>(),
  'recruit/enterprise/queryresumedownloadrecordlistbycompanyid': list<object, Sent & Paged>(),
  'recruit/enterprise/queryworkaddresslistbycompanyid': list<object, Sent & Paged>(),
  'recruit/enterprise/updateworkaddress': nothing<Sent>(),
  'user/companyinfo/querycompanyinfobycompanyid': nothing<Sent>(),
  'user/feedback/addhelpcenter': nothing<Sent>(),
  'user/feedback/queryfeedbackbyopinionid': maybe<object, Sent>(),
  'user/feedback/searchhelpcenterlist': list<object, Sent & Paged>(),
  'user/userinfo/changeuserphone': nothing<Sent>(),
};
