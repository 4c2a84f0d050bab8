/*
 * Maps a third party's record to its preview and wraps the mapping in a page component.
 * `RegistrationPreview` receives `thirdPartyPreview`, loads the record by `path` and lets `view`
 * turn it into sections and sharing data.
 */
import { Component } from '@angular/core';
import type { ThirdPartyInfo } from '../../../api/company';
import { partsOf } from '../../shared/text/words';
import { businessTypeLine } from '../company-texts';
import { contactSection, credentialSection } from './contacts';
import type { Preview } from './preview';
import { RegistrationPreview } from './registration-preview';

/**
 * Without an `introduction` form the component drops that action: a registration pending review
 * can just be revoked, and one under review offers nothing.
 */
const thirdPartyPreview: Preview<Partial<ThirdPartyInfo>> = {
  page: '/company-info/third-party/third-party-reg-preview',
  path: 'company/thirdparty/querythirdpartydetails',
  registration: '/company-info/third-party/third-party-reg',

  // There is no demand section here, so the shared digest is a fixed word. The public page is
  // addressed by `companyId`, which the record has to carry for the shared route to lead to this
  // firm.
  view: (firm) => {
    const { abbreviation, companyName, videoPath, videoPicture } = firm;
    return {
      name: abbreviation,
      banner: firm.bannerPath,
      sections: [
        {
          title: '介绍',
          tag: 'INTRODUCE',
          parts: [
            { text: firm.companyDesc, pictures: [{ path: firm.picturePath }] },
            { facts: [['业务类型：', businessTypeLine(firm.businessType)]] },
          ],
        },
        { title: '宣传视频', tag: 'VIDEO', parts: [{ film: { path: videoPath, picture: videoPicture } }] },
        { title: '形象展示图片', tag: 'SHOW', parts: [{ slides: partsOf(firm.appearence) }] },
        contactSection(firm, [
          ['企业简称：', abbreviation],
          ['企业全称：', companyName],
        ]),
        credentialSection(firm, '认证资料'),
      ],
      shared: {
        title: abbreviation,
        digest: '第三方',
        route: `/third-party/third-party-detail?companyId=${firm.companyId}`,
        picture: firm.logoPath,
      },
    };
  },
};

/** How a third party sees its registration. */
@Component({
  selector: 'app-third-party-reg-preview',
  imports: [RegistrationPreview],
  template: '<app-registration-preview [of]="firm" />',
})
export default class ThirdPartyRegPreviewPage {
  protected readonly firm = thirdPartyPreview;
}
