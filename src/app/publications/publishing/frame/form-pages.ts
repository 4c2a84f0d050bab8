import { inject, Injectable } from '@angular/core';
import { HttpUtil } from '../../../core/http-util';
import { Pages } from '../../../core/pages';
import type { Way } from '../../../shared/forms/rows/row';

/** Whom to call about a publication. Both are empty where nobody is named yet. */
export interface Contact {
  name: string;
  tel: string;
}

/** The path of a picture. The row only shows that there is one. */
const uploaded = (fill: Way<string, void>['fill']): Way<string, void> => ({
  hint: '请上传',
  icon: 'image-outline',
  words: (path) => path,
  fill,
});

/** The pages on which forms for publications get something. Each gives what the form has from then on. */
@Injectable({ providedIn: 'root' })
export class FormPages {
  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);

  readonly banner = uploaded((path) => this.askForBanner(path));
  readonly albumCover = uploaded((path) => this.askForBanner(path, 'albumBanner'));
  readonly logo = uploaded(async (logoPathData) => {
    const query = { ...this.company, logoPathData };
    return (await this.pages.ask('/company-demand-publish/upload-logo', query, 'LogoMadalPagepCallback')) ?? undefined;
  });
  readonly contact: Way<Contact, void> = {
    hint: '请填写',
    words: ({ name, tel }) => name && tel && '已填写',
    fill: ({ name, tel }) => {
      const msg = { name: name || null, tel: tel || null };
      return this.pages.ask('/company-demand-publish/contact-info', { msg }, 'ContactInfoCallBack');
    },
  };

  /** Paths joined by ",". */
  pictures(paths: string): Promise<string> {
    const query = { ...this.company, bannerPathData: paths };
    return this.pages.ask('/company-demand-publish/upLoad-activeImgs', query, 'popCallbackUploadActiveImgPage');
  }

  /** The type says how long the text may be, and whether it may be empty. */
  async text(
    title: string,
    pageType: 'albumAbstract' | 'infoContent',
    content: string,
    topic = 'callBackContent',
  ): Promise<string> {
    const query = { title, pageType, placeholder: '请输入文字描述……', content: { text: content } };
    return (await this.pages.ask('/company-demand-publish/fill-content', query, topic)).value;
  }

  private async askForBanner(bannerPathData: string, type?: 'albumBanner'): Promise<string | undefined> {
    const query = { ...this.company, bannerPathData, type };
    const path = await this.pages.ask('/company-demand-publish/upload-banner', query, 'BannerMadalPagepCallback');
    return path ?? undefined;
  }

  private get company(): { companyId?: string; companyType?: string } {
    const { companyId, companyType } = this.http.getUserAccess() ?? {};
    return { companyId, companyType: companyType === undefined ? undefined : String(companyType) };
  }
}
