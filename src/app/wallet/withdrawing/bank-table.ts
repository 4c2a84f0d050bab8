/** A bank to which money can be paid. */
export interface Bank {
  /** As the card-number lookup names it; also the name of its picture in `assets/bankicon`. */
  bankCode: string;
  /** The platform's spelling. */
  bankNane: string;
  /** The first letters of the name's syllables. */
  searchText: string;
}

/**
 * One letter with its banks. Nothing sorts them: groups and banks keep the order of the text
 * below, so a new bank has to be put under its letter by hand. The bank list page uses the key for
 * its headings, their ids and the letter index.
 */
export interface BankGroup {
  key: string;
  bankList: Bank[];
}

/** Each group's letter, then its banks: code, name, first letters. */
const BANKS = `
A
AYCB 安阳银行 ayyh
ASCB 鞍山银行 asyh
ARCU 安徽省农村信用社 ahsncxys
B
BJBANK 北京银行 bjyh
BOHAIB 渤海银行 bhyh
BSB 包商银行 bsyh
BJRCB 北京农村商业银行 bjncsyyh
C
BOCY 朝阳银行 cyyh
CCQTGB 重庆三峡银行 cqsxyh
CDRCB 成都农商银行 cdnsyh
CQBANK 重庆银行 cqyh
CSRCB 常熟农村商业银行 csncsyyh
CDCB 成都银行 cdyh
CRCBANK 重庆农村商业银行 cqncsyyh
CSCB 长沙银行 csyh
BOCD 承德银行 cdyh
CBBQS 城市商业银行资金清算中心 cssyyhzjqszx
D
BOD 东莞银行 dgyh
BODD 丹东银行 ddyh
DYCB 德阳商业银行 dysyyh
DLB 大连银行 dlyh
DRCBCL 东莞农村商业银行 dgncsyyh
HKBEA 东亚银行 dyyh
DYCCB 东营市商业银行 dyssyyh
DZBANK 德州银行 dzyh
E
ORBANK 鄂尔多斯银行 eedsyh
F
FDB 富滇银行 fdyh
FJHXBC 福建海峡银行 fjhxyh
FSCB 抚顺银行 fsyh
FXCB 阜新银行 fxyh
G
BGB 广西北部湾银行 gxbbwyh
GZRCU 贵州省农村信用社 gzsncxys
NYNB 广东南粤银行 gdnyyh
GRCB 广州农商银行 gznsyh
CDB 国家开发银行 gjkfyh
GCB 广州银行 gzyh
GLBANK 桂林银行 glyh
GDRCC 广东省农村信用社联合社 gdsncxyslhs
GZB 赣州银行 gzyh
GYCB 贵阳市商业银行 gyssyyh
GDB 广东发展银行 gdfzyh
GXRCU 广西农村信用社 gxncxys
GSRCU 甘肃省农村信用社 gssncxys
H
HURCB 湖北省农村信用社 hbsncxys
NXRCU 宁夏黄河农村商业银行 nxhhncsyyh
HDBANK 邯郸银行 hdyh
HKB 汉口银行 hkyh
HZCB 杭州银行 hzyh
HSBK 衡水银行 hsyh
HBC 湖北银行 hbyh
HRXJB 华融湘江银行 hrxjyh
EGBANK 恒丰银行 hfyh
HBYCBANK 湖北银行宜昌分行 hbyhycfh
HSBANK 徽商银行 hsyh
HBHSBANK 湖北银行黄石分行 hbyhhsfh
HNRCU 河南省农村信用社 hnsncxys
HXBANK 华夏银行 hxyh
HNRCC 湖南省农村信用社 hnsncxys
HANABANK 韩亚银行 hyyh
HZCCB 湖州市商业银行 hzssyyh
BHB 河北银行 hbyh
HBRCU 河北省农村信用社 hbsncxys
J
BOJZ 锦州银行 jzyh
JXBANK 嘉兴银行 jxyh
CZRCB 江南农村商业银行 jnncsyyh
JSRCU 江苏省农村信用联合社 jssncxylhs
JNBANK 济宁银行 jnyh
JINCHB 晋城银行 jcyh
JJBANK 九江银行 jjyh
JLBANK 吉林银行 jlyh
JSB 晋商银行 jsyh
JSBANK 江苏银行 jsyh
COMM 交通银行 jtyh
JXRCU 江西省农村信用社 jxsncxys
JZBANK 晋中市商业银行 jzssyyh
JRCB 江苏江阴农村商业银行 jsjyncsyyh
JLRCU 吉林农信 jlnx
JHBANK 金华银行 jhyh
K
KORLABANK 库尔勒市商业银行 kelssyyh
KLB 昆仑银行 klyh
KSRB 昆山农村商业银行 ksncsyyh
CBKF 开封市商业银行 kfssyyh
L
LSBANK 莱商银行 lsyh
LANGFB 廊坊银行 lfyh
DAQINGB 龙江银行 ljyh
LZYH 兰州银行 lzyh
LYBANK 洛阳银行 lyyh
LSCCB 乐山市商业银行 lsssyyh
LYCB 辽阳市商业银行 lyssyyh
LSBC 临商银行 lsyh
N
NJCB 南京银行 njyh
NXBANK 宁夏银行 nxyh
NHQS 农信银清算中心 nxyqszx
NBBANK 宁波银行 nbyh
CGNB 南充市商业银行 ncssyyh
H3CB 内蒙古银行 nmgyh
NCB 南昌银行 ncyh
NHB 南海农村信用联社 nhncxyls
P
SPABANK 平安银行 payh
BOP 平顶山银行 pdsyh
SPDB 上海浦东发展银行 shpdfzyh
Q
BOQH 青海银行 qhyh
QDCCB 青岛银行 qdyh
QLBANK 齐鲁银行 qlyh
ZBCB 齐商银行 qsyh
S
SRCB 深圳农村商业银行 szncsyyh
SHRCB 上海农村商业银行 shncsyyh
SDEB 顺德农商银行 sdnsyh
SXCB 绍兴银行 sxyh
BOSZ 苏州银行 szyh
SCRCU 四川省农村信用社 scsncxys
SXRCCU 陕西信合 sxxh
SCCB 三门峡银行 smxyh
SHBANK 上海银行 shyh
SJBANK 盛京银行 sjyh
SZSBK 石嘴山银行 szsyh
SRBANK 上饶银行 sryh
SDRCU 山东农信 sdnx
T
TZCB 台州银行 tzyh
TACCB 泰安市商业银行 tassyyh
TRCB 天津农商银行 tjnsyh
TCCB 天津银行 tjyh
TCRCB 江苏太仓农村商业银行 jstcncsyyh
W
WHCCB 威海市商业银行 whssyyh
WRCB 无锡农村商业银行 wxncsyyh
WHRCB 武汉农村商业银行 whncsyyh
WZCB 温州银行 wzyh
BANKWF 潍坊银行 wfyh
URMQCCB 乌鲁木齐市商业银行 wlmqssyyh
WJRCB 吴江农商银行 wjnsyh
X
XCYH 许昌银行 xcyh
XABANK 西安银行 xayh
XTB 邢台银行 xtyh
XYBANK 信阳银行 xyyh
CIB 兴业银行 xyyh
XXBANK 新乡银行 xxyh
Y
YBCCB 宜宾市商业银行 ybssyyh
YDRCB 尧都农商行 ydnsh
YXCCB 玉溪市商业银行 yxssyyh
BOYK 营口银行 ykyh
YQCCB 阳泉银行 yqyh
YNRCC 云南省农村信用社 ynsncxys
NBYZ 鄞州银行 yzyh
Z
BOZK 周口银行 zkyh
CZBANK 浙商银行 zsyh
BOC 中国银行 zgyh
CCB 中国建设银行 zgjsyh
ZYCBANK 遵义市商业银行 zyssyyh
ZJKCCB 张家口市商业银行 zjkssyyh
ZZBANK 郑州银行 zzyh
CMB 招商银行 zsyh
CEB 中国光大银行 zggdyh
MTBANK 浙江民泰商业银行 zjmtsyyh
ZJTLCB 浙江泰隆商业银行 zjtlsyyh
ZRCBANK 张家港农村商业银行 zjgncsyyh
ZJNX 浙江省农村信用社联合社 zjsncxyslhs
CZCB 浙江稠州商业银行 zjczsyyh
CITIC 中信银行 zxyh
ZGCCB 自贡市商业银行 zgssyyh
CMBC 中国民生银行 zgmsyh
ICBC 中国工商银行 zggsyh
ABC 中国农业银行 zgnyyh
PSBC 中国邮政储蓄银行 zgyzcxyh
BZMD 驻马店银行 zmdyh
XLBANK 中山小榄村镇银行 zsxlczyh
`;

