import type { ServerConstants } from '../../core/server-constants';

/** What new users get in cash coupons, in yuan; undefined where that can't be had. */
export async function newUserBonus(constants: ServerConstants): Promise<number | undefined> {
  const home = await constants.json<{ makeMoneyPageMsg?: { newUserRegValue?: number } }>('APP_HOME_CONSTANT');
  return home && Math.max(0, Number(home.makeMoneyPageMsg?.newUserRegValue) || 0);
}

/** What an invitation to the platform says. */
export function invitation(bonus = 0): { title: string; digest: string } {
  const title = '服装工厂现货直供平台，支持一件代发!';
  const digest = '工厂直供、ODM设计贴牌、优质档口，源头供应！';
  if (!bonus) return { title, digest };
  return { title: `${title}注册送${bonus}现金券`, digest: `注册送${bonus}现金券！一件也可拿货！${digest}` };
}
