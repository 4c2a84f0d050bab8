/*
 * Decides which input rows the price page shows for a sale mode and for the short or the full
 * view. `priceRows` builds each row once, bound to a control of the `PriceForm`, and returns a
 * function that only picks among them. Switching mode or view therefore hides rows without
 * touching their values. Two rows also call back into the form, to bring the smallest order and
 * the days until sending into range.
 */
import type { Code } from '../../../api/call';
import { PriceMode } from '../../../api/product';
import type { ThemeChoice } from '../../core/picked';
import { give, oneOf, picked, type Row, typed, type Way } from '../../shared/forms/rows/row';
import type { PriceForm } from './price-form';
import { noTheme } from './theme-choice';

/**
 * These rows need no context of their own, hence `void`.
 */
type PriceRow = Row<void>;

/** The rows of the page in the order of its parts. */
export interface PriceRows {
  offer: PriceRow[];
  prices: PriceRow[];
  stock: PriceRow[];
  sending: PriceRow[];
  amounts: PriceRow[];
  cycle: PriceRow[];
  cycleLength: PriceRow[];
}

/** Two values, of which one always holds. */
const either = (first: [string, number], second: [string, number]) => ({
  options: [first, second].map(([name, value]) => ({ name, value })),
});

/** Gives the rows that a sale mode has, all of them or the most important ones. */
export function priceRows(
  form: PriceForm,
  ways: { mode: Way<Code, void>; themes: Way<ThemeChoice, void> },
): (mode: PriceMode, isStandard: boolean) => PriceRows {
  const { controls } = form.group;
  const price = (label: string, control: typeof controls.showPrice, hint: string) =>
    typed(label, control, 9, { money: true, hint: `${hint}(保留两位小数)` });
  const count = (label: string, control: typeof controls.showPrice) =>
    typed(label, control, 9, { digits: true, hint: `填写${label}` });

  const phone = typed('销售电话', controls.sellerPhone, 20, { hint: '请输入销售电话' });
  const mode = picked('价格模式', controls.priceMode, ways.mode);
  const themes: PriceRow = {
    ...picked('添加到专题', controls.theme, ways.themes),
    // Puts the whole empty choice in place, since this control holds an object and not a text.
    clear: () => give(controls.theme, noTheme),
  };
  // The codes differ from row to row: here 1 means no limit, while below 1 means that the stock is
  // shown.
  const limit = oneOf('是否限制库存', controls.inventoryLimit, either(['限制', 2], ['不限制', 1]));
  const shown = oneOf('是否显示库存', controls.showInventory, either(['显示', 1], ['不显示', 0]));
  const taken = oneOf('库存扣除方式', controls.reduceMethod, either(['下单扣库存', 1], ['付款扣库存', 2]));
  const days = typed('货期', controls.sendCycle, 6, {
    ...{ digits: true, hint: '请输入交货天数', unit: '天' },
    left: () => form.changeSendCycle(),
  });
  const least = typed('单笔订单最小起订量', controls.minAmount, 9, {
    ...{ digits: true, hint: '请输入数量' },
    // Adjusting the tiers marks the form as changed and may drop tiers, so it is left alone unless
    // the amount was edited.
    left: () => controls.minAmount.dirty && form.changeMinOrderNum(),
  });
  const end = oneOf('团杀结束模式', controls.endMode, either(['团杀成团结束', 1], ['团杀到期结束', 2]));
  const cycle = oneOf('是否设置循环周期', controls.isSetCycle, either(['是', 1], ['否', 2]));
  const cycleLength = typed('循环周期', controls.cycleDays, 6, { digits: true, hint: '请输入循环周期', unit: '天' });
  // Team and flash sales share the `showPrice` control under different labels, so a price typed
  // for one is still there after switching to the other.
  const ofTeamSale = [
    count('成团数量', controls.aimedNumber),
    count('成团保底数量', controls.minAimedNumber),
    price('成交价格', controls.showPrice, '输入成交价格'),
  ];
  const ofFlashSale = [
    price('原价', controls.showPrice, '输入原价'),
    price('秒杀价', controls.finalPrice, '输入秒杀价'),
  ];

  return (priceMode, isStandard) => {
    const isSoldBy = (...modes: PriceMode[]) => modes.includes(priceMode);
    // Keeps the rows whose condition holds, in the order given.
    const rows = (...choice: [row: PriceRow, isThere: boolean][]) =>
      choice.filter(([, isThere]) => isThere).map(([row]) => row);
    const isTeamSale = isSoldBy(PriceMode.GROUP_KILL);
    // A team sale in the short view, for example, gets the mode, its three sale rows, two stock
    // rows and the way it ends. The full view adds phone, theme, stock deduction and days until
    // sending.
    return {
      offer: rows([phone, isStandard], [mode, true], [themes, isStandard]),
      prices: isTeamSale ? ofTeamSale : isSoldBy(PriceMode.FLASH_SALE) ? ofFlashSale : [],
      stock: rows([limit, true], [shown, true], [taken, isStandard]),
      sending: rows([days, isStandard]),
      amounts: rows([least, isSoldBy(PriceMode.GROUP_ORDER, PriceMode.BATCH)], [end, isTeamSale]),
      cycle: rows([cycle, isSoldBy(PriceMode.GROUP_ORDER)]),
      cycleLength: rows([cycleLength, isSoldBy(PriceMode.GROUP_ORDER)]),
    };
  };
}
