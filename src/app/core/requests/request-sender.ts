import { inject, Injectable } from '@angular/core';
import { settings } from '../../../settings/settings';
import type { Path } from '../../../api';
import { endsSession, SessionEnd } from '../session/session-end';
import { SessionSecrets } from '../session/session-secrets';
import { SignedInUser, signedInId } from '../session/signed-in-user';
import { isDone, refusalOf, type ServerReply, type TransportFailure } from './server-reply';

export interface ApiRequest<P extends Path = Path> {
  path: P;
  method: 'GET' | 'POST';
  params: object;
  type?: 'form' | 'json';
  target?: 'other' | 'chat';
}

/** What a phone on a poor network may take before a request counts as lost. */
const TIME_LIMIT = 30_000;

/** The same for everybody: by GET, whose address servers write down, users ask as visitors do, with an empty token. */
const NAMELESS: Path[] = [
  'user/security/getrsakey',
  'commons/constant/queryconstantdatabyname',
  'commons/staticdata/querygoodsclass',
  'commons/staticdata/querystaticdatabytype',
];

/** Sends requests in the one form that the platform reads. */
@Injectable({ providedIn: 'root' })
export class RequestSender {
  private readonly secrets = inject(SessionSecrets);
  private readonly sessionEnd = inject(SessionEnd);
  private readonly user = inject(SignedInUser);

  /**
   * @param gate brings the session up to date, and tells whether it is; the request waits for it
   * @returns the reply; rejects with a `TransportFailure`
   */
  async send(request: ApiRequest, gate: (path: string) => Promise<boolean>): Promise<ServerReply> {
    const isNameless = request.method === 'GET' && NAMELESS.includes(request.path);
    const token = isNameless ? '' : this.secrets.get('token');
    const sender = signedInId();
    // Into a copy: callers go on to use what they have sent, and may pass it on.
    const params = { ...request.params, token };
    await gate(request.path);
    // What the last user's pages still have to say would be said in the name of the next one.
    if (this.user.isReplaced()) return new Promise(() => undefined);
    const sent = this.exchange({ ...request, params });
    const refused = await sent.then(
      (reply) => (isDone(reply) ? undefined : reply),
      ({ status, error }: TransportFailure) => {
        console.warn(`No reply from ${request.path}`, status);
        return error;
      },
    );
    // A token may be refused for its age alone. Only one that is up to date tells that the session is over.
    if (!endsSession(refusalOf(refused)) || !(await gate(request.path))) return sent;
    const latest = this.secrets.get('token');
    if (token && latest && latest !== token && sender === signedInId())
      return this.exchange({ ...request, params: { ...params, token: latest } });
    this.sessionEnd.check(refused, token);
    return sent;
  }

  /** How many requests wait for their reply. */
  underWay = 0;

  private async exchange(request: ApiRequest): Promise<ServerReply> {
    this.underWay++;
    try {
      return await this.fetchReply(request);
    } finally {
      this.underWay--;
    }
  }

  private async fetchReply({ path, method, params, type = 'form', target }: ApiRequest): Promise<ServerReply> {
    const data = encodeURIComponent(JSON.stringify(params));
    const address = (target === 'chat' ? settings.socketUrl : settings.baseUrl) + path;
    const headers: Record<string, string> = {};
    const appToken = this.secrets.get('decryptAppToken');
    if (appToken) headers['appToken'] = appToken;
    if (method === 'POST')
      headers['Content-Type'] = `application/${type === 'form' ? 'x-www-form-urlencoded' : 'json'}`;

    const url = method === 'GET' ? `${address}?data=${data}` : address;
    const body = method === 'POST' ? `data=${data}` : undefined;
    const lost = () => fail({ status: 0, statusText: '', url: address });
    const response = await fetch(url, { method, headers, body, signal: AbortSignal.timeout(TIME_LIMIT) }).catch(lost);
    const text = await response.text().catch(lost);
    const reply = parse(text);
    if (response.ok && typeof reply === 'object' && reply) return reply;
    return fail({ status: response.status, statusText: response.statusText, url: address, error: reply || undefined });
  }
}

function fail(failure: TransportFailure): never {
  throw failure;
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}
