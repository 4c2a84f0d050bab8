/*
 * Builds the rows of the product form, tying each label to one control and to the way its value is
 * found: typing, a fixed choice, a list from the platform or a page that opens for choosing. The
 * rows write into the controls of the form they are given, while the list of ages is shared by all
 * forms. Choosing has effects beyond its own row: a class also sets the weight, and class and
 * supplier are remembered for the next new product. Lists that can't be had end in a toast and
 * leave the value undefined.
 */
import { inject, Injectable, signal } from '@angular/core';
import type { ApiResult } from '../../core/api-result';
import type { Option } from '../../core/constants';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { reasonOf } from '../../core/reason-of';
import { isOperator } from '../../core/session/user-access';
import { severalOf } from '../../shared/forms/form-part';
import { give, oneOf, picked, type Row, typed } from '../../shared/forms/rows/row';
import { StaticLists } from '../../shared/static-lists';
import type { NamesSheet } from '../names-sheet';
import { chosenFrom } from '../chooser';
import { forgetSupplier, rememberSupplier } from '../suppliers/latest-supplier';
import SupplierListPage from '../suppliers/supplier-list.page';
import { codeOf, counted } from '../ways';
import BuyerListPage from './buyer-list.page';
import CategorySelectPage from './category-select.page';
import { type ChosenClass, rememberClass } from './goods-class';
import { buyerText } from './product-facts';
import type { PutawayForm } from './putaway-form';

const LONGEST = 50;

const displays: Option<string>[] = [
  { text: '显示供应商', value: '1' },
  { text: '显示企业', value: '3' },
  { text: '均不显示', value: '2' },
];

/** These are left out of the short form. What they hold is stored all the same. */
const furtherRows = new Set([
  '适用年龄',
  '设计风格',
  '季节',
  '版型',
  '热门元素',
  '买手',
  '供应商款号',
  '显示供应商或企业',
  '是否设置详情图间隙',
]);

/**
 * Rows are matched by label, so a label changed in `of` but not in the set above would turn up in
 * the short form. The order stays as it was.
 */
export const shortForm = (rows: Row<void>[]): Row<void>[] => rows.filter(({ label }) => !furtherRows.has(label));

/** What a seller says of a product, row by row, and where each row gets its value from. */
@Injectable({ providedIn: 'root' })
export class PutawayRows {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly lists = inject(StaticLists);
  /**
   * Filled by loadAges and read by the age row through the signal, so ages that arrive after the
   * rows were built still reach it.
   */
  private readonly ages = signal<Option<string>[]>([]);

