import { inject, Injectable } from '@angular/core';
import { settings } from '../../../settings/settings';
import type { OssUploadAccess } from '../../../api/filemanage';
import type { ApiResult } from '../../core/api-result';
import { readReply } from '../../core/requests/server-reply';
import { SecurityService } from '../../core/session/security.service';
import { endHere } from '../../core/session/session';
import { SessionEnd } from '../../core/session/session-end';
import { SessionSecrets } from '../../core/session/session-secrets';
import { SignedInUser } from '../../core/session/signed-in-user';
import type { ImageItem } from './image-item';
import { completed, getOSSFileName, type UploadMeta } from './upload-rules';

const PATH = 'filemanage/ossfile/getuploadaccess';

/** After so many ms a file that isn't through counts as lost, even on a slow line. */
const LONGEST_UPLOAD = 300_000;

/** Sends files to the object store under a leave that the platform gives for some time. */
@Injectable({ providedIn: 'root' })
export class ObjectStore {
  private readonly security = inject(SecurityService);
  private readonly secrets = inject(SessionSecrets);
  private readonly sessionEnd = inject(SessionEnd);
  private readonly viewer = inject(SignedInUser).viewer;
  private access?: OssUploadAccess;
  /** By this phone's clock, in ms since 1970. */
  private accessEnds = 0;
  /** Whom the platform gave it to: the folder in it may be his company's. */
  private holder = '';

  /** Sees to a leave that holds for five minutes more. False when the platform gives none. */
  async getOSSUploadAccessSignature(meta: UploadMeta): Promise<boolean> {
    const user = this.viewer();
    if (this.access && this.holder === user && this.accessEnds >= Date.now() + 300_000) return true;
    try {
      // Somebody may have filled in a form for so long that the session has run out.
      const isFresh = await this.security.checkAppTokenAndTokenNeedRefresh(PATH);
      const token = this.secrets.get('token');
      const data = encodeURIComponent(JSON.stringify({ ...completed(meta), token }));
      const response = await fetch(`${settings.baseUrl}${PATH}?data=${data}`, {
        method: 'POST',
        headers: {
          'Content-Type': 'application/x-www-form-urlencoded',
          appToken: this.secrets.get('decryptAppToken'),
        },
        signal: AbortSignal.timeout(30_000),
      });
      const answer = await response.json();
      const reply = readReply(answer, 'record') as ApiResult<OssUploadAccess>;
      if (reply.success) {
        [this.access, this.holder] = [reply.data, user];
        this.accessEnds = endHere(reply.data.expire * 1000);
      }
      // A token that is still to be renewed may be refused for its age alone.
      else if (isFresh) this.sessionEnd.check(answer, token);
      return reply.success;
    } catch {
      return false;
    }
  }

  /** Sends one file and gives its key, or "" when it didn't arrive. */
  async send({ imgBlob, filename = '' }: ImageItem, { belongType }: UploadMeta): Promise<string> {
    const access = this.access!;
    const key = getOSSFileName(access.dir, belongType, filename);
    const form = new FormData();
    const token = this.secrets.get('token');
    if (token) form.append('token', token);
    form.append('OSSAccessKeyId', access.accessKeyId);
    form.append('policy', access.policy);
    form.append('Signature', access.signature);
    form.append('key', key);
    form.append('Expires', String(access.expire));
    form.append('x-oss-security-token', access.securityToken);
    form.append('success_action_status', '200');
    form.append('callback', access.callback);
    form.append('file', imgBlob!, filename);
    const signal = AbortSignal.timeout(LONGEST_UPLOAD);
    const arrived = await fetch(access.host, { method: 'POST', body: form, signal }).then(
      (response) => response.ok,
      () => false,
    );
    return arrived ? key : '';
  }
}
