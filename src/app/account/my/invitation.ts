/** What an invitation to the platform says. The bonus in yuan is what new users get in cash coupons. */
export function invitation(bonus: number | string = 0): { title: string; digest: string } {
  const title = '服装工厂现货直供平台，支持一件代发!';
  const digest = '工厂直供、ODM设计贴牌、优质档口，源头供应！';
  if (!(Number(bonus) > 0)) return { title, digest };
  return { title: `${title}注册送${bonus}现金券`, digest: `注册送${bonus}现金券！一件也可拿货！${digest}` };
}
