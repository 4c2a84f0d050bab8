/*
 * Runs the platform as one HTTP server, with the chat on the same port. A request is read to its
 * end, made into a `Visit` and given to the first fitting door; the `Content` that comes back goes
 * out through `send`, and nothing coming back means 404 and a complaint. Doors share the data, the
 * request log and the list of problems, which the caller gets as well, so a test can set things up
 * and look at the results without HTTP.
 */
import { createServer } from 'node:http';
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { resolve } from 'node:path';
import { cardLookup } from './card-lookup';
import { startChat } from './chat';
import { clientFile } from './client-files';
import type { Content } from './client-files';
import { createData } from './data';
import type { Data } from './data';
import { answerCall } from './gateway';
import type { Params } from './gateway';
import { codesPage } from './codes-page';
import { fallbackShortLink, openShortLink, shortLink } from './short-links';
import { takePayment } from './payments';
import { storedFile, takeUpload, wrongAddress } from './object-store';
import { rulePage, webEdition } from './web-pages';

/**
 * API calls are logged through `answerCall`, which is handed the list; uploads are added by their
 * own door.
 */
export interface LoggedRequest {
  path: string;
  method: string;
  params: Params;
  /** Id of the signed-in user, when there is one. */
  user?: string;
  /**
   * For an upload, "stored" or the reason why it was refused.
   */
  answer: unknown;
}

/**
 * Data, requests and problems are the very objects the server works with, not copies, so they go
 * on changing while it runs.
 */
export interface Platform {
  url: string;
  /** The whole market: read it, change it. */
  data: Data;
  /** Every API call and upload so far, oldest first. */
  requests: LoggedRequest[];
  /** What the client did wrong, or what the platform doesn't know. A test that leaves any has failed. */
  problems: string[];
  /**
   * Has to be awaited: it resolves once the chat has closed.
   */
  stop(): Promise<void>;
}

/**
 * Made once for each request and handed to whichever door opens.
 */
export interface Visit {
  request: IncomingMessage;
  /** The address under which the visitor knows this platform. */
  origin: string;
  query: URLSearchParams;
  /**
   * Kept as bytes, because the request's stream can be read only once and the form is parsed from
   * the same bytes.
   */
  body: Buffer;
  /** The fields of the body, when it is a form. */
  form: FormData;
}

