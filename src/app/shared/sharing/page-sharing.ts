import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import type { ShareCodes } from '../../../api/user';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { reasonOf } from '../../core/reason-of';
import { ShareCopies } from '../media/share-copies';
import { hasLink, queryValue, webAddress, withoutSharer, withUserCode } from './share-address';
import type { ShareInputs, ShareType, ShareTheme } from './share-kinds';
import { ShareSheet } from './share-sheet';
import { type Thumbnails, thumbnailsOf } from './thumbnails';

export interface ShareOptions {
  title: string;
  digest?: string;
  /** Pages with a kind come with posters. */
  kind?: ShareType;
  /** Stored path or address of the picture on the cards that other apps show. The logo without it. */
  picture?: string | null;
  /** Shows the upper left square of the picture instead of the whole. */
  corner?: boolean;
  /** Stored paths or addresses of what the posters show. */
  pictures?: string[];
  /** Where the web edition shows the page, such as "/tabs/index"; the page's own route without it. */
  route?: string;
  /** The whole address, for pages that the web edition has elsewhere. */
  address?: (codes: ShareCodes) => string;
  /** The mini program's page with its query. The sharer's code is added. */
  miniPath?: string;
  /** A product's themes, description and detail pictures. */
  themes?: ShareTheme[];
  detailMsg?: string;
  detailPictures?: string[];
}

const LOGO = 'assets/icon/tmsr_logo.jpg';
/** How long (in ms) a card waits for its picture. */
const PATIENCE = 5000;

/** Makes ready what the share sheet needs, and opens it. `CommonUtil` loads it when it is needed. */
@Injectable({ providedIn: 'root' })
export class PageSharing {
  private readonly http = inject(HttpUtil);
  private readonly router = inject(Router);
  private readonly dialogs = inject(Dialogs);
  private readonly copies = inject(ShareCopies);

  /** `page` is the route on which the user has tapped: nothing opens once he has left it. */
  async share(options: ShareOptions, page: string): Promise<void> {
    if (this.router.url !== page || this.router.currentNavigation()) return;
    const kind = options.kind ?? '';
    const componentProps = {
      arriving: this.inputs(options, page),
      controls: 4 + Number(!!kind) + Number(kind === 'product') + Number(hasLink(kind, options.route ?? page)),
    };
    await this.dialogs.modal({ component: ShareSheet, componentProps, cssClass: 'see-through' });
  }

  /** What the sheet needs. Why it can't be had is said. */
  private async inputs(options: ShareOptions, page: string): Promise<Partial<ShareInputs> | undefined> {
    const { picture, miniPath } = options;
    // A card may do without one.
    const thumbnails = this.thumbnails(picture, options.corner).catch(() => ({ link: '', mini: '' }));
    const userId = this.http.getUserAccess()?.userId;
    const reply = await this.http.getData('user/security/sharecode', { userId });
    if (!reply.success) {
      if (this.router.url === page) void this.dialogs.showToast(reasonOf(reply));
      return undefined;
    }

    const inputs: Partial<ShareInputs> = {
      url: options.address?.(reply.data) ?? withUserCode(webAddress(routeOf(options, page)), reply.data.userCode),
      title: options.title,
      digest: options.digest,
      pic: thumbnails.then(({ link }) => link),
      shareMiniPic: thumbnails.then(({ mini }) => mini),
      goodPic: options.pictures,
      shareType: options.kind,
      userCode: reply.data.userCode,
      detailPic: options.detailPictures,
      detailMsg: options.detailMsg,
      miniPath: miniPath && withUserCode(withoutSharer(miniPath), reply.data.userCode),
      themelist: options.themes,
    };
    // What isn't given keeps its default.
    return Object.fromEntries(Object.entries(inputs).filter(([, value]) => value !== undefined));
  }

  /** The pictures of the page's cards in other apps: of the logo where the page has none that loads in time. */
  private async thumbnails(picture?: string | null, corner = false): Promise<Thumbnails> {
    const late = new Promise<string>((done) => setTimeout(done, PATIENCE, ''));
    const copy = picture && (await Promise.race([this.copies.copy(picture).catch(() => ''), late]));
    return copy ? thumbnailsOf(copy, { corner }) : thumbnailsOf(LOGO, { asPng: true });
  }
}

function routeOf({ kind, route }: ShareOptions, page: string): string {
  const shared = withoutSharer(route ?? page);
  // The storefront knows suppliers by their code alone; the sheet and the web edition want it said.
  const isSupplier = kind === 'supplier' && !queryValue(shared, 'type') && queryValue(shared, 'supplierCode');
  return isSupplier ? `${shared}&type=supplier` : shared;
}
