import { hmac } from '@noble/hashes/hmac.js';
import { sha1 } from '@noble/hashes/legacy.js';
import type { ReadAccess } from '../../../api/filemanage';

/**
 * The address under which the object store hands out a file until `expires` (in seconds since 1970).
 * `process` is a rule by which the store changes a picture first, such as "image/resize,w_400".
 */
export function signedAddress(
  key: string,
  access: Omit<ReadAccess, 'expiration'>,
  expires: number,
  process = '',
): string {
  const name = key.replace(/^\/+/, '');
  const rules = { 'security-token': access.securityToken, 'x-oss-process': process };
  const given = Object.entries(rules).filter(([, value]) => value);

  const query = given.map(([rule, value]) => `${rule}=${value}`).join('&');
  const resource = `/${access.bucketName}/${name}${query && '?'}${query}`;
  const signature = hmac(sha1, bytes(access.accessKeySecret), bytes(`GET\n\n\n${expires}\n${resource}`));

  const address = new URL(storeAddress(access) + name.split('/').map(encodeURIComponent).join('/'));
  address.search = new URLSearchParams([
    ['OSSAccessKeyId', access.accessKeyId],
    ['Expires', String(expires)],
    ['Signature', btoa(String.fromCharCode(...signature))],
    ...given,
  ]).toString();
  return address.href;
}

/** What the addresses of all stored files begin with. */
export function storeAddress({ endPoint, bucketName }: Pick<ReadAccess, 'endPoint' | 'bucketName'>): string {
  const address = new URL(/^https?:/.test(endPoint) ? endPoint : `https://${endPoint}`);
  // Either one host serves all buckets, or the address is the bucket's own.
  if (address.pathname === '/') address.hostname = `${bucketName}.${address.hostname}`;
  return address.href.replace(/\/*$/, '/');
}

const bytes = (text: string) => new TextEncoder().encode(text);

/** Adds a parameter to an address that may have some already. */
export const addQuery = (address: string, key: string, value: string | number): string =>
  `${address}${address.includes('?') ? '&' : '?'}${key}=${encodeURIComponent(value)}`;
