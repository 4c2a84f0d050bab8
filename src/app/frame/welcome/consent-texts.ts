const POINTS = [
  '1.为向您提供交易功能，我们会收集、使用必要的订单信息，以便顺利完成支付、物流配送、售后服务；',
  '2.为了提供给您更加优质和个性化的服务，我们会收集或使用您的搜索、浏览与购买等信息；',
  '3.基于您的授权我们可能会获取您的设备、存储等信息，您有权拒绝或取消授权；',
  '4.我们会采取先进的安全措施保护您的信息安全；',
  '5.未经您同意，我们不会从第三方获取、共享或向其提供您的信息；',
  '6.您可以查询、更正、删除您的个人信息，我们也提供账户注销、投诉的渠道。',
];

const INTRODUCTION =
  '欢迎来到Tamsora！我们依据监管要求更新了' +
  '<a class="alert-meg-blue-user"> 《用户协议》、</a><a class="alert-meg-blue"> 《隐私政策》 </a>，特向您说明如下：';

/** The consent alert's message, as markup. */
export const CONSENT_HTML = [INTRODUCTION, ...POINTS].map((text) => `<p class="alert-meg">${text}</p>`).join('');

/** What the welcome page says over its picture: two blocks, the first line of each larger. */
export const SLOGANS = [
  ['跑批发市场?', '款式太市场不好卖', '雇买手/花路费成本高', '二批/三批/代理加价高'],
  ['线上一级批发', '成本低、利润高、新款多', '小店也能拿到名师设计款', '专业买手、设计师服务'],
];

export const PROMISES = [
  { icon: 'assets/welcome/boot-img-3.png', text: '工厂直供' },
  { icon: 'assets/welcome/boot-img-4.png', text: '名师设计' },
  { icon: 'assets/welcome/boot-img-5.png', text: '独立贴牌' },
  { icon: 'assets/welcome/boot-img-6.png', text: '优质档口' },
];
