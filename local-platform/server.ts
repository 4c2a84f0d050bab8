import { createServer } from 'node:http';
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { resolve } from 'node:path';
import { Refusal, envelope, refuse } from './api';
import type { Context, Params } from './api';
import { allCalls } from './calls';
import { clientFile } from './client-files';
import { createData } from './data';
import type { Data } from './data';
import { readToken } from './session';

export interface LoggedRequest {
  path: string;
  method: string;
  params: Params;
  /** Id of the signed-in user, when there is one. */
  user?: string;
  answer: unknown;
}

export interface Platform {
  url: string;
  /** The whole market: read it, change it. */
  data: Data;
  /** Every API call so far, oldest first. */
  requests: LoggedRequest[];
  /** What the client did and the platform doesn't know. A test that leaves any has failed. */
  problems: string[];
  stop(): Promise<void>;
}

/** Starts the trading platform in small. Port 0 takes a free one. */
export async function startPlatform({ port = 0, clientFolder = '' } = {}): Promise<Platform> {
  const data = createData();
  const requests: LoggedRequest[] = [];
  const problems: string[] = [];
  let url = '';

  const complain = (problem: string) => {
    problems.push(problem);
    console.error(`\x1b[31m${problem}\x1b[0m`);
  };

  async function answerCall(path: string, request: IncomingMessage, query: URLSearchParams) {
    const params = readParams(
      query.get('data') ?? new URLSearchParams((await readBody(request)).toString()).get('data'),
    );
    const context = contextOf(params, request, data, url);
    let answer: unknown;
    try {
      const call = allCalls[path];
      if (!call) {
        complain(`Unknown call ${request.method} ${path} ${JSON.stringify({ ...params, token: undefined })}`);
        throw refuse('gateway_path_unknown_busi', `The local platform has no call ${path}`);
      }
      answer = await call(params, data, context);
    } catch (error) {
      if (!(error instanceof Refusal)) complain(`${path} failed: ${error instanceof Error ? error.stack : error}`);
      answer = error instanceof Refusal ? error : refuse('gateway_system_error_busi', '系统异常');
    }
    const reply = envelope(answer);
    requests.push({ path, method: request.method!, params, user: userOf(params, data)?.userId, answer: reply });
    return reply;
  }

  async function answer(request: IncomingMessage, response: ServerResponse) {
    const { pathname, searchParams } = new URL(request.url!, url);
    const path = decodeURIComponent(pathname);
    if (path.startsWith('/api/')) return sendJson(response, await answerCall(path.slice(5), request, searchParams));
    if (request.method === 'POST' && path.startsWith('/chat/')) return sendJson(response, await answerCall(path.slice(1), request, searchParams));
    const file =
      clientFolder && (await clientFile(resolve(clientFolder), path, request.headers['accept-encoding'] as string));
    if (!file) return void response.writeHead(404, { 'content-type': 'text/plain' }).end(`Nothing at ${path}`);
    response.writeHead(200, file.headers).end(file.body);
  }

  const server = createServer((request, response) => {
    answer(request, response).catch((error) => {
      complain(`${request.method} ${request.url} failed: ${error.stack ?? error}`);
      response.writeHead(500).end();
    });
  });
  await new Promise<void>((done, fail) => server.once('error', fail).listen(port, done));
  url = `http://localhost:${(server.address() as AddressInfo).port}`;

  return {
    url,
    data,
    requests,
    problems,
    stop: () =>
      new Promise((done) => {
        server.close(() => done());
        server.closeAllConnections();
      }),
  };
}

function sendJson(response: ServerResponse, reply: unknown) {
  response.writeHead(200, { 'content-type': 'application/json; charset=utf-8' }).end(JSON.stringify(reply));
}

async function readBody(request: IncomingMessage) {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk);
  return Buffer.concat(chunks);
}

function readParams(text: string | null): Params {
  try {
    return JSON.parse(text || '{}') ?? {};
  } catch {
    return {};
  }
}

const userOf = ({ token }: Params, data: Data) => {
  const userId = readToken(token)?.userId;
  return userId ? data.users.find((user) => user.userId === userId) : undefined;
};

/** A login token that was not renewed for this long (in ms) is refused. */
const tokenLife = 24 * 3_600_000;

function contextOf(params: Params, request: IncomingMessage, data: Data, origin: string): Context {
  return {
    origin,
    requireApp() {
      if (readToken(request.headers['apptoken'])?.userId !== '') {
        throw refuse('gateway_apptoken_invalid_busi', '应用校验失败');
      }
    },
    get visitor() {
      return userOf(params, data);
    },
    get user() {
      this.requireApp();
      const user = userOf(params, data);
      if (!user) throw refuse('user_token_notexist_busi', '请先登录');
      const { terminal, issued } = readToken(params.token)!;
      if ((data.terminals.get(user.userId) ?? terminal) !== terminal) {
        throw refuse('gateway_userlogin_multiterminal_busi', '您的账号已在其他设备登录');
      }
      if (Date.now() - issued > tokenLife) throw refuse('user_token_abate_busi', '登录已过期');
      return user;
    },
  };
}
