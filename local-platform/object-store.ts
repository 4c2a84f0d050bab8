/*
 * Issues one-hour credentials for an object store and checks reads and uploads against them,
 * without keeping a record of what was issued. The access key id itself encodes when it ends, and
 * its secret and security token are derived from that id, so each check simply computes them
 * again. `wrongAddress` judges an address and `storedFile` fetches without judging, so a caller
 * has to ask the first before it serves the second. Uploads end up in `data.files`, where
 * `storedFile` looks first.
 */
import { createHmac } from 'node:crypto';
import type { ReadAccess, OssUploadAccess } from '../src/api/filemanage';
import { typeOf } from './client-files';
import type { Content } from './client-files';
import type { Data } from './data';
import { picture } from './pictures';
import { recording } from './pictures/media';
import { sign } from './session';

const bucketName = 'tamsora';
const hour = 3_600_000;

const secretOf = (accessKeyId: string) => sign(`secret of ${accessKeyId}`);
const securityTokenOf = (accessKeyId: string) => sign(`security token of ${accessKeyId}`);
const signature = (accessKeyId: string, text: string) =>
  createHmac('sha1', secretOf(accessKeyId)).update(text).digest('base64');

/** An id names the moment at which its credentials run out. */
const endOf = (accessKeyId: string) => parseInt(accessKeyId.slice(4), 36);

/**
 * The prefix has to stay four characters long, because `endOf` cuts off exactly four before it
 * reads the rest as a base 36 number of milliseconds.
 */
function temporaryKey() {
  const accessKeyId = `STS.${(Date.now() + hour).toString(36)}`;
  return { accessKeyId, securityToken: securityTokenOf(accessKeyId) };
}

/** Credentials with which a client signs addresses by itself. `endPoint` is a whole address: keys follow it directly. */
export function readAccess(origin: string): ReadAccess {
  const key = temporaryKey();
  return {
    ...key,
    accessKeySecret: secretOf(key.accessKeyId),
    bucketName,
    endPoint: `${origin}/oss`,
    expiration: new Date(endOf(key.accessKeyId)).toISOString(),
  };
}

/** Leave to upload files whose keys begin with `dir`, for one hour. */
export function uploadAccess(origin: string, dir: string): OssUploadAccess {
  const key = temporaryKey();
  const expires = endOf(key.accessKeyId);
  // `takeUpload` reads the folder back as `conditions[0][2]`, so this condition must stay the
  // first.
  const rules = { expiration: new Date(expires).toISOString(), conditions: [['starts-with', '$key', dir]] };
  // The signature covers this base64 text, not the JSON inside it, so the same string must be both
  // signed and sent.
  const policy = Buffer.from(JSON.stringify(rules)).toString('base64');
  return {
    ...key,
    policy,
    signature: signature(key.accessKeyId, policy),
    dir,
    expire: Math.floor(expires / 1000),
    callback: Buffer.from(JSON.stringify({ callbackUrl: `${origin}/oss-callback` })).toString('base64'),
    host: `${origin}/oss`,
  };
}

/** What is wrong with a read address, or nothing when it is signed and still valid. */
export function wrongAddress(key: string, query: URLSearchParams): string | undefined {
  const [accessKeyId, expires] = [query.get('OSSAccessKeyId') ?? '', query.get('Expires') ?? ''];
  // Signer and checker must build the same text: these parameters in this order, with decoded
  // values, as in `/tamsora/a/b.png?security-token=T&x-oss-process=image/resize,w_200`.
  const rules = ['security-token', 'x-oss-process']
    .filter((name) => query.has(name))
    .map((name) => `${name}=${query.get(name)}`);
  const resource = [`/${bucketName}/${key}`, rules.join('&')].filter(Boolean).join('?');
  if (query.get('security-token') !== securityTokenOf(accessKeyId)) return 'its security token is wrong';
  if (query.get('Signature') !== signature(accessKeyId, `GET\n\n\n${expires}\n${resource}`))
    return 'its signature is wrong';
  // Written as a negated comparison so that an `Expires` that isn't a number counts as expired
  // too. It is in seconds, the id's own end in milliseconds.
  if (!(Number(expires) > Date.now() / 1000)) return 'it has expired';
  if (!(endOf(accessKeyId) > Date.now())) return 'its credentials have run out';
  return undefined;
}

/** A stored file: uploaded, recorded or drawn. */
export async function storedFile(key: string, data: Data, process?: string | null): Promise<Content | undefined> {
  const uploaded = data.files.get(key) ?? (await recording(key));
  // No match gives NaN, which becomes undefined just as a width of 0 does.
  const width = Number(/^image\/resize,w_(\d+)/.exec(process ?? '')?.[1]) || undefined;
  const type = uploaded?.type || typeOf(key);
  // Uploaded images pass through `picture` as well, since they may have to be resized.
  const body = uploaded && !type.startsWith('image/') ? uploaded.body : await picture(key, width, uploaded?.body);
  return body && { body, headers: { 'content-type': type, 'cache-control': 'max-age=3600' } };
}

/** Takes an upload in, or says what is wrong with it. */
export async function takeUpload(form: FormData, data: Data): Promise<string | undefined> {
  const field = (name: string) => String(form.get(name) ?? '');
  const [key, accessKeyId, policy, file] = [field('key'), field('OSSAccessKeyId'), field('policy'), form.get('file')];
  if (field('x-oss-security-token') !== securityTokenOf(accessKeyId)) return 'its security token is wrong';
  if (field('Signature') !== signature(accessKeyId, policy)) return "its policy's signature is wrong";
  // Parsed only once the signature fits, so a garbled policy is answered with a message instead of
  // an exception from the parser.
  const { expiration, conditions } = JSON.parse(Buffer.from(policy, 'base64').toString());
  if (Date.parse(expiration) < Date.now()) return 'its policy has expired';
  if (!key.startsWith(conditions[0][2])) return `its key ${key} lies outside ${conditions[0][2]}`;
  if (!(file instanceof Blob)) return 'it holds no file';
  if ([...form.keys()].at(-1) !== 'file') return 'fields follow its file, which the store ignores';
  data.files.set(key, { type: file.type, body: Buffer.from(await file.arrayBuffer()) });
  return undefined;
}
