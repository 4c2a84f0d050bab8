import type { Content } from './client-files';
import type { Data } from './data';
import { moved } from './web-pages';

const json = (reply: object): Content => ({
  headers: { 'content-type': 'application/json; charset=utf-8' },
  body: Buffer.from(JSON.stringify(reply)),
});

export function shorten(address: string, origin: string, { shortLinks }: Data) {
  if (!shortLinks.includes(address)) shortLinks.push(address);
  return `${origin}/s/${shortLinks.indexOf(address) + 1}`;
}

/** What the first short-link service gives for a short link: the address behind it. */
function longLink(body: string, token: unknown, origin: string, { shortLinks }: Data): Content {
  const { shortUrl = '' } = JSON.parse(body) as { shortUrl?: string };
  const LongUrl = token && shortUrl.startsWith(`${origin}/s/`) && shortLinks[Number(shortUrl.split('/').at(-1)) - 1];
  return json(LongUrl ? { Code: 0, LongUrl } : { Code: 1, ErrMsg: 'unknown' });
}

/** The first short-link service: an address in JSON, and the client's token for it. */
export function shortLink(path: string, body: string, token: unknown, origin: string, data: Data): Content {
  if (path.endsWith('/query')) return longLink(body, token, origin, data);
  const { Url } = JSON.parse(body) as { Url?: string };
  if (data.shortLinksFail || !token || !Url) return json({ Code: 1, ErrMsg: 'refused' });
  return json({ Code: 0, ShortUrl: shorten(Url, origin, data), LongUrl: Url });
}

/** The service to fall back on: an address and a key in the query. */
export function fallbackShortLink(query: URLSearchParams, origin: string, data: Data): Content {
  const url = query.get('url');
  if (query.get('apikey') !== data.constants['BJQ_HKVNL_UIVMR_HOJR_TIQPVS_PV54'] || !url) {
    return json({ url: '', err: 'refused', status: 0 });
  }
  return json({ url: shorten(url, origin, data), err: '', status: 1 });
}

export function openShortLink(number: string, origin: string, { shortLinks }: Data): Content | undefined {
  const address = shortLinks[Number(number) - 1];
  // Addresses name people, in Chinese too: a header takes that encoded alone.
  return address ? moved(new URL(address, origin).href) : undefined;
}