  /** For an empty form. `sheet` lies on its page; `codeLeft` is told when the user has typed a product number. */
  of({ controls }: PutawayForm, sheet: () => NamesSheet, codeLeft: () => void): Row<void>[] {
    // Not awaited, so the rows are there at once. A failure stays silent here; the age row asks
    // again when it is tapped and tells the user then.
    void this.loadAges();
    const text = (label: string, control: typeof controls.material, hint: string) =>
      typed(label, control, LONGEST, { hint });
    const code = (title: string, options: () => Option<string>[]) => codeOf(this.dialogs, title, options);
    const age = code('适用年龄', this.ages);
    // Read once, when the rows are built. It decides between all three displays and only the one
    // with value '3'.
    const isForOperator = isOperator(this.http.getUserAccess());
    return [
      typed('商品编号', controls.productCode, LONGEST, { hint: '请输入商品编号、款号', left: codeLeft }),
      text('商品名称', controls.productName, '建议包含品名、面料、风格、分类'),
      picked('品类', controls.goodsClass, {
        hint: '请选择',
        words: ({ obj }) => obj,
        fill: async (known) => {
          const chosen = await this.chooseClass(known);
          // The weight follows the class: a new choice overwrites what was typed, and a class
          // without a weight empties the field. Leaving without a choice keeps it.
          if (chosen) controls.itemWeight.setValue(String(chosen.weight ?? ''));
          return chosen;
        },
      }),
      picked('适用年龄', controls.age, {
        ...age,
        fill: async (known) => {
          // Waits for the list before the choice opens, as `age` takes its options from the signal
          // that loadAges sets. On failure `void` makes the result undefined after the toast.
          const ages = await this.loadAges();
          return ages.success ? age.fill(known) : void this.dialogs.showToast(reasonOf(ages));
        },
      }),
      picked('设计风格', controls.productStyle, {
        hint: '请选择',
        // The control holds the names joined by commas; only the display has spaces, so 'a,b'
        // reads 'a  b'.
        words: (names) => names.replaceAll(',', '  '),
        fill: async (names) => {
          const styles = await this.lists.options('design_style');
          if (!styles.success) return void this.dialogs.showToast(reasonOf(styles));
          const options = styles.data.map(({ name }) => name);
          // The names held so far are handed to the sheet only while the control isn't dirty.
          // After a change by the user it gets an empty list.
          return sheet().choose(options, controls.productStyle.dirty ? [] : severalOf(names));
        },
      }),
      typed('单件重量', controls.itemWeight, 10, { hint: '保留两位小数', money: true }),
      text('单位', controls.productUnit, '如件、双、条、打'),
      picked(
        '季节',
        controls.season,
        code('季节', () => counted('春', '夏', '秋', '冬')),
      ),
      text('面料', controls.material, '请输入面料材质成分'),
      picked(
        '版型',
        controls.model,
        code('版型', () => counted('宽松', '标准', '修身', '紧身')),
      ),
      text('热门元素', controls.hotElement, '请输入热门元素'),
      picked('买手', controls.buyer, {
        hint: '请选择',
        words: (buyer) => buyerText(buyer, ' --- '),
        // Only the id goes to the page, as a stored product brings no name. Without an answer the
        // result is undefined.
        fill: async ({ userSpecialId: buyerId }) =>
          (await chosenFrom(this.dialogs, BuyerListPage, { buyerId }))?.object,
      }),
      {
        ...picked('供应商', controls.supplier, {
          hint: '请选择',
          words: ({ supplierName }) => supplierName ?? '',
          fill: async ({ supplierCode: activeSupplierCode }) => {
            const query = { isChoice: true, activeSupplierCode };
            const item = (await chosenFrom(this.dialogs, SupplierListPage, query))?.item;
            // Only a real choice is remembered, so closing the page leaves the earlier supplier
            // for the next new product.
            if (item) rememberSupplier(item);
            return item;
          },
        }),
        // Emptying the row has to drop the remembered supplier as well, or the next new product
        // could begin with the one just removed.
        clear: () => {
          give(controls.supplier, {});
          forgetSupplier();
        },
      },
      text('供应商款号', controls.supplierProductCode, '填写供应商款号'),
      text('拿货价', controls.purchasePrice, '填写拿货价'),
      picked(
        '显示供应商或企业',
        controls.supplierDisplay,
        codeOf(
          this.dialogs,
          '显示供应商或企业',
          () => (isForOperator ? displays : displays.filter(({ value }) => value === '3')),
          '点击选择',
        ),
      ),
      oneOf('是否设置详情图间隙', controls.picGapFlag, {
        options: [
          { name: '显示', value: 1 },
          { name: '不显示', value: 0 },
        ],
      }),
    ];
  }

  /**
   * Undefined stands both for a tree that couldn't be had, which is told in a toast, and for a
   * page left without a choice, which isn't.
   */
  private async chooseClass({ obj: goodsClass }: ChosenClass): Promise<ChosenClass | undefined> {
    const { success, data: categories } = await this.lists.classTree();
    if (!success) return void this.dialogs.showToast('查询失败！');
    const chosen = await chosenFrom(this.dialogs, CategorySelectPage, { goodsClass, categories });
    if (!chosen) return undefined;
    const { obj, value, weight } = chosen;
    rememberClass({ obj, value, weight });
    // Only these three fields go into the control, whatever else the page returns, and they are
    // the same as those remembered.
    return { obj, value, weight };
  }

  private async loadAges(): Promise<ApiResult<unknown>> {
    const ages = await this.lists.options('range_age');
    // A failed try leaves the ages of an earlier one in place. The reply goes back whole, so that
    // the caller can tell the reason.
    if (ages.success) this.ages.set(ages.data.map(({ name, value }) => ({ text: name, value })));
    return ages;
  }
}
