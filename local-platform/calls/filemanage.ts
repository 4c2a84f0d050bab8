import type { filemanageCalls } from '../../src/api/filemanage';
import { refuse } from '../api';
import type { Answers } from '../api';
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

export const filemanageAnswers: Answers<typeof filemanageCalls> = {
  'filemanage/ossfile/getreadaccess': (_, __, { origin }) => readAccess(origin),

  'filemanage/ossfile/getuploadaccess': ({ companyId }, _, context) => {
    context.requireApp();
    return uploadAccess(context.origin, `upload/${companyId}/`);
  },

  'filemanage/ossfile/getvideofirstpicture': async ({ videoPath }, _, { origin }) => {
    const cover = coverOf(String(videoPath));
    return { firstPicture: `${origin}/img/${(await picture(cover, 100)) ? cover : videoCover}` };
  },

  // It reads the owner's name from any picture.
  'filemanage/ai/idcard': ({ idcardOne }, _, { user }) =>
    idcardOne ? { userName: user.userName, userIdcardNumber: '110101199003077758' } : {},

  // The phone's own file transfer brings the file here, without an app token.
  'filemanage/upload/uploadpicture': async ({ files }, data, { visitor }) => {
    if (!visitor) throw refuse('user_token_notexist_busi', '请先登录');
    if (!(files instanceof File)) throw refuse('filemanage_upload_empty_busi', '没有收到图片');
    const picturePath = `upload/pictures/${Date.now()}-${data.files.size}${/\.\w+$/.exec(files.name)?.[0] ?? ''}`;
    data.files.set(picturePath, { type: files.type, body: Buffer.from(await files.arrayBuffer()) });
    return { picturePath };
  },
};