/** What the lookup names otherwise than the list to choose from. */
const RENAMED: Bank = { bankCode: 'CZRCB', bankNane: '常州农村信用联社', searchText: 'czncxyls' };

/** All banks to which money can be paid. */
export class BankTable {
  /** By letter, for choosing. */
  readonly newBankList: BankGroup[] = [];
  /** For finding the name of a code. */
  readonly data: Bank[];

  /**
   * Fills the groups first and derives data from them, so the two steps can't change places. Each
   * instance parses the text anew and has its own arrays and banks, except for RENAMED, which is
   * one object shared by them all.
   */
  constructor() {
    // Without the trim, the line breaks at both ends of the literal would give empty lines, and
    // each of those would open a group with an empty key.
    for (const line of BANKS.trim().split('\n')) {
      // The parts are split at single spaces, so a name can't contain one: its second half would
      // be taken for the search text. A letter line has one part and leaves bankNane undefined.
      const [code, bankNane, searchText] = line.split(' ');
      // A line without a name opens a group: A gives a group with key A and no banks, and the AYCB
      // line after it goes into that group. The text has to begin with a letter line, as at(-1) of
      // an empty array is undefined.
      if (!bankNane) this.newBankList.push({ key: code, bankList: [] });
      else this.newBankList.at(-1)!.bankList.push({ bankCode: code, bankNane, searchText });
    }
    // Keeps the order of the groups and swaps one entry by its code. The swap puts RENAMED into a
    // new array and leaves the group's own object alone, so CZRCB has one name here and another in
    // newBankList. The other entries are the same objects in both lists.
    this.data = this.newBankList
      .flatMap(({ bankList }) => bankList)
      .map((bank) => (bank.bankCode === RENAMED.bankCode ? RENAMED : bank));
  }
}

/** Where a bank's picture lies. It tells the name as well. */
export const bankPicture = (bankCode: string): string => `./assets/bankicon/${bankCode}.jpg`;
