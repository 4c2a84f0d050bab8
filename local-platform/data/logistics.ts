/*
 * Unpacks one text list of carriers into the records that `createLogisticsCompanies` returns, each
 * with a name, a code and an id counted from its place in the list.
 */
import type { LogisticsCompany } from '../../src/api/after-sale';
import { idOf } from './ids';

/**
 * A comma with white space after it parts the firms, so a line break there does too. Within a firm
 * the single space parts name from code, so neither may contain one.
 */
const firms = `顺丰速运 shunfeng, 申通快递 shentong, 圆通速递 yuantong, 中通快递 zhongtong, EMS ems, 天天快递 tiantian,
德邦物流 debangwuliu, 京东物流 jd, 安能物流 annengwuliu, 百世快递 huitongkuaidi, 百世快运 baishiwuliu, D速快递 dsukuaidi,
DHL dhl, 大田物流 datianwuliu, FedEx fedex, 丰网速运 fengwang, 国通快递 guotongkuaidi, 共速达 gongsuda,
汇森速运 huisenky, 极兔速递 jtexpress, 佳吉快运 jiajiwuliu, 加运美 jiayunmeiwuliu, 跨越速运 kuayue,
龙邦速递 longbanwuliu, 联昊通 lianhaowuliu, 民航快递 minghangkuaidi, 能达速递 ganzhongnengda, OCS ocs,
品骏快递 pjbest, 全峰快递 quanfengkuaidi, 全一快递 quanyikuaidi, 如风达 rufengda, 日日顺物流 rrs, 速尔快递 suer,
盛辉物流 shenghuiwuliu, 天地华宇 tiandihuayu, TNT tnt, UPS ups, USPS usps, 万家物流 wanjiawuliu,
新邦物流 xinbangwuliu, 信丰物流 xinfengwuliu, 韵达快递 yunda, 优速快递 youshuwuliu, 邮政快递包裹 youzhengguonei,
宅急送 zhaijisong, 中铁快运 zhongtiewuliu, 中邮物流 zhongyouwuliu`;

/** The firms that sellers can send their parcels with. */
export const createLogisticsCompanies = (): LogisticsCompany[] =>
  firms.split(/,\s+/).map((firm, index) => {
    const [logisticsCompanyName, logisticsCompanyNumber] = firm.split(' ');
    // Ids start at 1 and follow the order of the text, so a firm put in the middle shifts the ids
    // of those after it.
    return { manageId: idOf(79, index + 1), logisticsCompanyName, logisticsCompanyNumber };
  });
