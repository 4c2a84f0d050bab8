/*
 * Shows the ordered goods of one seller, and leads from them to a product's page or into a chat
 * with that seller. The parent hands in the group, from which the chat also takes the seller's id
 * and name. Both ways out are started without waiting for their end, while the wish to phone is
 * only passed up to the parent. Several imported helpers are held as fields because a template
 * reaches nothing but members of its class.
 */
import { Component, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { callOutline, chatbubbleEllipsesOutline, storefrontOutline } from 'ionicons/icons';
import type { TruckGoods } from '../../../api/order';
import { PriceMode } from '../../../api/product';
import { Pages } from '../../core/pages';
import { isSoldBy, modeTag } from '../../shared/goods/price-mode';
import { specText } from '../../shared/goods/spec-text';
import { ResizeImgDirective } from '../../shared/media/resize-img.directive';
import { OpenChat } from '../../shared/messages/open-chat';
import { fullMoney } from '../../shared/text/numbers';
import type { OrderedGroup, OrderedItem } from './order-goods';

/** What is ordered from one seller, with what the buyer has to tell him. */
@Component({
  selector: 'app-ordered-goods',
  templateUrl: './ordered-goods.html',
  styleUrl: './ordered-goods.scss',
  imports: [IonIcon, ResizeImgDirective],
})
export class OrderedGoods {
  /** The remark is written into it. */
  readonly group = input.required<OrderedGroup>();
  /**
   * Carries no value: the parent knows which group it has bound here.
   */
  readonly callPhone = output<void>();

  private readonly pages = inject(Pages);
  private readonly chat = inject(OpenChat);
  protected readonly modeTag = modeTag;
  protected readonly specText = specText;

  /**
   * Ionicons finds these icons by name only once they are registered; callOutline is then known as
   * call-outline.
   */
  constructor() {
    addIcons({ callOutline, chatbubbleEllipsesOutline, storefrontOutline });
  }

  protected readonly fullMoney = fullMoney;
  protected readonly hasSpecPrices = (item: OrderedItem): boolean => isSoldBy(PriceMode.SPEC_PRICE, item);
  /**
   * Only spot goods can be short here: for an item sold in another mode the row's outOfStock mark
   * is passed over.
   */
  protected readonly isShort = (item: OrderedItem, row: TruckGoods): boolean =>
    isSoldBy(PriceMode.SPOT_GOODS, item) && !!row.outOfStock;

  protected productDetail(itemId: string): void {
    void this.pages.open('/product/productDetail', { itemId, backHref: '/place-order/confirm-order' });
  }

  /**
   * Renames the item's fields to those that the chat takes for its product: productName to name,
   * briefPath to avatar, price to showPrice. The logo comes from the item, but the seller's id and
   * name from the group.
   */
  protected goWebChat({
    itemId,
    productName: name,
    briefPath: avatar,
    price: showPrice,
    companyLogo,
  }: OrderedItem): void {
    const { goodsCompanyId: companyId, goodsCompanyName: companyName } = this.group();
    void this.chat.openChat(
      { companyId, companyName, companyLogo },
      {
        only: 'others',
        product: { itemId, name, avatar, showPrice },
        source: {
          chatSourceType: 2,
          idType: 'studioId',
          url: 'StudioDetailComponent',
          item: { nickName: companyName, avatar: '' },
        },
      },
    );
  }
}
