import { FormGroup } from '@angular/forms';
import { type AlbumForm, type AlbumProgram, AlbumType, ChargeType, type ContentAlbum } from '../../../../api/classroom';
import type { Code } from '../../../../api/call';
import type { ContentBlock } from '../../../../api/infomanage';
import { field, type FormOf } from '../../../shared/forms/field';
import { BlockType } from '../../../shared/publications/body/content-blocks';
import { firstFailure } from '../../publishing/frame/checks';
import { isCharged } from '../codes';
import { lacksPrice, WRONG_PRICE } from './charges';

/** What the form says of an album. */
export interface AlbumValues {
  albumType: Code;
  albumClass: Code;
  albumName: string;
  coverPicture: string;
  albumAbstract: string;
  contentList: ContentBlock[];
  chargeType: Code;
  chargeAmount: Code;
}

export const albumForm = (): FormOf<AlbumValues> =>
  new FormGroup({
    albumType: field<Code>(AlbumType.SINGLE),
    albumClass: field<Code>(''),
    albumName: field(''),
    coverPicture: field(''),
    albumAbstract: field(''),
    contentList: field<ContentBlock[]>([]),
    chargeType: field<Code>(ChargeType.COURSE),
    chargeAmount: field<Code>(0),
  });

export const albumValues = (album: ContentAlbum): AlbumValues => ({
  albumType: album.albumType,
  albumClass: album.albumClass ?? '',
  albumName: album.albumName,
  coverPicture: album.coverPicture ?? '',
  albumAbstract: album.albumAbstract ?? '',
  contentList: album.contentList ?? [],
  chargeType: album.chargeType ?? '',
  chargeAmount: album.chargeAmount ?? 0,
});

/** What there is to send: all that the platform has of the album, with what the form says in its place. */
export const albumToSend = (
  values: AlbumValues,
  albumId: string,
  programList: AlbumProgram[],
  stored?: ContentAlbum,
): AlbumForm => ({
  ...stored,
  ...values,
  // Codes are sent as texts.
  albumType: String(values.albumType),
  albumClass: String(values.albumClass),
  chargeType: String(values.chargeType),
  // A price that was typed before costs nobody anything once the album is free.
  chargeAmount: isCharged(values.chargeType) ? values.chargeAmount : 0,
  albumId,
  programList,
});

export const draftProblem = ({ albumName, albumClass }: AlbumValues): string | undefined =>
  firstFailure([!albumName, '保存草稿至少要填写活动主题！'], [!albumClass, '保存草稿至少要选择分类！']);

/** Before anything is written that belongs to the album. */
export const contentProblem = ({ albumName, albumClass }: AlbumValues): string | undefined =>
  firstFailure([!albumClass, '请填写分类！'], [!albumName, '请先填写活动主题！']);

export const albumProblem = (album: AlbumValues): string | undefined =>
  firstFailure(
    [!album.albumClass, '请选择分类'],
    [!album.albumName, '请填写活动主题！'],
    [!album.coverPicture, '请上传封面头图'],
    [!album.contentList.length, '请添加编辑内容'],
    [lacksPrice(album.chargeType, album.chargeAmount), WRONG_PRICE],
    [isPaidReading(album), '纯图文内容不支持收费订阅！'],
  );

/** A single content that people would pay for, with nothing in it to watch or to hear. */
const isPaidReading = ({ albumType, chargeType, contentList }: AlbumValues): boolean =>
  Number(albumType) === AlbumType.SINGLE &&
  Number(chargeType) === ChargeType.PAID &&
  !contentList.some(({ contentType }) => [BlockType.VIDEO, BlockType.AUDIO].includes(Number(contentType) as 3 | 4));