/** Starts the trading platform in small. Port 0 takes a free one. */
export async function startPlatform({ port = 0, clientFolder = '' } = {}): Promise<Platform> {
  const data = createData();
  const requests: LoggedRequest[] = [];
  const problems: string[] = [];
  // Printed in red as well as kept, so that the problem shows among the output at the moment it
  // happens.
  const complain = (problem: string) => {
    problems.push(problem);
    console.error(`\x1b[31m${problem}\x1b[0m`);
  };

  // Sets no status, so `send` answers 200 even when the reply itself reports a refusal. Doors cut
  // off their own start, which is why some put it back: POST /chat/x calls "chat/x".
  const call = async (path: string, visit: Visit) => {
    const reply = await answerCall(path, visit, { data, requests, complain });
    return { body: Buffer.from(JSON.stringify(reply)), headers: { 'content-type': 'application/json; charset=utf-8' } };
  };

  // Without a client folder there are no pages, and such addresses end as 404.
  const page = async (path: string, { request }: Visit) =>
    clientFolder ? clientFile(resolve(clientFolder), path, String(request.headers['accept-encoding'])) : undefined;

  /** Who answers which addresses: the first door that fits. It gets what follows its own part of the path. */
  const doors: [string, (rest: string, visit: Visit) => Promise<Content | undefined>][] = [
    [
      'POST /api/short-link/',
      async (path, { request, body, origin }) =>
        shortLink(path, body.toString(), request.headers['token'], origin, data),
    ],
    ['/api/fallback-short-link/', async (_, { query, origin }) => fallbackShortLink(query, origin, data)],
    ['/card-lookup/', async (_, { query }) => cardLookup(query)],
    ['POST /api/paid/', async (message) => takePayment(message, data)],
    ['/api/', call],
    ['POST /chat/', (rest, visit) => call(`chat/${rest}`, visit)],
    ['POST /unit/', (rest, visit) => call(`unit/${rest}`, visit)],
    ['/img/filemanage/', (rest, visit) => call(`filemanage/${rest}`, visit)],
    ['/img/', (key) => storedFile(key, data)],
    [
      '/oss/',
      async (key, { query }) => {
        // Gives the reason for a refusal, or nothing; checked before the file is looked up.
        const wrong = wrongAddress(key, query);
        if (!wrong) return storedFile(key, data, query.get('x-oss-process'));
        complain(`The address of ${key} was refused: ${wrong}`);
        return { status: 403, body: Buffer.from(wrong), headers: {} };
      },
    ],
    [
      'POST /oss',
      async (_, { form }) => {
        const wrong = await takeUpload(form, data);
        if (wrong) complain(`An upload was refused: ${wrong}`);
        // Logged whether or not the upload was accepted.
        requests.push({ path: '/oss', method: 'POST', params: Object.fromEntries(form), answer: wrong ?? 'stored' });
        return { status: wrong ? 403 : 200, body: Buffer.from(wrong ?? ''), headers: {} };
      },
    ],
    ['/html/', async (path) => rulePage(path)],
    ['/web/', async (path, { query }) => webEdition(path, query, data)],
    ['/codes', async (_, { origin }) => codesPage(data, origin)],
    ['/s/', async (number, { origin }) => openShortLink(number, origin, data)],
    ['/', page],
  ];

  async function answer(request: IncomingMessage, response: ServerResponse) {
    // Set before anything can fail, so that errors can be read from another origin too.
    response.setHeader('access-control-allow-origin', '*');
    // Browsers ask this before they send the client's own headers; no door is involved.
    if (request.method === 'OPTIONS') {
      return response.writeHead(204, { 'access-control-allow-headers': 'appToken, content-type, token' }).end();
    }
    // The request holds only path and query; the base merely makes a full address of them.
    const { pathname, searchParams: query } = new URL(request.url!, 'http://localhost');
    // Malformed escapes throw here and end as a 500.
    const path = decodeURIComponent(pathname);
    const body = await readBody(request);
    const form = await readForm(body, request.headers['content-type']);
    // Taken from the Host header, so that links made for a visitor use the address by which he got
    // here.
    const visit = { request, query, body, form, origin: `http://${request.headers.host}` };
    // The order of the doors counts: special paths stand before /api/, and "/" fits every path, so
    // it has to be last.
    for (const [door, open] of doors) {
      const start = door.replace('POST ', '');
      // "POST " is no part of the path but limits the method; other doors take any. A GET of
      // /api/paid/x therefore passes that door and reaches /api/.
      if (!path.startsWith(start) || (start !== door && request.method !== 'POST')) continue;
      const file = await open(path.slice(start.length), visit);
      if (!file) complain(`There is nothing at ${request.url}`);
      return send(file, request, response);
    }
    return response.writeHead(404).end();
  }

  const server = createServer((request, response) => {
    // Nobody awaits `answer`, so a failure has to be caught here, or it would be an unhandled
    // rejection, which ends Node by default.
    answer(request, response).catch((error) => {
      complain(`${request.method} ${request.url} failed: ${error.stack ?? error}`);
      response.writeHead(500).end();
    });
  });
  const chat = startChat(server, data);
  // A port that is in use rejects the start instead of leaving it waiting. The address is read
  // only afterwards, because port 0 gets its number on listening.
  await new Promise<void>((done, fail) => server.once('error', fail).listen(port, done));

  return {
    url: `http://localhost:${(server.address() as AddressInfo).port}`,
    data,
    requests,
    problems,
    stop: () =>
      new Promise((done) => {
        void chat.close(() => done());
        // Cuts connections that are kept alive, so that closing needn't wait for them.
        server.closeAllConnections();
      }),
  };
}

/**
 * Joined as bytes before anything is decoded, since a character may be split between two chunks.
 */
async function readBody(request: IncomingMessage) {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk);
  return Buffer.concat(chunks);
}

/** The fields of a form, URL-encoded or multipart. */
const readForm = async (body: Buffer, type = '') =>
  body.length && type.includes('form')
    ? new Response(new Uint8Array(body), { headers: { 'content-type': type } }).formData()
    : new FormData();

/** Sends a file, or the part of it that a player asks for. */
function send(file: Content | undefined, request: IncomingMessage, response: ServerResponse) {
  if (!file) return response.writeHead(404, { 'content-type': 'text/plain' }).end('There is nothing here.');
  const { body, headers, status = 200 } = file;
  // Understands "bytes=200-" and "bytes=0-99". A range counted from the end, or several at once,
  // doesn't match and gets the whole file.
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(request.headers.range ?? '') ?? [];
  // `from` is text, so "0" counts as present.
  if (!from || status !== 200) return response.writeHead(status, headers).end(body);
  // The last byte is included: of 1000 bytes, "bytes=200-" and "bytes=200-4999" both end at 999.
  const end = Math.min(to ? Number(to) : Infinity, body.length - 1);
  const range = { 'content-range': `bytes ${from}-${end}/${body.length}`, 'accept-ranges': 'bytes' };
  // `subarray` leaves its end out, hence the 1: "bytes=0-1" sends two bytes.
  return response.writeHead(206, { ...headers, ...range }).end(body.subarray(Number(from), end + 1));
}
