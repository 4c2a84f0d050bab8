import { inject, Injectable } from '@angular/core';
import type { ChatOrderCard, ChatProductCard } from '../../../api/chat';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { hasCompany, isIndividual, isOfOwnCompany } from '../../core/session/user-access';

/** A company to talk to. Records of companies, goods and publications can be given as they are. */
export interface ChatCounterpart {
  companyId?: string;
  companyName?: string;
  companyLogo?: string | null;
  /** The logo, as some records call it. */
  logoPath?: string | null;
  /** Gets what is written where the company has no service staff. */
  userId?: string;
}

export interface ChatOptions {
  /** What the user comes from. He finds its card in the talk, and can send it. */
  product?: ChatProductCard;
  order?: ChatOrderCard;
  /** "others" turns people of the company itself away, "companies" whoever belongs to no company. */
  only?: 'others' | 'companies';
  /** The page that the user comes from, in the platform's names: it stands in the chat's address. */
  source?: { chatSourceType: 1 | 2; idType: string; url: string; item?: { nickName?: string; avatar?: string } };
}

/** The way from any page into a talk with a company. */
@Injectable({ providedIn: 'root' })
export class OpenChat {
  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);

  /** Visitors get the sign-in page, and whoever may not write is told so. */
  async openChat(counterpart: ChatCounterpart, options: ChatOptions = {}): Promise<void> {
    if (!this.http.loginAlert()) return;
    const refusal = this.refusal(counterpart, options);
    if (refusal) return this.dialogs.showToast(refusal);

    const { companyName, companyLogo, logoPath, userId } = counterpart;
    const companyId = hasCompany(counterpart) ? counterpart.companyId : undefined;
    const { product, order, source } = options;
    await this.pages.open('/message/WebChatPage', {
      chatData: { companyId, companyName, companyLogo: (companyLogo || logoPath) ?? undefined, userId },
      ...(product && { product }),
      ...(order && { order }),
      ...(source && { ...source, item: JSON.stringify(source.item) }),
    });
  }

  private refusal(counterpart: ChatCounterpart, { only }: ChatOptions): string | undefined {
    const user = this.http.getUserAccess();
    if (only === 'others' && isOfOwnCompany(counterpart, user)) return '自己不能跟自己对话哦';
    const isOfCompany = !!user?.companyType && !isIndividual(user);
    return only === 'companies' && !isOfCompany ? '您不能留言' : undefined;
  }
}
