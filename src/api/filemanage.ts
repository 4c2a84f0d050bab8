import { type Code, maybe, record } from './call';
import type { BusinessLicense } from './company';

/** Temporary credentials with which the client signs the addresses of stored files. */
export interface ReadAccess {
  accessKeyId: string;
  accessKeySecret: string;
  securityToken: string;
  bucketName: string;
  endPoint: string;
  /** A date and time. */
  expiration: string;
}

/** Leave to send files to the object store for some minutes. */
export interface OssUploadAccess {
  accessKeyId: string;
  policy: string;
  signature: string;
  /** Every key begins with it. */
  dir: string;
  /** Seconds since 1970. */
  expire: number;
  securityToken: string;
  callback: string;
  host: string;
}

export const filemanageCalls = {
  'filemanage/ossfile/getreadaccess': record<ReadAccess>(),
  'filemanage/ossfile/getuploadaccess': record<OssUploadAccess, { companyId?: string; companyType?: Code }>(),
  /** The address of a picture, ready to be shown. */
  'filemanage/ossfile/getvideofirstpicture': maybe<{ firstPicture: string }, { videoPath: string }>(),
  /** What an identity card's front says. The picture comes as JPEG in Base64. */
  'filemanage/ai/idcard': maybe<{ userName: string; userIdcardNumber: string }, { idcardOne: string }>(),
  /** What can be read on the picture of a business licence, sent as JPEG in Base64. Dates come as "2015年06月08日". */
  'filemanage/ai/businesslicense': maybe<BusinessLicense, { idcardOne: string }>(),
  /** A form of two fields: the picture is called "files". */
  'filemanage/upload/uploadpicture': record<
    { picturePath?: string },
    { companyId?: string; belongType?: Code; files: File }
  >(),
};
