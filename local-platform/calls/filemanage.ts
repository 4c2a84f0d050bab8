/*
 * Answers the client's calls for reading and uploading files, for a video's first picture and for
 * reading documents from photos. Uploaded pictures go into `data.files`, and the caller gets back
 * the path they are stored under. Access to the object store is granted by company folder, after a
 * check of who asks. Bad input ends in a thrown refusal.
 */
import { setTimeout as pause } from 'node:timers/promises';
import type { filemanageCalls } from '../../src/api/filemanage';
import { refuse } from '../api';
import type { Answers } from '../api';
import { NO_COMPANY } from '../data/ids';
import { readAccess, uploadAccess } from '../object-store';
import { drawn, picture } from '../pictures';
import { coverOf } from '../pictures/media';
import { roomScene } from '../pictures/scenes';

const videoCover = drawn('covers/video.jpg', () =>
  roomScene(
    [
      { kind: 'dress', colour: 'c2485c' },
      { kind: 'coat', colour: 'c19a6b' },
      { kind: 'blouse', colour: 'efe3d0' },
    ],
    'e9eef2',
  ),
);

/**
 * `picture` decides whether the film has a cover of its own; if it yields nothing, the drawn scene
 * stands in, so the address leads to a picture either way.
 */
export async function firstPictureOf(film: string, origin: string): Promise<string> {
  const cover = coverOf(film);
  return `${origin}/img/${(await picture(cover, 100)) ? cover : videoCover}`;
}

/** Read with what a registration office prints: "无" where it names none. */
const readLicence = {
  socialCreditCode: '91330106MA2KXQ7L3T',
  marketEntityName: '杭州锦衣坊服饰有限公司',
  type: '有限责任公司(自然人投资或控股)',
  legalRepresentative: '陈思远',
  registeredCapital: '伍佰万元整',
  incorporationDate: '2015年06月08日',
  registrationAuthority: '杭州市西湖区市场监督管理局',
  checkTime: '2021年03月16日',
  address: '浙江省杭州市西湖区文三路88号锦衣大厦6楼',
  businessScope: '服装服饰、针纺织品的设计、批发、零售；货物及技术进出口；会议及展览服务。',
};
/**
 * Counted for all users together and only for photos that passed the checks: readings 1 to 4
 * return the licence, the 5th an empty object.
 */
let licencesRead = 0;

export const filemanageAnswers: Answers<typeof filemanageCalls> = {
  'filemanage/ossfile/getreadaccess': (_, __, { origin }) => readAccess(origin),

  // Everybody has a folder for what he sends himself, and one with his company.
  'filemanage/ossfile/getuploadaccess': ({ companyId = '' }, _, { user, origin }) => {
    if (![user.companyId, user.userId, NO_COMPANY].includes(companyId)) {
      throw refuse('filemanage_upload_foreign_busi', '您不能上传到该企业');
    }
    return uploadAccess(origin, `upload/${companyId}/`);
  },

  'filemanage/ossfile/getvideofirstpicture': async ({ videoPath }, _, { origin }) => ({
    firstPicture: await firstPictureOf(String(videoPath), origin),
  }),

  // It reads the owner's name from any picture.
  'filemanage/ai/idcard': ({ idcardOne }, _, { user }) =>
    idcardOne ? { userName: user.userName, userIdcardNumber: '110101199003077758' } : {},

  'filemanage/ai/businesslicense': async ({ idcardOne }, _, { user }) => {
    // The picture comes as base64 text, and a JPEG's fixed first bytes encode to these characters.
    // A PNG, or a data URL with its prefix, is refused.
    const isJpeg = String(idcardOne).startsWith('/9j/');
    if (!user || !isJpeg) throw refuse('filemanage_licence_unreadable_busi', '图片格式不正确');
    await pause(1500);
    // Now and then a photo can't be read.
    return ++licencesRead % 5 ? readLicence : {};
  },

  // The phone's own file transfer brings the file here, without an app token.
  'filemanage/upload/uploadpicture': async ({ files }, data, { visitor }) => {
    if (!visitor) throw refuse('user_token_notexist_busi', '请先登录');
    if (!(files instanceof File)) throw refuse('filemanage_upload_empty_busi', '没有收到图片');
    const body = Buffer.from(await files.arrayBuffer());
    // The count of stored files keeps names apart within one millisecond. No await may come
    // between reading it and `set`. "a.b.png" gives ".png", a name without an extension adds
    // nothing.
    const picturePath = `upload/pictures/${Date.now()}-${data.files.size}${/\.\w+$/.exec(files.name)?.[0] ?? ''}`;
    data.files.set(picturePath, { type: files.type, body });
    return { picturePath };
  },
};
