import { api } from '../src/api';
import type { Kind } from '../src/api/call';
import { envelope, inText, refuse, Refusal } from './api';
import type { Context, Reply } from './api';
import { answers } from './calls';
import type { Data } from './data';
import { closeLapsed } from './order-book';
import type { LoggedRequest, Visit } from './server';
import { holderOf, readToken } from './session';

/** App tokens that were not renewed for this long (in ms) are refused. */
const appTokenLife = 30 * 60_000;

/** By these the client proves to be the platform's own. Its phone's file transfer brings pictures without the proof. */
const FOR_EVERYBODY = ['user/security/getrsakey', 'user/security/applogin', 'filemanage/upload/uploadpicture'];

/** What a client sent, which may be anything. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type Params = Record<string, any>;

const isEmpty = (data: unknown): boolean => !!data && typeof data === 'object' && !Object.keys(data).length;

/** The same reply with another word for nothing, where it says nothing. */
const saying =
  (nothing: null | '' | undefined) =>
  ({ data, ...reply }: Reply): object => ({
    ...reply,
    data: isEmpty(data) ? nothing : data,
    message: reply.message || nothing,
  });

/**
 * Some of the real services write their replies otherwise than others: here each form has its turn. Every path counts for
 * itself, so that a run can be repeated whatever comes in between.
 */
const forms: ((reply: Reply) => object)[] = [inText, (reply) => reply, saying(null), saying(undefined), saying('')];

const kindOf = (path: string): Kind | undefined => (api as Partial<Record<string, { kind: Kind }>>)[path]?.kind;

/** What one call sent: its parameters as JSON text in the query or in a form, with a file beside them at times. */
function readParams(query: URLSearchParams, form: FormData): Params {
  let params: Params = {};
  try {
    params = JSON.parse(query.get('data') ?? String(form.get('data') ?? '{}')) ?? {};
  } catch {
    // Text that is no JSON counts as no parameters, as on the real platform.
  }
  return form.has('files') ? { ...params, files: form.get('files') } : params;
}

function requireApp(appToken: unknown): void {
  const proof = readToken(appToken);
  if (proof?.userId !== '' || Date.now() - proof.issued > appTokenLife) {
    throw refuse('gateway_apptoken_invalid_busi', '应用校验失败');
  }
}

function contextOf(params: Params, cookie: string, data: Data, origin: string): Context {
  const token = readToken(params.token);
  const visitor = token?.userId ? data.users.find(({ userId }) => userId === token.userId) : undefined;
  return {
    origin,
    invitation: /\binvitation=([\w-]+)/.exec(cookie)?.[1],
    visitor,
    get user() {
      return holderOf(params.token, data);
    },
  };
}

/** Answers one API call from the table of calls, and writes it into the log. */
export async function answerCall(
  path: string,
  { request, query, form, origin }: Visit,
  { data, requests, complain }: { data: Data; requests: LoggedRequest[]; complain(problem: string): void },
): Promise<object> {
  const { method = '', headers } = request;
  const params = readParams(query, form);
  const context = contextOf(params, headers.cookie ?? '', data, origin);
  let answer: unknown;
  try {
    const call = Object.hasOwn(answers, path) && answers[path];
    if (!call) {
      complain(`Unknown call ${method} ${path} ${JSON.stringify({ ...params, token: undefined })}`);
      throw refuse('gateway_path_unknown_busi', `The local platform has no call ${path}`);
    }
    if (!FOR_EVERYBODY.includes(path)) requireApp(headers['apptoken']);
    // Nobody has to look at his orders first: what they held is his again.
    closeLapsed(data);
    // What a form has sent may be stored and handed out: its sender's token is for the gateway alone.
    const { token: _, ...sent } = params;
    answer = await call(sent, data, context);
    // Whoever has something done is promised no more than that.
    if (kindOf(path) === 'nothing') answer = undefined;
  } catch (error) {
    if (!(error instanceof Refusal)) complain(`${path} failed: ${error instanceof Error ? error.stack : error}`);
    answer = error instanceof Refusal ? error : refuse('gateway_system_error_busi', '系统异常');
  }
  const reply = envelope(answer);
  requests.push({ path, method, params, user: context.visitor?.userId, answer: reply });
  const turn = path.length + requests.filter((request) => request.path === path).length;
  return forms[turn % forms.length](reply);
}
