import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { CommonService } from '../common.service';
import { HttpUtil } from '../http-util';
import { MyMessageService } from './my-message.service';

type TargetParam = Record<string, unknown> & { messageId?: string; pushId?: string; userId?: string };

interface PushExtras {
  targetUrl?: string;
  /** A record or its JSON text. */
  targetParam?: TargetParam | string;
}

/** A tapped notification: its target stands in `extras` or, without them, at its top. */
export interface PushNotification extends PushExtras {
  extras?: PushExtras;
}

/** Opens what a tapped notification points to, and marks its message as read. */
@Injectable({ providedIn: 'root' })
export class PushOpener {
  private readonly http = inject(HttpUtil);
  private readonly messages = inject(MyMessageService);
  private readonly common = inject(CommonService);
  private readonly router = inject(Router);

  open(notification: PushNotification): void {
    const { extras } = notification;
    const { targetUrl, targetParam } = extras ?? notification;
    const param = readParam(targetParam);
    if (!targetUrl) void this.router.navigateByUrl('/tabs/information');
    else if (!extras || this.isForThisUser(param)) this.common.jumpPage(param, targetUrl);
  }

  private isForThisUser(param: TargetParam): boolean {
    const userId = this.http.getUserAccess()?.userId;
    void this.messages.readMessage({
      messageId: param.messageId || '',
      userId,
      messageIdList: [],
      pushId: param.pushId || '',
    });
    // Some of the platform's services send ids as numbers.
    return !param.userId || String(param.userId) === userId;
  }
}

/** Parameters that can't be read count as none: the target opens without them. */
function readParam(param: PushExtras['targetParam']): TargetParam {
  try {
    return (typeof param === 'string' ? JSON.parse(param || '{}') : param) ?? {};
  } catch {
    return {};
  }
}
