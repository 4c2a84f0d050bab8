import { Component, computed, effect, inject, input, signal, untracked, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { SpecNode } from '../../../api/product';
import type { ProductRequest, SellerProduct } from '../../../api/selling';
import { BelongType } from '../../core/constants';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { pause } from '../../core/pause';
import { holdsInput } from '../../core/unsaved-input';
import { Begun } from '../../shared/forms/begun';
import { problemOf } from '../../shared/forms/field';
import { FormUploads } from '../../shared/forms/form-uploads';
import { Forms } from '../../shared/forms/forms';
import { RestingButton } from '../../shared/forms/resting-button.directive';
import { FormRows } from '../../shared/forms/rows/form-rows';
import { give } from '../../shared/forms/rows/row';
import { LoadState } from '../../shared/loading/load-state';
import { loaded } from '../../shared/loading/loaded';
import { onShownAgain } from '../../shared/loading/shown-again';
import { ImgService } from '../../shared/media/img.service';
import { ImagePickersModule } from '../../shared/media/pickers/image-pickers.module';
import type { PicturePicker } from '../../shared/media/pickers/picture-picker';
import { PageHeader } from '../../shared/page-header/page-header';
import { StaticLists } from '../../shared/static-lists';
import { Tabs } from '../../shared/widgets/tabs';
import { NamesSheet } from '../names-sheet';
import { Saved } from '../../shared/loading/saved';
import { coloursOf, picturesState, readStandards, type SpecTree, withPicturesOf } from '../standards/spec-tree';
import { StandardPreviewComponent } from '../standards/standard-preview.component';
import { StandardSelectorComponent } from '../standards/standard-selector.component';
import { ColourPictures } from './colour-pictures';
import { Duplicates } from './duplicates';
import { classValues } from './goods-class';
import { ProductStore } from './product-store';
import { buyerOf } from './product-facts';
import { newProduct, productRequest, putawayForm, storedProduct } from './putaway-form';
import { PutawayRows, shortForm } from './putaway-rows';
import { SectionTabs } from './section-tabs';

const REST_TIME = 4000;
/** How long the user reads that his change is stored, in ms. */
const LAST_LOOK = 500;
const PRODUCT = { belongType: BelongType.Product };

/** Where a seller describes a product: a new one, which he gives a price next, or one that he has. */
@Component({
  selector: 'app-newproduct-putaway',
  imports: [
    ColourPictures,
    Duplicates,
    FormRows,
    ImagePickersModule,
    IonContent,
    LoadState,
    NamesSheet,
    PageHeader,
    Forms,
    RestingButton,
    SectionTabs,
    StandardPreviewComponent,
    StandardSelectorComponent,
    Tabs,
  ],
  templateUrl: './newproduct-putaway.page.html',
  styleUrls: ['./sections.scss', './newproduct-putaway.page.scss'],
})
export default class NewproductPutawayPage {
  /** Without it a new product begins. */
  readonly productId = input<string>();
  /** "modify" for those who come from the product and go back to it. */
  readonly pageAction = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly lists = inject(StaticLists);
  private readonly images = inject(ImgService);
  private readonly uploads = inject(FormUploads);
  private readonly products = inject(ProductStore);
  private readonly saved = inject(Saved);
  private readonly sheet = viewChild.required(NamesSheet);
  private readonly duplicates = viewChild(Duplicates);
  protected readonly saving = new OneAtATime();

  protected readonly views = [
    { text: '简略版', value: 'concise' },
    { text: '标准版', value: 'standard' },
  ] as const;
  protected readonly putaweyType = signal<'concise' | 'standard'>('concise');
  protected readonly sections = ['基本信息', '商品规格', '商品图片'];
  protected readonly restTime = REST_TIME;

  private readonly begun = new Begun();
  /** What there is to begin with. */
  private readonly knownId = computed(() => this.productId() || this.begun.id);
  protected readonly product = loaded(
    () => this.knownId() || undefined,
    (productId) => this.products.load(productId),
  );
  protected readonly form = putawayForm();
  private readonly allRows = inject(PutawayRows).of(this.form, this.sheet, () => this.checkCode());
  protected readonly rows = computed(() =>
    this.putaweyType() === 'standard' ? this.allRows : shortForm(this.allRows),
  );
  /** The form holds what it begins with. */
  protected readonly isFilled = signal(false);
  protected readonly showsColours = signal(false);

  /** The product's id, as soon as it has one. */
  private storedId?: string;
  /** Stands for what is described: the next product is another one. */
  private writing = {};
  private knownStandards?: SpecTree;
  /** Colours that have or had a picture here, the latest first: one that is chosen again gets it back. */
  private colours: SpecNode[] = [];

  constructor() {
    holdsInput(() => this.form.dirty);
    effect(() => {
      const product = this.product.value();
      const isNew = !this.knownId();
      untracked(() => {
        if (isNew) this.begin();
        else if (!product) this.isFilled.set(false);
        // Whoever has to sign in again on the way finds what he had set.
        else if (!this.isFilled()) this.beginWith(product);
      });
    });
    // Whoever has left the list of suppliers to note one goes on choosing.
    const suppliers = this.allRows.find(({ label }) => label === '供应商')!;
    onShownAgain(() => this.saved.take('supplier') && suppliers.fill());
  }

  protected get standards(): SpecTree {
    return this.form.controls.standards.value;
  }

  protected get hadAddTypeImg(): string {
    return picturesState(coloursOf(this.standards));
  }

  protected afterSelectStandards([text]: string[]): void {
    give(this.form.controls.standards, withPicturesOf(this.colours, readStandards(text) ?? []));
  }

  protected openColours(): void {
    if (this.standards.length) this.showsColours.set(true);
    else void this.dialogs.showToast('请先添加商品规格');
  }

  protected takePicture(colour: SpecNode): void {
    this.colours = [colour, ...this.colours];
    give(this.form.controls.standards, withPicturesOf(this.colours, this.standards));
  }

  protected async chooseVideo(): Promise<void> {
    const { video } = this.form.controls;
    const choose = () => this.images.selectVideo();
    const change = { 更换视频: choose, 删除视频: async () => '' };
    const film = await (video.value ? this.dialogs.follow('介绍视频', change) : choose());
    // It is stored with the product, as its pictures are.
    if (film !== undefined) give(video, film);
  }

  /** Ahead of the product, which brings with it whatever isn't stored by then. */
  protected savePictures(picker: PicturePicker): void {
    void picker.uploadFileMultipleFormData(PRODUCT);
  }

  protected save(): void {
    void this.saving.run(async () => {
      const isHere = this.pages.mark();
      await this.nameClass();
      const problem = problemOf(this.form);
      const user = this.http.getUserAccess();
      if (problem || !user) {
        void this.dialogs.showToast(problem ?? '登录失效，请重新登录');
        return pause(REST_TIME);
      }
      if (!(await this.uploads.store(this.form, PRODUCT))) return;
      const request = productRequest(this.form.getRawValue(), user, this.storedId, this.knownStandards);
      const productId = await this.products.save(request, this.writing);
      if (productId === undefined) return;
      this.storedId = productId;
      if (!this.productId()) this.begun.becomes(productId);
      this.form.markAsPristine();
      const product = this.product.value();
      const handedOn = product && this.products.resubmitOffer(product, request);
      // The product's page then tells what has become of the offer.
      if (this.pageAction() === 'modify') await Promise.all([pause(LAST_LOOK), handedOn]);
      if (isHere()) await this.leave(request);
    });
  }

  private async leave({ productName, productCode, specificationJson, briefPath }: ProductRequest): Promise<void> {
    if (this.pageAction() === 'modify') return this.pages.back('/productManage/productSearchPage');
    if (!this.storedId) return this.dialogs.showToast('请先保存数据');
    await this.pages.open('/productManage/priceSettingsPage', {
      ...{ pageAction: 'priceSetting-new', productname: productName, productcode: productCode },
      ...{ productid: this.storedId, standards: specificationJson, briefPath: briefPath ?? '' },
      putaweyType: this.putaweyType(),
    });
  }

  /** A number without a name is the name too. */
  private checkCode(): void {
    const { productCode, productName } = this.form.controls;
    if (!productName.value) productName.setValue(productCode.value);
    void this.duplicates()?.check(productCode.value);
  }

  private begin(): void {
    this.form.reset(newProduct(this.http.getUserAccess()));
    this.storedId = this.knownStandards = undefined;
    this.writing = {};
    this.colours = [];
    this.isFilled.set(true);
  }

  private beginWith(product: SellerProduct): void {
    const values = storedProduct(product);
    this.form.reset(values);
    this.storedId = product.productId;
    this.knownStandards = values.standards;
    this.colours = coloursOf(values.standards);
    this.isFilled.set(true);
    void this.nameClass();
    void this.nameBuyer();
  }

  /** A stored class comes by its names alone. Does nothing once its values are known. */
  private async nameClass(): Promise<void> {
    const { goodsClass } = this.form.controls;
    const isNamed = () => !goodsClass.value.obj || !!goodsClass.value.value;
    if (isNamed()) return;
    const { success, data } = await this.lists.classTree();
    if (isNamed()) return;
    if (!success || !data.length) return this.dialogs.showToast('查询失败！');
    const { obj } = goodsClass.value;
    goodsClass.setValue({ obj, value: classValues(data, obj) });
  }

  /** Somebody who is a buyer himself looks after what nobody else does. */
  private async nameBuyer(): Promise<void> {
    const { buyer } = this.form.controls;
    const { success, data } = await this.http.getData('user/userspecial/queryspecialuserinfo');
    if (!success || buyer.dirty) return;
    const id = buyer.value.userSpecialId ?? this.http.viewer();
    const found = buyerOf(data, id);
    if (found) buyer.setValue(found);
  }
}
