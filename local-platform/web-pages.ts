import { randomUUID } from 'node:crypto';
import type { Content } from './client-files';
import type { Data } from './data';

/** A plain page of the platform's web site. */
export const html = (title: string, body: string): Content => ({
  headers: { 'content-type': 'text/html; charset=utf-8' },
  body: Buffer.from(`<!doctype html><html lang="zh"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title>
<style>body{font:16px/1.8 system-ui,"Noto Sans CJK SC",sans-serif;color:#333;max-width:40em;margin:0 auto;padding:1em 1.2em}h1{font-size:1.3em}a{color:#ed4861}</style>
<h1>${title}</h1>${body}</html>`),
});

export const moved = (location: string): Content => ({ status: 302, headers: { location }, body: Buffer.alloc(0) });

const rules: Record<string, [title: string, text: string]> = {
  user_service_agreement: [
    'Tamsora用户服务协议',
    '本页是本地平台上的示例协议。使用平台即表示您同意按约定进货、付款和收货。',
  ],
  privacy_policy: ['隐私政策', '本页是本地平台上的示例政策。本地平台只在内存里保存演示数据，停止后即清空。'],
  cost_settlement_service_rule: [
    'Tamsora结算协议',
    '平台在每月10日和25日审核提现申请，代扣个人所得税后付到会员本人的银行卡。',
  ],
  rules_list: ['Tamsora规则', '拼单、团杀、秒杀和批量的规则见商品详情页。'],
};

const freight = html(
  '运费说明',
  '<p>运费按卖家分别计算：同省8元，跨省12元，偏远地区25元，港澳台暂不支持配送。订单满额或新人首单可免运费。</p>',
);

/** The platform's plain web pages, under "html/rules/". */
export function rulePage(path: string): Content | undefined {
  const [title, text] = rules[/^rules\/(\w+)\.html$/.exec(path)?.[1] ?? ''] ?? [];
  return title && text ? html(title, `<p>${text}</p>`) : undefined;
}

/**
 * The web edition, which shared links lead to: here it is the client itself. WeChat's authorisation, which wraps those
 * links on cards, sends its visitor straight on.
 */
export function webEdition(path: string, query: URLSearchParams, { invitations }: Data): Content | undefined {
  if (path.startsWith('html/')) return rulePage(path.slice(5));
  if (path.endsWith('freight.html')) return freight;
  const target = query.get('redirect_uri');
  if (path.startsWith('wechat-authorize') && target) {
    const { pathname, search } = new URL(target, 'http://localhost');
    return moved(pathname + search);
  }
  // Who was invited registers in the client, which knows nothing of invitations: the browser brings this one along.
  if (path.endsWith('new-user-registration')) {
    const invitation = randomUUID();
    invitations.set(invitation, query.get('userCode') ?? '');
    const { headers, ...page } = moved('/security/phone-register');
    return {
      ...page,
      headers: { ...headers, 'set-cookie': `invitation=${invitation}; Path=/; HttpOnly; SameSite=Lax` },
    };
  }
  return moved(`/${path.replace(/^(web-edition)?\/*/, '')}${query.size ? `?${query}` : ''}`);
}
